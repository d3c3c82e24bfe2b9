import type { KnownTask } from '@/backend';
import { fieldsOfTask, inputOfTask, picks, taskInputOf, valuesIn } from '../editor/form';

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

test('parts that somebody added are saved with the files, before the instructions', () => {
  expect(inputOfTask({ ...task, title: ' Descale ' })).toStrictEqual({
    title: 'Descale',
    description: 'With vinegar',
    due: task.due,
    repeat: { unit: 'weeks', value: 2 },
    products: ['filter'],
    contents: ['tray', 'manual'],
  });
});

test.each([
  ['that was cleared goes out as null', task, { description: null, due: null, repeat: null }],
  ['that was never set is left out', undefined, {}],
])('a field %s', (_, before, fields) => {
  const emptied = { ...fieldsOfTask(undefined), title: 'Descale', description: ' ' };
  expect(taskInputOf(emptied, before)).toStrictEqual({
    title: 'Descale',
    products: [],
    contents: [],
    ...fields,
  });
});

test('what was picked and taken off leaves alone what somebody else has put on the list', () => {
  const entry = (id: string) => ({ id, uuid: id, category: 'document' }) as never;
  const changes = { ...picks('contents', [entry('manual')], false), ...picks('contents', [entry('photo')]) };
  const now = { ...task, contents: ['manual', 'partner', 'tray'].map(entry) };
  const { contents } = valuesIn({ ...fieldsOfTask(now), ...changes });
  expect(contents.map(({ id }) => id)).toEqual(['partner', 'tray', 'photo']);
});
