/*
 * Plays whole visits to a record form against a small backend in memory: opening, typing, saving,
 * closing and reopening. What is typed and what is being saved lives in the shared store, so two
 * forms opened for the same record see each other's values. A save reaches `sent` when it starts,
 * but changes the stored record only when the test answers it. Tests therefore control what
 * happens between a save and its answer. The store is reset and the session ended before each
 * test, so nothing carries over.
 */
import { act, renderHook } from '@testing-library/react-native';
import { endClientSession, RequestFailure } from '@/backend';
import { store } from '@/store';
import { formEditsPart } from '../formEdits';
import { initialState } from '../initial';
import { savesPart } from '../saves';
import { sharedEvents, sharedSubs } from '../shared';
import { useRecordForm } from '../useRecordForm';

interface Shelf {
  name: string;
  note?: string;
  built?: object;
}

beforeEach(() => {
  // With fake timers, `advanceTimersByTime` sets how long after a save the user types on, without
  // real waiting.
  jest.useFakeTimers();
  store.register({ events: sharedEvents, subs: sharedSubs });
  store.register(savesPart);
  store.register(formEditsPart);
  store.reset(initialState());
  // Ends the session, so that unanswered saves of an earlier test have no effect.
  endClientSession();
});

/** A backend with one stored record. Saves stay unanswered until the test calls `answer`. */
function household(record?: string, line: string | null = record ?? null) {
  // The stored record. It changes through a successful answer or through `correct`, and it is
  // replaced rather than mutated, so a form that has already rendered keeps the old object.
  let held: Shelf = { name: 'Tools' };
  const sent: Partial<Shelf>[] = [];
  // Unanswered saves, oldest first. `answer` settles the first of them and does nothing if none is
  // waiting.
  const waiting: ((failure?: Error) => void)[] = [];
  const send = (changes: Partial<Shelf>) => {
    sent.push(changes);
    return new Promise<void>((resolve, reject) =>
      waiting.push(failure => {
        // A failed save leaves the stored record as it was.
        if (failure) return reject(failure);
        held = { ...held, ...changes };
        resolve();
      }),
    );
  };
  const open = () => {
    const leave = jest.fn();
    // `held` is read anew on each render, so a correction by another member reaches an open form
    // with its next render.
    const { result, rerender, unmount } = renderHook(() => useRecordForm(record, held, 'Not saved.', line));
    return {
      leave,
      close: () => act(async () => unmount()),
      shown: () => {
        // Renders again first, so that the values include what has changed in `held` since the
        // last render.
        rerender({});
        return result.current.formValues;
      },
      edit: (fields: Partial<Shelf>) => act(async () => result.current.edit(fields)),
      save: () => act(async () => void result.current.submit(send, leave, 'The shelf was not saved.')),
    };
  };
  return {
    open,
    sent,
    /** Another member changes the record. */
    correct: (fields: Partial<Shelf>) => (held = { ...held, ...fields }),
    answer: (failure?: Error) => act(async () => waiting.shift()?.(failure)),
  };
}
const lost = new RequestFailure('unanswered', '');

test.each<[string, typed: Partial<Shelf>[], toSend: Partial<Shelf>]>([
  ['typed', [{ name: 'Books' }], { name: 'Books' }],
  ['typed and put back', [{ name: 'Books' }, { name: 'Tools' }], {}],
  ['typed into an empty field and deleted', [{ note: 'Top' }, { note: '' }], {}],
  [
    'picked and put back, apart from its __typename',
    [{ built: { year: 2001 } }, { built: { year: 2000 } }],
    {},
  ],
])('the changes that are sent after a value was %s', async (_, typed, toSend) => {
  const { open, correct, sent } = household('shelf');
  // The stored date carries a `__typename` that the picked date lacks. Picking the year 2000 again
  // must still count as no change.
  correct({ built: { __typename: 'Date', year: 2000 } });
  const form = open();
  for (const fields of typed) await form.edit(fields);
  // Another member changes the record while the form is open. The form must not send the member's values.
  correct({ name: 'Their tools', built: { year: 1999 } });
  await form.save();
  // Even without changes the save is carried out, with an empty object. So `sent` is [{}] in those
  // cases, not [].
  expect(sent).toEqual([toSend]);
});

test('a form reopened during its save shows the values being saved', async () => {
  const { open, sent, answer } = household('shelf');
  const first = open();
  await first.edit({ name: 'Books' });
  await first.save();
  await first.close();
  const second = open();
  expect(second.shown().name).toBe('Books');
  // While the new name is being saved, the user restores the old name. That is a change, too. It is sent
  // after the first save.
  await second.edit({ name: 'Tools' });
  await second.save();
  // The second save is queued behind the first, as both concern the same record. It starts once
  // the first has been answered.
  expect(sent).toEqual([{ name: 'Books' }]);
  await answer();
  expect(sent).toEqual([{ name: 'Books' }, { name: 'Tools' }]);
  // The first answer belongs to the save of the closed form, so it must not close this one.
  expect(second.leave).not.toHaveBeenCalled();
  await answer();
  expect(second.leave).toHaveBeenCalled();
});

test.each<[string, typedOn: Partial<Shelf>, afterMs: number, isLeft: boolean]>([
  ['closes', {}, 1000, true],
  ['stays open if the user typed more', { note: 'Top shelf' }, 1000, false],
  ["closes in spite of the keyboard's late correction", { note: 'Top.' }, 50, true],
])('after its save, a form %s', async (_, typedOn, afterMs, isLeft) => {
  const { open, sent, answer } = household('shelf');
  const form = open();
  await form.edit({ name: 'Books', note: 'Top' });
  await form.save();
  jest.advanceTimersByTime(afterMs);
  if (Object.keys(typedOn).length > 0) await form.edit(typedOn);
  await answer();
  expect(form.leave).toHaveBeenCalledTimes(isLeft ? 1 : 0);
  if (isLeft) return;
  // A form that stayed open sends just what was typed since its save. Here that is the note 'Top
  // shelf', without the name 'Books', which is already stored.
  await form.save();
  expect(sent.at(-1)).toEqual(typedOn);
});

test('a failed change stays in the form, and putting the old value back is sent too', async () => {
  const { open, sent, answer } = household('shelf');
  const form = open();
  await form.edit({ name: 'Books' });
  await form.save();
  await answer(lost);
  expect([form.shown().name, form.leave.mock.calls]).toEqual(['Books', []]);
  await form.edit({ name: 'Tools' });
  await form.save();
  // 'Tools' equals the stored name, but the unanswered save may have stored 'Books'. Leaving the
  // field out could therefore keep the wrong name.
  expect(sent.at(-1)).toEqual({ name: 'Tools' });
});

test("a form stays open if another of its screens' saves has failed", async () => {
  const { open, answer } = household('shelf');
  // Both screens edit the same record, as when one form is opened on top of another.
  const [form, above] = [open(), open()];
  await above.edit({ name: 'Books' });
  await above.save();
  await above.close();
  await form.edit({ note: 'Top' });
  await form.save();
  // The first answer goes to the save of the closed screen, the second to the save of the form
  // that is still open. Although its own save succeeds, that form must stay, because it still
  // shows the unsaved name 'Books'.
  await answer(lost);
  await answer();
  expect([form.shown().name, form.leave.mock.calls]).toEqual(['Books', []]);
});

test.each([
  ['was typed and not sent', false],
  ['failed to save', true],
])('a closed form keeps nothing that %s', async (_, isSent) => {
  const { open, answer } = household('shelf');
  const form = open();
  await form.edit({ name: 'Books' });
  if (isSent) await form.save();
  await form.close();
  // If nothing was sent, no save is waiting and this does nothing.
  await answer(lost);
  expect(open().shown().name).toBe('Tools');
  // After a failed save, the values are gone with the form, so a message has to tell the user.
  // Values that were never sent disappear without one.
  expect(store.getState().session.modal).toEqual(
    isSent ? expect.stringContaining('The shelf was not saved.') : undefined,
  );
});

test('the form of a new record shows its values until it has closed, then forgets them', async () => {
  const { open, correct, answer } = household('new shelf', null);
  const form = open();
  await form.edit({ name: 'Books' });
  await form.save();
  jest.advanceTimersByTime(1000);
  // Typing one second after the save keeps the form of an existing record open, but not that of a
  // new one: `leave` is still called once.
  await form.edit({ note: 'Too late' });
  await answer();
  // Gives the next form an empty name to start from. The form that is still mounted must go on
  // showing 'Books' until it closes.
  correct({ name: '' });
  expect([form.shown().name, form.leave.mock.calls.length]).toEqual(['Books', 1]);
  await form.close();
  expect(open().shown().name).toBe('');
});
