/*
 * Replays timed connection reports on a fake clock and records when `connectionListener` announces
 * a change, and which.
 */
import { connectionListener, type Online } from '../network';

// A loss is announced after it has lasted 2000 ms. A return gives null at once, and true after
// 2000 ms without another loss. In 'two short drops', the loss at 1000 would be announced at 3000,
// but the return at 2100 cancels it, so null comes again and true follows at 4100.
test.each<[string, [at: number, connected: boolean][], [at: number, online: Online][]]>([
  [
    'a short drop',
    [
      [0, false],
      [1490, false],
      [1500, true],
    ],
    [
      [1500, null],
      [3500, true],
    ],
  ],
  [
    'a drop that lasts',
    [
      [0, false],
      [6000, true],
    ],
    [
      [2000, false],
      [6000, null],
      [8000, true],
    ],
  ],
  [
    'a return that does not last',
    [
      [0, false],
      [3000, true],
      [4000, false],
    ],
    [
      [2000, false],
      [3000, null],
      [6000, false],
    ],
  ],
  [
    'two short drops',
    [
      [0, false],
      [500, true],
      [1000, false],
      [2100, true],
    ],
    [
      [500, null],
      [2100, null],
      [4100, true],
    ],
  ],
  [
    'no change',
    [
      [0, true],
      [100, true],
    ],
    [],
  ],
])('the connection after %s', (_, reports, expected) => {
  jest.useFakeTimers({ now: 0 });
  const seen: [number, Online][] = [];
  const listener = connectionListener(online => seen.push([Date.now(), online]));
  for (const [at, connected] of reports) setTimeout(() => listener(connected), at);
  jest.advanceTimersByTime(20_000);
  expect(seen).toEqual(expected);
  listener(true);
  jest.useRealTimers();
});
