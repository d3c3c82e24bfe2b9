/*
 * Checks how the task editor's fields become the values to save. Edits are laid over the result of
 * `taskToFormFields` and then read back as input for the backend. The tests of the due date replay
 * the user's choices in order, since the outcome depends on the earlier steps.
 */
import type { KnownTask } from '@/backend';
import {
  changesForRepeat,
  entryFields,
  formToTaskInput,
  type Period,
  type TaskChoices,
  taskToFormFields,
  taskToInput,
  taskValuesOf,
} from '../editor/form';

const task = {
  title: 'Descale',
  description: 'With vinegar',
  due: '2024-03-05T12:00:00Z',
  repeat: { __typename: 'Period', unit: 'weeks', value: 2 },
  duration: null,
  products: [{ id: 'id-filter', uuid: 'filter' }],
  contents: [
    { id: 'id-manual', uuid: 'manual', category: 'document' },
    { id: 'id-tray', uuid: 'tray', category: 'product' },
  ],
} as unknown as KnownTask;

test('parts added by the user are saved among the files, before the instructions', () => {
  // `toStrictEqual` also fails on keys that are present but undefined, so the null `duration` must
  // be left out entirely. Ids differ from uuids here, which shows that the uuids are sent.
  expect(taskToInput({ ...task, title: ' Descale ' })).toStrictEqual({
    title: 'Descale',
    description: 'With vinegar',
    due: task.due,
    repeat: { unit: 'weeks', value: 2 },
    products: ['filter'],
    contents: ['tray', 'manual'],
  });
});

test.each([
  ['that was cleared is sent as null', task, { description: null, due: null, repeat: null }],
  ['that was never set is left out', undefined, {}],
])('a field %s', (_, before, fields) => {
  // A description of a single space must count as empty.
  const emptied = { ...taskToFormFields(undefined), title: 'Descale', description: ' ' };
  expect(formToTaskInput(emptied, before)).toStrictEqual({
    title: 'Descale',
    products: [],
    contents: [],
    ...fields,
  });
});

test("picking and removing files keeps another member's additions to the list", () => {
  const entry = (id: string) => ({ id, uuid: id, category: 'document' }) as never;
  const changes = {
    ...entryFields('contents', [entry('manual')], false),
    ...entryFields('contents', [entry('photo')]),
  };
  // The list now holds `partner`, which the edits don't mention. Removing `manual` and adding
  // `photo` must leave it in place.
  const now = { ...task, contents: ['manual', 'partner', 'tray'].map(entry) };
  const { contents } = taskValuesOf({ ...taskToFormFields(now), ...changes });
  expect(contents.map(({ id }) => id)).toEqual(['partner', 'tray', 'photo']);
});

const monthly: Period = { unit: 'months', value: 1 };
const weekly: Period = { unit: 'weeks', value: 2 };

test.each<
  [string, before: Partial<TaskChoices>, steps: (Period | null | Partial<TaskChoices>)[], due: string | null]
>([
  ['comes with the first repeat', {}, [monthly], '2024-02-29'],
  ['follows the repeat', {}, [monthly, weekly], '2024-02-14'],
  ['is removed with the repeat', {}, [monthly, null], null],
  ['that was chosen stays', {}, [monthly, { due: '2024-03-05' }, weekly], '2024-03-05'],
  ['that was removed is not set again', {}, [monthly, { due: null }, null, weekly], null],
  ['that the task had stays', { due: '2024-03-05' }, [monthly], '2024-03-05'],
  ['is not added to a repeating task that had none', { repeat: weekly }, [null, monthly], null],
])('a due date %s', (_, given, steps, due) => {
  // From 31 January 2024, one month ahead is cut to 29 February, the last day of that month, and
  // two weeks ahead is 14 February.
  jest.useFakeTimers({ now: new Date(2024, 0, 31, 20) });
  const before = { ...taskToFormFields(undefined), ...given };
  let shown = before;
  for (const step of steps) {
    // Null means that the repeat was removed. It is tested first because `in` throws on null.
    const isRepeat = !step || 'unit' in step;
    shown = { ...shown, ...(isRepeat ? changesForRepeat(step as Period | null, shown, before) : step) };
  }
  expect(shown.due?.slice(0, 10) ?? null).toBe(due);
});
