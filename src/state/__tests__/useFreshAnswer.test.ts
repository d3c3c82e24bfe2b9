/*
 * Counts how often the hook calls its callback for a given query slot, first offline and then with
 * the connection back. The slot stays the same during a case, so a further call can come only from
 * the change of `online` in the store.
 */
import { act, renderHook } from '@testing-library/react-native';
import { RequestFailure } from '@/backend';
import { store } from '@/store';
import { genericSubs } from '../generic';
import type { QuerySlot } from '../index';
import { initialState } from '../initial';
import { useFreshAnswer } from '../useFreshAnswer';

beforeAll(() => store.register({ subs: genericSubs }));

/** How often a screen asked again: while offline, and once the connection was back. */
function askedFor(slot: QuerySlot): [offline: number, online: number] {
  const set = (session: object) => {
    const state = initialState();
    store.reset({ ...state, session: { ...state.session, ...session } });
  };
  // The session must be offline before the hook is rendered, because the first count is taken
  // right after mounting.
  set({ online: false });
  const ask = jest.fn();
  const { unmount } = renderHook(() => useFreshAnswer(slot, ask));
  const offline = ask.mock.calls.length;
  act(() => set({ online: true }));
  unmount();
  // The second number includes the first. So [1, 1] means one call while offline and none on
  // reconnecting, and [0, 1] means that the call waited for the connection.
  return [offline, ask.mock.calls.length];
}

test('what a lost connection kept away is asked for once more, what is in doubt at once, and nothing else', () => {
  const unanswered = new RequestFailure('unanswered', 'No connection');
  expect(askedFor({ loading: false, error: unanswered })).toEqual([0, 1]);
  expect(askedFor({ loading: false, error: unanswered, data: {} })).toEqual([0, 1]);
  expect(askedFor({ loading: false, data: {}, isInDoubt: true })).toEqual([1, 1]);
  expect(askedFor({ loading: false, data: {} })).toEqual([0, 0]);
  expect(askedFor({ loading: false, error: new RequestFailure('refused', 'Gone') })).toEqual([0, 0]);
});
