import type { Task } from '@/backend';
import { gridRowsWithAddCard } from '@/ui/gridRowsWithAddCard';
import { type FileSection, type FileSectionKey, fileSections, filesOfSection } from './fileSections';

/** The sections on the screen of a home or group. Some builds have no tasks. */
export type SectionKey = 'tasks' | FileSectionKey;

/** Every row has a unique `key`. A heading has the key of its section. */
export type SectionRow<File> = { key: string } & (
  | { type: 'heading'; section: SectionKey; title: string; count: number; isOpen: boolean }
  | { type: 'files'; section: FileSection; files: readonly File[]; from: number; isLast: boolean }
  | { type: 'task'; task: Task }
  | { type: 'add-task' }
);

interface Sections<File> {
  /** The name in the headings, such as "Kitchen" for "MY KITCHEN NOTES". For a home it is "Property". */
  owner: string;
  /** Absent if this build has no tasks. */
  tasks: readonly Task[] | undefined;
  files: readonly File[] | null | undefined;
  isOpen: (section: SectionKey, count: number) => boolean;
}

/** Returns the rows that the screen of a home or group lists: its tasks and files, in sections. */
export function sectionRows<File extends { category?: string | null }>(
  { owner, tasks, files, isOpen }: Sections<File>,
  perRow: number,
): SectionRow<File>[] {
  const rows: SectionRow<File>[] = [];
  const addHeading = (section: SectionKey, name: string, count: number) => {
    const title = `MY ${owner.toUpperCase()} ${name}`;
    const heading = { key: section, section, title, count, isOpen: isOpen(section, count) };
    rows.push({ ...heading, type: 'heading' });
    return heading;
  };

  if (tasks && addHeading('tasks', 'TASKS', tasks.length).isOpen) {
    for (const task of tasks) rows.push({ key: `task-${task.uuid}`, type: 'task', task });
    rows.push({ key: 'add-task', type: 'add-task' });
  }
  for (const section of fileSections) {
    const own = filesOfSection(section, files);
    if (!addHeading(section.key, section.title, own.length).isOpen) continue;
    for (const { items, ...row } of gridRowsWithAddCard(own, perRow))
      rows.push({ ...row, key: `${section.key}-${row.from}`, type: 'files', section, files: items });
  }
  return rows;
}
