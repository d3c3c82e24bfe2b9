/*
 * Compares the first element that `gravityOrientation` returns for the same gravity on both
 * systems, whose names are opposite.
 */
import { gravityOrientation } from '../useGravityOrientation';

// In the last row both axes pull equally, and x decides.
test.each([
  [0, 1, 'TOP', 'DOWN'],
  [0, -1, 'DOWN', 'TOP'],
  [1, 0, 'LEFT', 'RIGHT'],
  [-1, 0, 'RIGHT', 'LEFT'],
  [-1, -1, 'RIGHT', 'LEFT'],
])('a gravity of (%p, %p) means %s on Android and %s on iOS', (x, y, android, ios) => {
  expect([gravityOrientation(x, y, false)[0], gravityOrientation(x, y, true)[0]]).toEqual([android, ios]);
});
