import type { GroupContent, ItemCard, OpenGroup, SuggestedItem } from '@/backend';
import { type SectionKey, type SectionRow, sectionRows } from '@/features/files/sectionRows';
import { gridRows } from '@/ui/gridRows';

/** What a group holds, and what the app suggests for it. */
export type GroupThing = { id: string } & ({ item: ItemCard } | { suggestion: SuggestedItem });

/** What the list of an opened group draws, one below the other; grids are cut into rows. */
export type GroupRow =
  | SectionRow<GroupContent>
  | ({ key: string } & (
      | { type: 'edit'; isReady: boolean }
      | { type: 'loading' | 'not-loaded' }
      | { type: 'things'; things: readonly GroupThing[]; from: number; isLast: boolean }
    ));

export interface ShownGroup {
  /** Absent until it was loaded. */
  group?: OpenGroup | null;
  isLoading: boolean;
  offersTasks: boolean;
  isOpen: (section: SectionKey, count: number) => boolean;
}

export function groupRows({ group, isLoading, offersTasks, isOpen }: ShownGroup, perRow: number): GroupRow[] {
  const rows: GroupRow[] = [{ key: 'edit', type: 'edit', isReady: !isLoading }];
  if (!group) {
    const type = isLoading ? 'loading' : 'not-loaded';
    return [...rows, { key: type, type }];
  }
  const things: GroupThing[] = [
    ...(group.assets ?? []).map(item => ({ id: item.id, item })),
    ...(group.suggestedAssets ?? []).map(suggestion => ({ id: suggestion.uuid, suggestion })),
  ];
  for (const { items, ...row } of gridRows(things, perRow))
    rows.push({ ...row, key: `things-${row.from}`, type: 'things', things: items });

  const tasks = offersTasks ? (group.tasks ?? []) : undefined;
  return [...rows, ...sectionRows({ owner: group.name ?? '', tasks, files: group.contents, isOpen }, perRow)];
}
