import type { Content, Group, SuggestedItem, Task } from '@/backend';
import {
  type FileSection,
  type FileSectionKey,
  fileSections,
  filesOfSection,
} from '@/features/files/fileSections';
import { gridRows } from '@/ui/gridRows';

/** Sections that open and close, by key. Tasks stand where the build offers them. */
export type HomeSectionKey = 'tasks' | FileSectionKey;

interface FilesHeading {
  type: 'files-heading';
  section: HomeSectionKey;
  title: string;
  count: number;
  isOpen: boolean;
}
/**
 * What the home's list draws, one below the other. Grids are cut into rows, so that only those in view are
 * drawn, however large the household.
 */
export type HomeRow = { key: string } & (
  | { type: 'header' | 'updates' | 'summary' | 'groups-heading' | 'groups-loading' }
  | { type: 'suggested-items'; items: readonly SuggestedItem[] }
  | { type: 'groups'; groups: readonly Group[]; from: number; isLast: boolean }
  | FilesHeading
  | { type: 'files'; section: FileSection; files: readonly Content[]; isLast: boolean }
  | { type: 'task'; task: Task }
  | { type: 'add-task' }
);

export interface HomeContent {
  /** Absent until they are there. */
  groups?: readonly Group[];
  suggestedItems?: readonly SuggestedItem[];
  /** Absent where the build offers none. */
  tasks?: readonly Task[];
  files?: readonly Content[];
  openSections: Partial<Record<HomeSectionKey, boolean>>;
}

export function homeRows(content: HomeContent, cardsPerRow: number): HomeRow[] {
  const { groups, suggestedItems = [], tasks, files, openSections } = content;
  const rows: HomeRow[] = [
    { key: 'header', type: 'header' },
    { key: 'updates', type: 'updates' },
    { key: 'summary', type: 'summary' },
    { key: 'suggested-items', type: 'suggested-items', items: suggestedItems },
    { key: 'groups', type: 'groups-heading' },
  ];
  if (groups) {
    for (const { items, ...row } of gridRows(groups, cardsPerRow))
      rows.push({ ...row, key: `groups-${row.from}`, type: 'groups', groups: items });
  } else rows.push({ key: 'groups-loading', type: 'groups-loading' });

  if (tasks) {
    const isOpen = openSections.tasks === true;
    rows.push(heading('tasks', 'TASKS', tasks.length, isOpen));
    if (isOpen) {
      for (const task of tasks) rows.push({ key: `task-${task.uuid}`, type: 'task', task });
      rows.push({ key: 'add-task', type: 'add-task' });
    }
  }
  for (const section of fileSections) {
    const own = filesOfSection(section, files);
    const isOpen = openSections[section.key] === true;
    rows.push(heading(section.key, section.title, own.length, isOpen));
    if (!isOpen) continue;
    for (const { items, from, isLast } of gridRows(own, cardsPerRow))
      rows.push({ key: `${section.key}-${from}`, type: 'files', section, files: items, isLast });
  }
  return rows;
}

const heading = (section: HomeSectionKey, title: string, count: number, isOpen: boolean): HomeRow => ({
  key: section,
  type: 'files-heading',
  section,
  title: `MY PROPERTY ${title}`,
  count,
  isOpen,
});
