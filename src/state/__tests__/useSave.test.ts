/*
 * Follows saves from the tap on a button to the message that the user reads. The first tests hold
 * answers back to check the order of saves: within one visit, across visits that share a queue, at
 * sign-out and after a change of session. The later ones let saves fail and read the resulting
 * texts from the store. Messages go through a queue of their own there, and the next one appears
 * when the open one is closed.
 */
import { act, renderHook } from '@testing-library/react-native';
import { endClientSession, RequestFailure } from '@/backend';
import { dispatch, readSub, store } from '@/store';
import { initialState } from '../initial';
import { saveInQueue, savesPart, trackSave, waitForSaves } from '../saves';
import { sharedEvents, sharedSubs } from '../shared';
import { useSave, useSendEmail } from '../useSave';

// Replaces the crash module by a mock, so its real code does not run when these tests provoke
// failures.
jest.mock('@/device/crash');

beforeEach(() => {
  store.register({ events: sharedEvents, subs: sharedSubs });
  store.register(savesPart);
  store.reset(initialState());
  // Ends the session, so that unanswered saves of an earlier test have no effect.
  endClientSession();
});

/** Saves that stay unanswered until the test calls `answer`. */
function lateAnswers() {
  // Lists the saves that have actually started, in order. A save that is queued or ignored is
  // missing here.
  const begun: string[] = [];
  const answers: Record<string, () => void> = {};
  const send = (what: string) => () => {
    begun.push(what);
    return new Promise<void>(resolve => (answers[what] = resolve));
  };
  // Answers a save by its name. A name whose save has not started yet has no effect.
  return { begun, send, answer: (what: string) => act(async () => answers[what]?.()) };
}

test('a second tap does nothing, and a save from the next visit waits for the first', async () => {
  const { begun, send, answer } = lateAnswers();
  // Visits that pass the same second argument, here 'recipe', share one queue.
  const openForm = () => renderHook(() => useSave('Not saved.', 'recipe'));
  const first = openForm();
  // Both taps happen before the hook renders again, so the second must be ignored without relying
  // on a rendered `isSaving`.
  await act(async () => {
    first.result.current.save(send('first'));
    first.result.current.save(send('second tap'));
  });
  expect([first.result.current.isSaving, readSub('content-loading')]).toEqual([true, true]);
  first.unmount();
  const { result } = openForm();
  // The new visit is not blocked by the save of the previous one. Its own save may be requested
  // and then waits.
  expect(result.current.isSaving).toBe(false);
  await act(async () => void result.current.save(send('next')));
  // `isSaving` is already true while the save is still queued, although `begun` shows that it has
  // not started.
  expect([result.current.isSaving, begun]).toEqual([true, ['first']]);

  // Called while one save is running and another is queued. It has to cover both, and resolves to
  // true after the second.
  const all = waitForSaves();
  await answer('first');
  expect(begun).toEqual(['first', 'next']);
  await answer('next');
  expect([result.current.isSaving, readSub('content-loading')]).toEqual([false, false]);
  expect(await all).toBe(true);
});

test.each<[string, outcome: () => Promise<unknown>, isAll: boolean]>([
  ['succeeds', async () => {}, true],
  ['fails', () => Promise.reject(new RequestFailure('unanswered', '')), false],
  ['reports that it did not save', async () => false, false],
])('signing out waits for all saves unless one fails (one %s)', async (_, outcome, isAll) => {
  const { send, answer } = lateAnswers();
  const { result } = renderHook(() => useSave('Not saved.'));
  // A placeholder until the promise below is created, which replaces it at once with its own
  // `resolve`.
  let endUpload = (_isSaved: boolean) => {};
  trackSave(new Promise(resolve => (endUpload = resolve)));
  await act(async () => void result.current.save(() => send('form')().then(outcome)));
  const ended = jest.fn();
  waitForSaves().then(ended);
  await answer('form');
  // One failure settles the outcome: the wait ends with false while the upload is still running.
  // If the save succeeds, the wait goes on until the upload ends.
  expect(ended.mock.calls).toEqual(isAll ? [] : [[false]]);
  await act(async () => endUpload(true));
  // `ended` has run exactly once in each case, so the end of the upload adds no second result
  // after a failure.
  expect(ended.mock.calls).toEqual([[isAll]]);
});

test('the same e-mail is not sent twice, even from different visits', async () => {
  const { begun, send, answer } = lateAnswers();
  const openForm = (mail: string) => renderHook(() => useSendEmail('Not sent.', mail)).result;
  const [first, other] = [openForm('to Ann'), openForm('to Ben')];
  await act(async () => void first.current.save(send('to Ann')));
  const again = openForm('to Ann');
  expect(again.current.isSaving).toBe(true);
  // The repeated save is not queued but resolves to false at once, and 'again' never appears in
  // `begun`.
  await act(async () => expect(await again.current.save(send('again'))).toBe(false));
  await act(async () => void other.current.save(send('to Ben')));
  expect(begun).toEqual(['to Ann', 'to Ben']);
  await answer('to Ann');
  expect(again.current.isSaving).toBe(false);
});

test('a new session does not wait for old saves, and queued saves are dropped', async () => {
  const { begun, send, answer } = lateAnswers();
  const openForm = () => renderHook(() => useSave('Not saved.', 'recipe')).result.current;
  // All three visits are rendered before the session ends, so `next` shows that a hook from before
  // can still save afterwards.
  const [first, second, next] = [openForm(), openForm(), openForm()];
  await act(async () => {
    first.save(send('silent'));
    second.save(send('waiting'));
  });
  endClientSession();
  // Resolves although 'silent' has no answer yet and 'waiting' has not started.
  expect(await waitForSaves()).toBe(true);
  await act(async () => void next.save(send('of the next user')));
  await answer('silent');
  // The late answer must not start the queued save 'waiting', which belongs to the session that
  // has ended.
  expect(begun).toEqual(['silent', 'of the next user']);
  expect(readSub('modal')).toBeUndefined();
});

test.each([
  [new RequestFailure('unanswered', ''), 'Not saved. Please check your connection and try again.'],
  [new RequestFailure('unsent', 'A variable is missing.'), 'Not saved. Please try again.'],
  [new Error('The photo is unreadable.'), 'Not saved. Please try again.'],
  // No message, as a dialog already shows the backend's own message.
  [new RequestFailure('refused', '', { problems: [{ message: 'No' }] }), undefined],
])('a failure shows a message: %s', async (failure, message) => {
  const { result } = renderHook(() => useSave('Not saved.'));
  // `save` does not reject when the request fails. It resolves to false, so callers must check the
  // result.
  await act(async () => expect(await result.current.save(() => Promise.reject(failure))).toBe(false));
  expect([readSub('modal'), result.current.isSaving]).toEqual([message, false]);
});

test('refusals that arrive after leaving name the unsaved record, one message after the other', async () => {
  const { result, unmount } = renderHook(() => useSave('Not saved.'));
  const refused = new RequestFailure('refused', '', { problems: [{ message: 'The name is taken.' }] });
  // The refusal comes in a later microtask, which leaves time to unmount the form before it
  // arrives.
  const send = () => Promise.resolve().then(() => Promise.reject(refused));
  let saving: Promise<boolean> | undefined;
  act(() => {
    // The text given to `save` takes the place of the hook's 'Not saved.', so the user can tell
    // which record is meant after leaving the form.
    saving = result.current.save(send, '"Attic" was not saved.');
  });
  unmount();
  await act(async () => expect(await saving).toBe(false));
  // The backend's reason is added to the message, and `server-error` ends up null, so the same
  // refusal does not also open the error dialog.
  expect([readSub('modal'), readSub('server-error')]).toEqual([
    '"Attic" was not saved. The name is taken.',
    null,
  ]);
  await act(async () => void (await saveInQueue('attic', 'Attic stays.', () => Promise.reject(refused))));
  // The second message waits while the first is open, and closing the first brings it up.
  expect(readSub('modal')).toBe('"Attic" was not saved. The name is taken.');
  await act(async () => dispatch(['modal', null]));
  expect(readSub('modal')).toBe('Attic stays. The name is taken.');
});

// The second column is dispatched in order, the third is what the user gets to read. In the second
// case, 'Not saved. Gone.' contains the open message 'Gone.' and takes its place, ahead of
// 'Late.'.
test.each<[string, messages: string[], read: string[]]>([
  ['the same message', ['Gone.', 'Late.', 'Late.'], ['Gone.', 'Late.']],
  ['a longer one, which replaces it', ['Gone.', 'Late.', 'Not saved. Gone.'], ['Not saved. Gone.', 'Late.']],
  ['a shorter one', ['Not saved. Gone.', 'Gone.'], ['Not saved. Gone.']],
])('a message is not repeated by %s', async (_, messages, read) => {
  for (const message of messages) dispatch(['modal', message]);
  // The final null checks that no further message is left once the expected ones are closed.
  for (const message of [...read, null]) {
    await store.settled();
    expect(readSub('modal')).toBe(message);
    dispatch(['modal', null]);
  }
});
