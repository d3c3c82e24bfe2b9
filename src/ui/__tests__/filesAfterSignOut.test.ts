/*
 * Signs out while a picked photo and a prepared share are both waiting for the same promise, and
 * lets it resolve only afterwards. Both results belong to the ended session, so neither may reach
 * the app.
 */
import { act, renderHook } from '@testing-library/react-native';
import { endClientSession } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { initialState } from '@/state/initial';
import { pickFiles } from '@/state/pickFiles';
import { sharedEvents, sharedSubs } from '@/state/shared';
import { readSub, store } from '@/store';
import { useSharing } from '../useSharing';

test('a file that is picked or downloaded only after the sign-out is dropped', async () => {
  store.register({ events: sharedEvents, subs: sharedSubs });
  store.reset(initialState());
  let arrive = () => {};
  const arrival = new Promise<void>(resolve => (arrive = resolve));

  const photo = { uri: 'file:///safe-code.jpg' } as PickedFile;
  // The note is part of the check: at the end, no modal may be open to show it.
  const picked = pickFiles(() => arrival.then(() => ({ files: [photo], note: 'One photo is missing.' })));
  const openShareSheet = jest.fn();
  const { result } = renderHook(() => useSharing());
  act(() =>
    result.current.start(async onReady => {
      await arrival;
      onReady();
      openShareSheet();
    }),
  );

  // Must come before `arrive`. In the other order, the files would arrive during the session and
  // be kept.
  endClientSession();
  await act(async () => arrive());
  expect(await picked).toEqual([]);
  expect(openShareSheet).not.toHaveBeenCalled();
  expect([readSub('modal'), result.current.isPreparing]).toEqual([undefined, false]);
});
