import type { KnownTask } from '@/backend';
import { formOfTask, taskInputOf } from '../editor/form';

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

test('a part that somebody added is no instruction, and is saved with the files', () => {
  const form = formOfTask(task);
  expect(form).toMatchObject({ sharedProducts: [{ uuid: 'tray' }], contents: [{ uuid: 'manual' }] });
  expect(taskInputOf({ ...form, title: ' Descale ', description: 'With vinegar' }, task)).toStrictEqual({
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
  const emptied = { title: 'Descale', description: ' ', due: null, repeat: null, duration: null };
  expect(taskInputOf(emptied, before)).toStrictEqual({
    title: 'Descale',
    products: [],
    contents: [],
    ...fields,
  });
});
