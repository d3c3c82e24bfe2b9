/*
 * Runs `createFromUploads` with made-up steps and checks three things: records follow the order of
 * picking, a stuck or failed upload does not hold back the others for good, and a sign-out ends
 * the run. Only the backend's `upload` is mocked, so the real session check takes part.
 */
import { endClientSession, upload } from '@/backend';
import { type PickedFile, resizeImageForUpload } from '@/device/pictures';
import type { Uuid } from '@/lib/ids';
import { createFromUploads } from '../createFromUploads';
import { uploadPhoto } from '../uploadFile';

jest.mock('@/device/crash');
jest.mock('@/device/pictures', () => ({ resizeImageForUpload: jest.fn() }));
jest.mock('@/backend', () => ({ ...jest.requireActual('@/backend'), upload: jest.fn() }));

const files = ['a', 'b', 'c', 'd'].map(uri => ({ uri }) as PickedFile);
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

// The times are the milliseconds each upload takes: infinity never ends, and NaN fails. The last
// number is extra time for the clock. With `b` stuck, the last progress is the record of `a` at 40
// + 9 = 49 ms, so `c` and `d` go ahead at 60,049 ms.
test.each<[string, Record<string, number>, string[], number]>([
  ['the last upload ends first', { a: 40, b: 30, c: 20, d: 10 }, ['a', 'b', 'c', 'd'], 0],
  ['one upload never ends', { a: 40, b: Number.POSITIVE_INFINITY, c: 20, d: 10 }, ['a', 'c', 'd'], 60_000],
  ['one upload fails', { a: 40, b: Number.NaN, c: 20, d: 10 }, ['a', 'c', 'd'], 0],
])('records are created in the order of picking: %s', async (_, times, order, patience) => {
  jest.useFakeTimers();
  const made: string[] = [];
  // Not awaited: the fake clock has to be advanced first, and with a stuck upload this promise
  // never settles.
  createFromUploads(files, ({ uri }) => ({
    upload: async () => {
      const time = times[uri] as number;
      if (time === Number.POSITIVE_INFINITY) return new Promise(() => {});
      // NaN is falsy, so a failing upload waits 0 ms and then throws.
      await wait(time || 0);
      if (Number.isNaN(time)) throw new Error('Not uploaded');
      return `https://files/${uri}`;
    },
    create: async link => {
      // The first record takes longest to create, so the others could overtake it.
      await wait(made.length ? 1 : 9);
      made.push(uri);
      return { link };
    },
    place: 'home' as Uuid,
    candidates: async () => [],
  }));
  // 100 ms cover the rows without a stuck upload: 40 for the slowest upload, 9 for the first
  // record and 1 for each later one.
  await jest.advanceTimersByTimeAsync(100 + patience);
  expect(made).toEqual(order);
  jest.useRealTimers();
});

test('a sign-out while a photo is being resized stops the upload', async () => {
  const create = jest.fn();
  // The session ends while `uploadPhoto` is still waiting for the resized picture, so the sign-out
  // has to be noticed between resizing and sending.
  jest.mocked(resizeImageForUpload).mockImplementation(async uri => {
    await Promise.resolve().then(endClientSession);
    return uri;
  });
  const steps = { upload: uploadPhoto, create, place: 'home' as Uuid, candidates: async () => [] };
  await expect(createFromUploads(files, () => steps)).rejects.toMatchObject({ kind: 'unsent' });
  expect(upload).not.toHaveBeenCalled();
  expect(create).not.toHaveBeenCalled();
});
