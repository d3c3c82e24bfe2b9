import { act, renderHook } from '@testing-library/react-native';
import { RequestFailure } from '@/backend';
import { store } from '@/store';
import type { QuerySlot } from '../index';
import { initialState } from '../initial';
import { sharedEvents, sharedSubs } from '../shared';
import { useAutoRefetch } from '../useAutoRefetch';

beforeAll(() => store.register({ events: sharedEvents, subs: sharedSubs }));

/**
 * Opens two screens that show the same data. Then the user leaves the app for a long time, twice. Returns how
 * many queries the two screens send together: on opening, after the first absence, after the second.
 */
async function askedFor(slot: QuerySlot): Promise<number[]> {
  const state = initialState();
  store.reset({ ...state, data: { ...state.data, queries: { account: slot } } });
  const ask = jest.fn(() =>
    store.dispatchSync(['assoc-in', ['data', 'queries', 'account', 'loading'], true]),
  );
  const screens = [1, 2].map(() => renderHook(() => useAutoRefetch('account', ask)));
  const asked: number[] = [];
  for (const isOutdated of [false, true, true]) {
    await act(async () => {
      store.dispatchSync(['assoc-in', ['session', 'contentOutdated'], isOutdated]);
      await new Promise(resolve => setTimeout(resolve, 5));
    });
    asked.push(ask.mock.calls.length);
    ask.mockClear();
  }
  for (const { unmount } of screens) unmount();
  return asked;
}

test('invalidated and unanswered data is reloaded at once, other data after each long absence', async () => {
  const error = new RequestFailure('unanswered', 'No connection');
  expect(await askedFor({ loading: false, data: {}, error })).toEqual([1, 1, 1]);
  expect(await askedFor({ loading: true, data: {}, error })).toEqual([0, 1, 1]);
  expect(await askedFor({ loading: false, data: {}, isInvalidated: true })).toEqual([1, 1, 1]);
  expect(await askedFor({ loading: false, data: {} })).toEqual([0, 1, 1]);
  expect(await askedFor({ loading: false, error: new RequestFailure('refused', 'No.') })).toEqual([0, 1, 1]);
});
