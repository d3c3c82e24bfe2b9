/*
 * Tests the gesture arithmetic directly, and the two capture screens with the camera, library,
 * volume keys and screen lock replaced by mocks. The mocks keep the callbacks they are given in
 * variables, so a test can play a volume key or a bar code at a chosen moment. Tests that render a
 * screen first register the shared subscriptions and reset the store, because the store outlives a
 * single test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { RefObject } from 'react';
import type { CameraViewProps } from '@/device/camera/CameraView';
import { initialState } from '@/state/initial';
import { sharedEvents, sharedSubs } from '@/state/shared';
import { readSub, store } from '@/store';
import { CaptureScreen } from '../CaptureScreen';
import { RecordVideoScreen } from '../RecordVideoScreen';
import { tapToSensorPoint, zoomAfterPinch } from '../useCameraGestures';

const mockTakePhoto = jest.fn();
const mockRecordVideo = jest.fn();
const mockKeepOn = jest.fn(() => () => {});
// Runs the mock as an effect, so its call count tells how often the lock was taken, and the
// function it returns runs on unmount as the release.
jest.mock('expo-keep-awake', () => ({
  useKeepAwake: () => jest.requireActual('react').useEffect(mockKeepOn, []),
}));
let mockSee: CameraViewProps['onBarCode'];
// Fills the ref while rendering, so the shutter has a camera to call, and reports the same bar
// code on every render, as a real camera repeats what it sees.
jest.mock('@/device/camera/CameraView', () => ({
  CameraView: ({ ref, onBarCode }: CameraViewProps) => {
    (ref as RefObject<object>).current = { takePhoto: mockTakePhoto, recordVideo: mockRecordVideo };
    onBarCode?.({ type: 'ean-13', data: '4006381333931' });
    mockSee = onBarCode;
    return null;
  },
}));
jest.mock('@/device/pictures', () => ({
  pickLibraryPhoto: async () => ({ files: [{ uri: 'file:///chosen.jpg', name: 'chosen.jpg' }] }),
}));
let mockVolumeKey = () => {};
jest.mock('@/device/volumeButtons', () => ({
  interceptVolumeButtons: (action: () => void) => {
    mockVolumeKey = action;
    return () => {};
  },
}));

// In portrait the axes swap: a tap at 75, 100 in 300 by 400 gives x = 100 / 400 = 0.25 and y = 1 -
// 75 / 300 = 0.75. The last case is wider than high, so x and y are just divided by width and
// height.
test.each([
  [
    { x: 75, y: 100 },
    { width: 300, height: 400 },
    { x: 0.25, y: 0.75 },
  ],
  [
    { x: 0, y: 0 },
    { width: 300, height: 400 },
    { x: 0, y: 1 },
  ],
  [
    { x: 100, y: 75 },
    { width: 400, height: 300 },
    { x: 0.25, y: 0.25 },
  ],
])('a tap at %j in a view of %j focuses on %j', (tap, size, point) => {
  expect(tapToSensorPoint(tap, size)).toEqual(point);
});

// Spreading from 100 to 200 adds 0.0001 * 2, pinching from 100 to 50 takes off 0.0005 * 0.5. An
// unchanged distance counts as pinching, so the third case would fall to -0.0005 without the lower
// limit.
test.each([
  ['spreading to twice the distance', 0.5, 100, 200, 0.5002],
  ['pinching to half the distance', 0.5, 100, 50, 0.49975],
  ['never below zero', 0, 100, 100, 0],
  ['never above the maximum', 1, 100, 300, 1],
])('zoom: %s', (_, zoom, start, distance, expected) => {
  expect(zoomAfterPinch(zoom, start, distance)).toBeCloseTo(expected, 8);
});

test('a volume key during the preview takes a new photo, which replaces the first one', async () => {
  store.register({ subs: sharedSubs });
  store.reset(initialState());
  const onUse = jest.fn();
  const first = { uri: 'file:///first.jpg', name: 'first.jpg' };
  const second = { uri: 'file:///second.jpg', name: 'second.jpg' };
  // The order matches the presses below: the shutter gets the first photo, the first volume key
  // fails, the second gets the second photo.
  mockTakePhoto
    .mockResolvedValueOnce(first)
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue(second);
  render(<CaptureScreen title="TAKE A PHOTO" readsBarCodes onUse={onUse} onClose={() => {}} />);

  fireEvent.press(screen.getByLabelText('camera-take-photo-button'));
  await screen.findByText('USE THIS PHOTO?');
  // If taking a photo fails, the previous photo stays.
  await act(async () => mockVolumeKey());
  await screen.findByText('USE THIS PHOTO?');
  await act(async () => mockVolumeKey());
  fireEvent.press(await screen.findByLabelText('global-modal-button-use'));
  await act(async () => {});
  // Exactly one call: the replaced photo never reached `onUse`.
  expect(onUse.mock.calls).toEqual([[second, { type: 'ean-13', data: '4006381333931' }]]);
  expect(screen.queryByText('USE THIS PHOTO?')).toBeNull();
});

test.each([
  ['taken', 'camera-take-photo-button', { type: 'ean-13', data: '4006381333931' }],
  ['chosen from the library', 'photo-preview-gallery-button', undefined],
])('a photo that was %s does not get a bar code that the camera saw later', async (_, button, code) => {
  store.register({ subs: sharedSubs });
  store.reset(initialState());
  // The reset also drops results that an earlier test queued or set.
  mockTakePhoto.mockReset().mockResolvedValue({ uri: 'file:///taken.jpg', name: 'taken.jpg' });
  const onUse = jest.fn();
  render(<CaptureScreen title="TAKE A PHOTO" readsBarCodes onUse={onUse} onClose={() => {}} />);
  fireEvent.press(screen.getByLabelText(button));
  await screen.findByText('USE THIS PHOTO?');
  // The preview is open, so this code must be ignored. The taken photo keeps the one seen before
  // it, and the library photo gets none.
  mockSee?.({ type: 'code-128', data: 'a parcel' });
  fireEvent.press(screen.getByLabelText('global-modal-button-use'));
  await act(async () => {});
  expect(onUse).toHaveBeenCalledWith(expect.anything(), code);
});

test('the screen stays on during a recording, and a failure is reported unless the user has left', async () => {
  store.register({ events: sharedEvents, subs: sharedSubs });
  store.reset(initialState());
  const letGo = jest.fn();
  mockKeepOn.mockReturnValue(letGo);
  let fail = () => {};
  // The recording stays pending until the test calls `fail`, which leaves time to unmount the
  // screen first.
  mockRecordVideo.mockImplementation(
    () => new Promise((_, reject) => (fail = () => reject(new Error('A call')))),
  );
  const record = () => {
    render(<RecordVideoScreen />);
    fireEvent.press(screen.getByLabelText('camera-take-photo-button'));
  };
  record();
  // Leaving comes before the failure, so no message may appear.
  screen.unmount();
  await act(async () => fail());
  expect(readSub('modal')).toBeFalsy();

  record();
  // Two recordings took the lock, but only the first, whose screen is gone, has released it.
  expect([mockKeepOn, letGo].map(call => call.mock.calls.length)).toEqual([2, 1]);
  await act(async () => fail());
  expect(readSub('modal')).toBe('The video was not recorded. Please try again.');
  // The failure ended the second recording, which releases the lock although the screen is still
  // open.
  expect(letGo).toHaveBeenCalledTimes(2);
});
