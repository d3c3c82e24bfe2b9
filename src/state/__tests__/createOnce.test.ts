/*
 * Checks that saving a form again after an unclear ending leaves the right number of records. The
 * array `held` plays the backend, and a Course sets separately what is stored and what the caller
 * hears, so a record can exist although its save failed. Passing the same Visit twice means a
 * retry in the same form; a new Visit means that the form was opened again. Time is faked, so a
 * delayed answer arrives only when the test advances the clock.
 */
import { endClientSession, type FailureKind, RequestFailure } from '@/backend';
import type { Id } from '@/lib/ids';
import { createOnce } from '../createOnce';
import type { Visit } from '../visit';

type Note = { title: string; text?: string };
type Stored = Note & { id: Id };

let held: Stored[];
const fail = (kind?: FailureKind) => {
  if (kind) throw new RequestFailure(kind, 'No.');
};
const seconds = (n: number) => jest.advanceTimersByTimeAsync(n * 1000);

interface Course {
  /** How the request fails. Absent if it succeeds. */
  ending?: FailureKind;
  /** Whether the backend saved the record, even if the request failed. */
  isDone?: boolean;
  /** Seconds until the request ends. */
  after?: number;
  search?: FailureKind;
}

/**
 * Without a Course, the record is stored and the answer comes at once. `isDone` follows from
 * `ending`: a failing save stores nothing unless `isDone: true` is given as well.
 */
function save(visit: Visit, values: Note, { ending, isDone = !ending, after = 0, search }: Course = {}) {
  return createOnce<Stored, Note>({
    subject: 'note',
    visit,
    values,
    findEqual: async sought => {
      fail(search);
      return held.filter(one => one.title === sought.title && (one.text ?? '') === (sought.text ?? ''));
    },
    create: async () => {
      const made = { ...values, id: `${held.length}` as Id };
      // The record is stored before the delay, so a search made while the answer is pending
      // already finds it.
      if (isDone) held.push(made);
      if (after) await new Promise(resolve => setTimeout(resolve, after * 1000));
      fail(ending);
      return made;
    },
    update: async (made, changes) => {
      const changed = { ...made, ...changes };
      if (isDone) held = held.map(note => (note.id === made.id ? changed : note));
      fail(ending);
      return changed;
    },
  });
}
const notes = () => held.map(({ id, ...note }) => note);
const visit = (): Visit => ({ current: true });

const older = { title: 'Paint', text: 'older' };
beforeEach(() => {
  jest.useFakeTimers();
  held = [{ ...older, id: 'older' as Id }];
});

const paint = { title: 'Paint' };
const lost: Course = { ending: 'unanswered', isDone: true };

// `expected` leaves out the older record. In the row with 'Pain', the first save stores 'Pain' and
// the retry turns it into 'Paint', so one note remains. In the refused row, the stored note stands
// for the other member's, so the retry has to add a second.
test.each<[string, Note, Course, second: Note, expected: Note[]]>([
  ['succeeded, but whose answer was lost', paint, lost, paint, [paint]],
  ['succeeded, but was answered with an error status', paint, { ...lost, ending: 'failed' }, paint, [paint]],
  ['never arrived, while an equal older record exists', older, { ending: 'unanswered' }, older, [older]],
  [
    "was refused, while another member's equal record exists",
    paint,
    { ...lost, ending: 'refused' },
    paint,
    [paint, paint],
  ],
  ['had another title', { title: 'Pain' }, lost, paint, [paint]],
  [
    'had a text that is now cleared',
    { ...paint, text: 'blue' },
    lost,
    paint,
    [{ ...paint, text: undefined }],
  ],
  ['could not look for equal records first', paint, { ...lost, search: 'refused' }, paint, [paint, paint]],
])('a retry after an attempt that %s', async (_, values, course, second, expected) => {
  const form = visit();
  await expect(save(form, values, course)).rejects.toThrow('No.');
  await save(form, second);
  expect(notes()).toEqual([older, ...expected]);
  // After this success, the same input creates another record.
  await save(form, second);
  expect(notes()).toHaveLength(expected.length + 2);
});

test('a record is found again even if the answer to its update was lost as well', async () => {
  const form = visit();
  // A is created, then renamed to B, and neither answer arrives. The third save must still
  // recognise B as its own record.
  for (const title of ['A', 'B']) await expect(save(form, { title }, lost)).rejects.toThrow();
  await save(form, { title: 'C' });
  expect(notes()).toEqual([older, { title: 'C' }]);
});

test('a retry updates only the fields changed since the first attempt', async () => {
  const form = visit();
  await expect(save(form, { title: 'Key', text: 'red' }, lost)).rejects.toThrow();
  const partner = { room: 'Hall' };
  held = held.map(note => (note.title === 'Key' ? { ...note, ...partner } : note));
  await save(form, { title: 'Keys', text: 'red' });
  expect(notes()).toEqual([older, { title: 'Keys', text: 'red', ...partner }]);
});

const key = { title: 'Key', text: 'red' };
const blue = { title: 'Key', text: 'blue' };
// Age counts from the failure, not from the start. An hour after a failure, the same input makes a
// second record. In the last row the request fails at 3600 s and the next save comes 1 s later, so
// there is only one.
test.each<[string, Course, waited: number, again: Note, expected: Note[]]>([
  ['was answered in the meantime', { after: 1 }, 2, key, [key, key]],
  ['is still under way, with the same values', { after: 20 }, 1, key, [key]],
  [
    'is still under way, with a longer title',
    { after: 20 },
    1,
    { ...key, title: 'Keys' },
    [key, { ...key, title: 'Keys' }],
  ],
  ['is refused in the meantime', { after: 20, ending: 'refused' }, 1, key, [key]],
  ['got no answer, with the same values', lost, 1, key, [key]],
  ['got no answer, with other values', lost, 1, blue, [key, blue]],
  ['got no answer long ago', lost, 3600, key, [key, key]],
  ['failed only now because the phone was asleep', { ...lost, after: 3600 }, 3601, key, [key]],
])('the same input after leaving a form whose save %s', async (_, course, waited, again, expected) => {
  const left = visit();
  const saving = save(left, key, course).catch(() => {});
  left.current = false;
  await seconds(waited);
  const next = save(visit(), again);
  // Lets the answers that take 20 s arrive. Fake time stands still otherwise, and `Promise.all`
  // would wait forever.
  await seconds(20);
  await Promise.all([saving, next]);
  expect(notes()).toEqual([older, ...expected]);
});

test('a different record does not wait for the pending one', async () => {
  const left = visit();
  save(left, key, { after: 60 });
  left.current = false;
  await seconds(1);
  // Nothing advances the clock here, so this would hang if it waited for the answer due at 60 s.
  await save(visit(), blue);
  expect(notes()).toEqual([older, key, blue]);
});

test('a retry that waits for the first attempt is not sent after a sign-out', async () => {
  const form = visit();
  // The second save has an empty Course, so it would store a note if it were sent.
  const saves = [save(form, paint, { after: 20, ending: 'unsent' }), save(form, paint)];
  const ends = Promise.allSettled(saves);
  await seconds(1);
  endClientSession();
  await seconds(20);
  expect((await ends).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(notes()).toEqual([older]);
});
