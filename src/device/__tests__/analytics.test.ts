/*
 * Checks the parameters that `sanitizeAnalyticsParams` makes of objects, an array and a missing
 * payload.
 */
import { sanitizeAnalyticsParams } from '../analytics';

// The first name has 11 + 70 = 81 characters and is cut to 11 + 53 = 64; its value is cut from 150
// to 100.
test.each([
  [
    { [`permission-${'x'.repeat(70)}`]: 'y'.repeat(150) },
    { [`permission_${'x'.repeat(53)}`]: 'y'.repeat(100) },
  ],
  [
    { id: 7, granted: true, none: null, items: ['a'] },
    { id: '7', granted: 'true', none: '', items: '["a"]' },
  ],
  [undefined, {}],
  [['a', 'b'], { params: ['a', 'b'] }],
])('%j becomes parameters within the limits of analytics', (payload, params) => {
  expect(sanitizeAnalyticsParams(payload)).toEqual(params);
});
