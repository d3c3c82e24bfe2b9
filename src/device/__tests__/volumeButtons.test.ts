/*
 * Checks `interceptVolumeButtons` against an imitated phone that counts its volume in steps of
 * 1/15 and tells its listeners about each change. The timers are fake, so the test itself decides
 * how much time lies between two presses.
 */
import { interceptVolumeButtons } from '../volumeButtons';

/** Imitates Android: the volume has whole steps, and each press also reports the ring tone's volume. */
const mockPhone = {
  steps: 9,
  listeners: new Set<(change: { volume: number; type: string }) => void>(),
  press: (by: number) => {
    mockPhone.steps += by;
    for (const listener of mockPhone.listeners) {
      listener({ volume: 0.3, type: 'ring' });
      listener({ volume: mockPhone.steps / 15, type: 'music' });
    }
  },
};
jest.mock('@/device/native/volumeManager', () => ({
  loadVolumeManager: () => ({
    showNativeVolumeUI: async () => {},
    getVolume: async () => ({ volume: Math.fround(mockPhone.steps / 15) }),
    setVolume: async (volume: number) => {
      // Whole steps only: 0.6 becomes about 9.0000004 and gives step 9, while 0.59 gives 8.85 and
      // drops to step 8.
      mockPhone.steps = Math.trunc(Math.fround(volume) * 15);
      // A press of 0 moves nothing, but reports the new volume to the listeners, as a real press
      // would.
      mockPhone.press(0);
    },
    addVolumeListener: (listener: () => void) => {
      mockPhone.listeners.add(listener);
      return { remove: () => mockPhone.listeners.delete(listener) };
    },
  }),
}));

test('several quick presses count as one, and the volume is restored', async () => {
  jest.useFakeTimers();
  const pass = () => jest.advanceTimersByTimeAsync(150);
  const act = jest.fn();
  const stop = interceptVolumeButtons(act);
  await pass();
  expect(act).not.toHaveBeenCalled();

  mockPhone.press(1);
  mockPhone.press(1);
  await pass();
  expect(act).toHaveBeenCalledTimes(1);
  mockPhone.press(-1);
  await pass();
  expect(act).toHaveBeenCalledTimes(2);

  stop();
  await pass();
  // The first three presses alone add up to step 10 (9 + 1 + 1 - 1), so 9 shows that the first
  // volume was put back.
  expect(mockPhone.steps).toBe(9);
  mockPhone.press(1);
  await pass();
  expect(act).toHaveBeenCalledTimes(2);
});
