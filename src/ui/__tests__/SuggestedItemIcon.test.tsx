/*
 * Renders the icon with a fake `fetch` and checks where its drawing comes from: the app, the
 * network or the stored cache. Each case queues its answers first, then calls `show`, which
 * reports what is on the screen. A drawing that was kept is not downloaded again, so every case
 * uses a file name of its own.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render, screen } from '@testing-library/react-native';
import { ActivityIndicator } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { connectionListener, SETTLING_MS } from '@/device/network';
import { SuggestedItemIcon } from '../SuggestedItemIcon';

const drawing = '<svg viewBox="0 0 1 1"/>';
const fetchMock = jest.fn();
/**
 * Queues one answer for one download. `ok` follows from the status, so a 404 can carry a valid
 * drawing and still count as failed.
 */
const answer = (status: number, text: string) =>
  fetchMock.mockResolvedValueOnce({ ok: status < 300, status, text: async () => text });

async function show(fileName: string) {
  render(<SuggestedItemIcon link="https://icons.example/x" fileName={fileName} width={60} height={60} />);
  // The empty `act` lets the promises of the download settle, so that the result is read after the
  // icon has updated.
  await act(async () => {});
  return {
    drawn: screen.UNSAFE_queryByType(SvgXml)?.props.xml,
    spins: screen.UNSAFE_queryByType(ActivityIndicator) !== null,
  };
}

beforeEach(() => {
  fetchMock.mockReset();
  globalThis.fetch = fetchMock;
});

test('a drawing included in the app is not downloaded', async () => {
  expect((await show('lawn-mower.svg')).drawn).toContain('<svg');
  expect(fetchMock).not.toHaveBeenCalled();
});

test('a remote drawing is downloaded once and kept', async () => {
  answer(200, drawing);
  expect(await show('sauna.svg')).toEqual({ drawn: drawing, spins: false });
  // No second answer is queued: this drawing has to come from what the first download kept.
  expect(await show('sauna.svg')).toEqual({ drawn: drawing, spins: false });
  expect(fetchMock).toHaveBeenCalledTimes(1);
  expect(await AsyncStorage.getItem('svg-cache')).toContain(':sauna.svg');
});

// The first row has a good drawing with a bad status, the second a good status with a text that is
// no drawing. Either alone must be enough to reject the answer.
test.each([
  ['missing.svg', 404, drawing],
  ['login.svg', 200, '<html>Sign in to the network</html>'],
])('%s: an answer that is not a drawing is not kept', async (fileName, status, text) => {
  answer(status, text);
  expect(await show(fileName)).toEqual({ drawn: undefined, spins: false });
  // If the bad answer had been kept, this second one would never be asked for.
  answer(200, drawing);
  expect((await show(fileName)).drawn).toBe(drawing);
});

test('a failed drawing is loaded when the connection returns', async () => {
  jest.useFakeTimers();
  const report = connectionListener(() => {});
  report(false);
  fetchMock.mockRejectedValueOnce(new Error('No connection'));
  expect((await show('hammam.svg')).drawn).toBeUndefined();

  answer(200, drawing);
  report(true);
  // The icon tries again only after the connection has settled, so the fake clock has to move on
  // by that time.
  await act(() => jest.advanceTimersByTimeAsync(SETTLING_MS));
  expect(screen.UNSAFE_getByType(SvgXml).props.xml).toBe(drawing);
});
