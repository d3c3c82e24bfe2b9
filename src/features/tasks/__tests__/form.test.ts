import { act, renderHook } from '@testing-library/react-native';
import type { KnownTask } from '@/backend';
import { genericEvents, genericSubs } from '@/state/generic';
import { initialState } from '@/state/initial';
import { store } from '@/store';
import { inputOfTask, taskInputOf, valuesOfTask, withPicks } from '../editor/form';
import { useFormOf, useTaskForm } from '../editor/useTaskForm';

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
  const emptied = { ...valuesOfTask(undefined), title: 'Descale', description: ' ' };
  expect(taskInputOf(emptied, before)).toStrictEqual({
    title: 'Descale',
    products: [],
    contents: [],
    ...fields,
  });
});

test('what was picked and taken off leaves alone what somebody else has put on the list', () => {
  const entry = (id: string) => ({ id, uuid: id, category: 'document' }) as never;
  const contents = ['manual', 'photo'].map(id => ({ entry: entry(id), isPicked: id === 'photo' }));
  const now = { ...task, contents: ['manual', 'partner', 'tray'].map(entry) };
  const { contents: saved } = withPicks(valuesOfTask(now), { contents });
  expect(saved.map(({ id }) => id)).toEqual(['partner', 'tray', 'photo']);
});

test('an editor above another keeps its choices when the lower one closes first', async () => {
  store.register({ events: genericEvents, subs: { ...genericSubs, 'shown-task': () => undefined } });
  store.reset(initialState());
  const open = () =>
    renderHook(() => {
      useFormOf(undefined);
      return useTaskForm();
    });
  const settled = (change: () => unknown) => act(async () => void change());
  const lower = open();
  await settled(() => lower.result.current.choose({ difficulty: 'simple' }));
  const upper = open();
  await settled(() => {});
  expect(upper.result.current.values.difficulty).toBeNull();
  await settled(() => upper.result.current.choose({ difficulty: 'hard' }));
  await settled(lower.unmount);
  expect(upper.result.current.values.difficulty).toBe('hard');
});
