import { act, renderHook } from '@testing-library/react-native';
import { RequestFailure } from '@/backend';
import { readSub, store } from '@/store';
import { genericEvents, genericSubs } from '../generic';
import { initialState } from '../initial';
import { savesPart, useSave } from '../useSave';

beforeEach(() => {
  store.register({ events: genericEvents, subs: genericSubs });
  store.register(savesPart);
  store.reset(initialState());
});
const openForm = () => renderHook(() => useSave('Not saved.', 'form'));

test('one save at a time, also from a later visit to the form', async () => {
  let answer = () => {};
  const send = jest.fn(() => new Promise<void>(resolve => (answer = resolve)));
  const first = openForm();
  await act(async () => {
    first.result.current.save(send);
    first.result.current.save(send);
  });
  first.unmount();
  const { result } = openForm();
  expect([result.current.isSaving, readSub('content-loading')]).toEqual([true, true]);
  expect(await result.current.save(send)).toBe(false);

  await act(async () => answer());
  expect([result.current.isSaving, readSub('content-loading')]).toEqual([false, false]);
  expect(send).toHaveBeenCalledTimes(1);
});

test.each([
  [new RequestFailure('unanswered', ''), 'Not saved. Please check your connection and try again.'],
  [new RequestFailure('unsent', 'A variable is missing.'), 'Not saved. Please try again.'],
  [new Error('The photo is unreadable.'), 'Not saved. Please try again.'],
  // The backend's own words show already.
  [new RequestFailure('refused', '', { problems: [{ message: 'No' }] }), undefined],
])('a failure is told: %s', async (failure, message) => {
  const { result } = openForm();
  await act(async () => expect(await result.current.save(() => Promise.reject(failure))).toBe(false));
  expect([readSub('modal'), result.current.isSaving]).toEqual([message, false]);
});
