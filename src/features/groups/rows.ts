import type { GroupContent, ItemCard, OpenGroup, SuggestedItem, Task } from '@/backend';
import {
  type FileSection,
  type FileSectionKey,
  fileSections,
  filesOfSection,
} from '@/features/files/fileSections';
import { gridRows } from '@/ui/gridRows';

/** Sections that open and close, by key. Tasks stand where the build offers them. */
export type GroupSectionKey = 'tasks' | FileSectionKey;
/** What a group holds, and what the app suggests for it. */
export type GroupThing = { id: string } & ({ item: ItemCard } | { suggestion: SuggestedItem });

/** What the list of an opened group draws, one below the other; grids are cut into rows. */
export type GroupRow = { key: string } & (
  | { type: 'edit'; isReady: boolean }
  | { type: 'loading' | 'not-loaded' }
  | { type: 'things'; things: readonly GroupThing[]; from: number; isLast: boolean }
  | { type: 'heading'; section: GroupSectionKey; title: string; count: number; isOpen: boolean }
  | { type: 'files'; section: FileSection; files: readonly GroupContent[]; from: number; isLast: boolean }
  | { type: 'task'; task: Task }
  | { type: 'add-task' }
);

export interface ShownGroup {
  /** Absent until it was loaded. */
  group?: OpenGroup | null;
  isLoading: boolean;
  offersTasks: boolean;
  isOpen: (section: GroupSectionKey, count: number) => boolean;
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

  const heading = (section: GroupSectionKey, title: string, count: number) => {
    const open = isOpen(section, count);
    rows.push({
      key: section,
      type: 'heading',
      section,
      title: `MY ${(group.name ?? '').toUpperCase()} ${title}`,
      count,
      isOpen: open,
    });
    return open;
  };
  if (offersTasks) {
    const tasks = group.tasks ?? [];
    if (heading('tasks', 'TASKS', tasks.length)) {
      for (const task of tasks) rows.push({ key: `task-${task.uuid}`, type: 'task', task });
      rows.push({ key: 'add-task', type: 'add-task' });
    }
  }
  for (const section of fileSections) {
    const files = filesOfSection(section, group.contents);
    if (!heading(section.key, section.title, files.length)) continue;
    for (const { items, ...row } of gridRows(files, perRow))
      rows.push({ ...row, key: `${section.key}-${row.from}`, type: 'files', section, files: items });
  }
  return rows;
}
