/*
 * Checks the pure logic behind the home screen: the order and keys of the list's rows, the summary
 * titles, and the count of due tasks. The fixtures hold only the fields needed here and are cast
 * to the full types. No component is rendered and no store is involved.
 */
import type { Content, Group, Task, TimelineTask } from '@/backend';
import { asUuid } from '@/lib/ids';
import { type HomeContent, homeScreenRows } from '../rows';
import { type SummaryKey, summaryCount, summarySections } from '../summary/sections';

/**
 * The five categories spread over three sections: the first three belong to photos and videos, the
 * receipt to receipts, and the audio to notes. Documents stay empty on purpose.
 */
const files = ['image', 'nameplate', 'video', 'receipt', 'audio'].map(
  category => ({ id: category, category }) as unknown as Content,
);
const groups = [1, 2, 3].map(id => ({ id: `${id}`, name: 'Kitchen' }) as unknown as Group);
const task = { uuid: 'task' } as unknown as Task;
/**
 * The overrides are spread last, so passing `undefined` for `tasks` or `groups` replaces the
 * default and stands for data that is absent. The 3 is the number of columns.
 */
const keys = (content: Partial<HomeContent>) =>
  homeScreenRows({ groups, files, tasks: [task], openSections: {}, ...content }, 3).map(({ key }) => key);

test('the home shows its sections in order, with each file in the right section', () => {
  const top = ['header', 'updates', 'summary', 'suggested-items', 'groups'];
  // Three groups fill the first row, so the card that adds a group is alone in a second row.
  const inGroups = ['groups-0', 'groups-3'];
  const closed = ['photos-videos', 'documents', 'receipts', 'notes'];
  // An absent task list removes the tasks heading, while absent groups leave their heading in
  // place and put a loading row below it.
  expect(keys({})).toEqual([...top, ...inGroups, 'tasks', ...closed]);
  expect(keys({ tasks: undefined })).toEqual([...top, ...inGroups, ...closed]);
  expect(keys({ groups: undefined })).toEqual([...top, 'groups-loading', 'tasks', ...closed]);

  // The slice skips the five top rows and two group rows. Three photos fill a row, so the add card
  // needs a second one, `photos-videos-3`. The single note leaves space for it in `notes-0`.
  const opened = keys({ openSections: { tasks: true, 'photos-videos': true, notes: true } });
  expect(opened.slice(7)).toEqual([
    ...['tasks', 'task-task', 'add-task'],
    ...['photos-videos', 'photos-videos-0', 'photos-videos-3'],
    ...['documents', 'receipts', 'notes', 'notes-0'],
  ]);
  // Rows without a count are dropped. No tasks are passed, so the four numbers belong to the file
  // sections, and the empty one still reports 0.
  const counts = homeScreenRows({ files, openSections: {} }, 3).flatMap(row =>
    'count' in row ? [row.count] : [],
  );
  expect(counts).toEqual([3, 0, 1, 0]);
});

test('the titles of the summary count what they hold', () => {
  const titles = (count: number) =>
    (Object.keys(summarySections) as SummaryKey[]).map(key => summarySections[key].slideTitle(count));
  expect(titles(1)).toEqual([
    '1 RECALLED PRODUCT',
    '1  ITEM NEEDS CLARIFICATION',
    '1 TASK DUE',
    '1 EXPIRING WARRANTY',
    '1 QUESTION ANSWERED',
    'LAST VIEWED',
    'LAST ADDED',
  ]);
  // The last two titles do not depend on the count, so the plural check stops after five.
  expect(titles(2).slice(0, 5)).toEqual([
    '2 RECALLED PRODUCTS',
    '2  ITEMS NEED CLARIFICATION',
    '2 TASKS DUE',
    '2 EXPIRING WARRANTIES',
    '2 QUESTIONS ANSWERED',
  ]);
});

test('the number of due tasks is never lower than the number of their items', () => {
  // Months count from 0, so this is 10 May at 20:00 local time. A task due on that day counts, and
  // one due on the 11th does not, even where the UTC date is already the 11th.
  const now = new Date(2026, 4, 10, 20).getTime();
  const [fridge, stove, washer] = ['fridge', 'stove', 'washer'].map(asUuid);
  const tasks = [
    { asset: fridge, due: '2026-05-02' },
    { asset: fridge, due: '2026-05-10' },
    { asset: fridge, due: '2026-05-11' },
    { asset: fridge, due: '2026-05-02', completed: '2026-05-03' },
    { asset: stove, due: '2026-05-10' },
    { asset: washer, due: '2026-05-02' },
    { due: '2026-05-02' },
  ].map(({ asset, ...task }) => ({ ...task, asset: asset && { uuid: asset } }) as TimelineTask);
  const items = [fridge, stove] as never[];
  // Two open tasks of the fridge and one of the stove make 3. The later, the completed, the
  // washer's and the unassigned task are left out.
  expect(summaryCount('due', items, tasks, now)).toBe(3);
  // One matching task is fewer than the two items, so the number of items wins. The same happens
  // without tasks, and for warranties the tasks are ignored.
  expect(summaryCount('due', items, tasks.slice(0, 1), now)).toBe(2);
  expect(summaryCount('due', items, undefined, now)).toBe(2);
  expect(summaryCount('warranties', items, tasks, now)).toBe(2);
});
