import type { Content, Group, SuggestedItem, Task } from '@/backend';
import { type SectionKey, type SectionRow, sectionRows } from '@/features/files/sectionRows';
import { gridRowsWithAddCard } from '@/ui/gridRowsWithAddCard';

/**
 * A row of the home screen's list. Grids of cards are cut into rows, so that the list renders only those in
 * view, however large the household is.
 */
export type HomeScreenRow =
  | SectionRow<Content>
  | ({ key: string } & (
      | { type: 'header' | 'updates' | 'summary' | 'groups-heading' | 'groups-loading' | 'not-loaded' }
      | { type: 'suggested-items'; items?: readonly SuggestedItem[] }
      | { type: 'groups'; groups: readonly Group[]; from: number; isLast: boolean }
    ));

export interface HomeContent {
  /** Absent until loaded. */
  groups?: readonly Group[];
  /** The home's groups could not be loaded. A retry button then replaces all contents of the home. */
  isNotLoaded?: boolean;
  /** Absent while they may still be loading. */
  suggestedItems?: readonly SuggestedItem[];
  /** Absent if this edition of the app has no tasks. */
  tasks?: readonly Task[];
  files?: readonly Content[];
  openSections: Partial<Record<SectionKey, boolean>>;
}

export function homeScreenRows(content: HomeContent, cardsPerRow: number): HomeScreenRow[] {
  const { groups, suggestedItems, tasks, files, openSections } = content;
  const rows: HomeScreenRow[] = [
    { key: 'header', type: 'header' },
    { key: 'updates', type: 'updates' },
  ];
  if (content.isNotLoaded) return [...rows, { key: 'not-loaded', type: 'not-loaded' }];
  rows.push(
    { key: 'summary', type: 'summary' },
    { key: 'suggested-items', type: 'suggested-items', items: suggestedItems },
    { key: 'groups', type: 'groups-heading' },
  );
  if (groups) {
    for (const { items, ...row } of gridRowsWithAddCard(groups, cardsPerRow))
      rows.push({ ...row, key: `groups-${row.from}`, type: 'groups', groups: items });
  } else rows.push({ key: 'groups-loading', type: 'groups-loading' });

  const isOpen = (section: SectionKey) => openSections[section] === true;
  return [...rows, ...sectionRows({ owner: 'Property', tasks, files, isOpen }, cardsPerRow)];
}
