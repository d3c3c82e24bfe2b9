/*
 * Checks which text an offer shows for a number of items, before and after its end, and when no
 * offer is shown.
 */
import { currentOffer } from '../promotions/offers';

const end = Date.parse('2030-01-01T00:00:00Z');
/**
 * A map in Transit's JSON form, with thresholds of 3 and 5 items.
 */
const rules = (count: number) =>
  `["^ ","~:eligibleAssetCount",${count},"~:requiredFSEligibleAssetCount",3,"~:requiredFSFREligibleAssetCount",5,"~:offerEndTime","2030-01-01T00:00:00Z"]`;

// While the offer runs, 2 items need 5 - 2 = 3 more. Once it is over, 3 items still qualify but
// without returns, and 5 qualify with them.
test.each([
  [0, 'running', 'Discover how to get:', true],
  [2, 'running', 'Add 3 more items to your inventory and get', true],
  [5, 'running', 'Yay, you qualify for', true],
  [0, 'over', 'Sorry, time is up on', true],
  [2, 'over', 'Sorry, time is up on', true],
  [3, 'over', 'Yay, you qualify for', false],
  [5, 'over', 'Yay, you qualify for', true],
])('the offer for %i items while it is %s', (count, state, heading, withReturns) => {
  // The end time itself already counts as over.
  const now = state === 'running' ? end - 1 : end;
  expect(currentOffer([{ eligible: true, offerID: 2, rules: rules(count) }], now)).toEqual({
    heading,
    withReturns,
  });
});

test('no offer is shown if the user is not eligible or its rules are unreadable', () => {
  expect(currentOffer([])).toBeUndefined();
  expect(currentOffer([{ eligible: false, offerID: 1 }])).toBeUndefined();
  expect(currentOffer([{ eligible: true, offerID: 1, requiredEligibleAssetCount: 2 }])).toBeUndefined();
  expect(currentOffer([{ eligible: true, offerID: 1 }])?.withReturns).toBe(true);
  expect(currentOffer([{ eligible: true, offerID: 2, rules: 'oops' }])).toBeUndefined();
});
