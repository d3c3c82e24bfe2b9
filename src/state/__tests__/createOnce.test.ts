import { type FailureKind, RequestFailure } from '@/backend';
import type { Id } from '@/lib/ids';
import { createOnce, triesOf, type Visit } from '../createOnce';

let mockChanges = 0;
jest.mock('@/backend', () => ({ ...jest.requireActual('@/backend'), changeCount: () => mockChanges }));

type Note = { title: string; text?: string };
type Stored = Note & { id: Id };

let held: Stored[];
const fail = (kind?: FailureKind) => {
  if (kind) throw new RequestFailure(kind, 'No.');
};

/** `ending`: how the request ends; `isDone`: whether the backend did it all the same. */
function save(visit: Visit, values: Note, ending?: FailureKind, isDone = ending === undefined) {
  return createOnce<Stored, Note>({
    tries: triesOf(visit, 'note', values),
    values,
    findAll: async () => [...held],
    isLike: (stored, { title }) => stored.title === title,
    create: async () => {
      const made = { ...values, id: `${held.length}` as Id };
      if (isDone) held.push(made);
      fail(ending);
      return made;
    },
    update: async ({ id }) => {
      const changed = { ...values, id };
      if (isDone) held = held.map(note => (note.id === id ? changed : note));
      fail(ending);
      return changed;
    },
  });
}
const notes = () => held.map(({ id, ...note }) => note);
const visit = (): Visit => ({ current: true });

const older = { title: 'Paint', text: 'older' };
beforeEach(() => {
  held = [{ ...older, id: 'older' as Id }];
});

const paint = { title: 'Paint' };
test.each<[string, first: [Note, FailureKind, isDone: boolean], second: Note, expected: Note[]]>([
  ['was done, but the answer is lost', [paint, 'unanswered', true], paint, [paint]],
  ['was done, but answered with an error status', [paint, 'failed', true], paint, [paint]],
  ['never arrived: the equal older one does not count', [paint, 'unanswered', false], paint, [paint]],
  [
    'was refused: one that somebody else made does not count',
    [paint, 'refused', true],
    paint,
    [paint, paint],
  ],
  ['had another title', [{ title: 'Pain' }, 'unanswered', true], paint, [paint]],
  ['had a text that is emptied now', [{ ...paint, text: 'blue' }, 'unanswered', true], paint, [paint]],
])('a second try after one that %s', async (_, [values, kind, isDone], second, expected) => {
  const form = visit();
  await expect(save(form, values, kind, isDone)).rejects.toThrow('No.');
  await save(form, second);
  expect(notes()).toEqual([older, ...expected]);
  // Nothing is in doubt any more: an equal one can be made on purpose.
  await save(form, second);
  expect(notes()).toHaveLength(expected.length + 2);
});

test('a change of what was found may get lost as well', async () => {
  const form = visit();
  for (const title of ['A', 'B']) await expect(save(form, { title }, 'unanswered', true)).rejects.toThrow();
  await save(form, { title: 'C' });
  expect(notes()).toEqual([older, { title: 'C' }]);
});

test.each<[string, Note, Note[]]>([
  ['the same', { title: 'Key', text: 'red' }, [{ title: 'Key', text: 'red' }]],
  [
    'something else, which must not overwrite the first',
    { title: 'Key', text: 'blue' },
    [
      { title: 'Key', text: 'red' },
      { title: 'Key', text: 'blue' },
    ],
  ],
])('who left the form meanwhile enters %s', async (_, again, expected) => {
  for (const ending of [undefined, 'unanswered'] as const) {
    held = [];
    const left = visit();
    const saving = save(left, { title: 'Key', text: 'red' }, ending, true).catch(() => {});
    left.current = false;
    await saving;
    await save(visit(), again);
    expect(notes()).toEqual(expected);
  }
});

test('what was found in the list and changed since is not overwritten by another one of its name', async () => {
  const left = visit();
  await expect(save(left, paint, 'unanswered', true)).rejects.toThrow();
  left.current = false;
  held = held.map(note => (note.id === 'older' ? note : { ...note, text: 'red' }));
  mockChanges += 1;
  await save(visit(), { ...paint, text: 'blue' });
  expect(notes()).toEqual([older, { ...paint, text: 'red' }, { ...paint, text: 'blue' }]);
});
