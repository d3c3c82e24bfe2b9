/*
 * Checks the colours and texts that describe an item's age and expected life, mostly at the values
 * where one result gives way to the next.
 */
import { ageCondition, ageText, expectedLifeSummary, lifeCondition } from '../life';

const years = (value: number) => ({ unit: 'years', value });
const model = { expectedLife: { min: years(10), max: years(12) } };

// With an expected life of 10 to 12 years, 10 already counts as yellow and 12 as red. An age of 0
// years and 0 months is unknown, not green.
test.each([
  [5, 'green'],
  [10, 'yellow'],
  [12, 'red'],
  [0, 'unknown'],
])('at %p years of an expected 12 the age is %s', (age, condition) => {
  expect(ageCondition({ age: { years: age, months: 0 }, model })).toBe(condition);
});

test.each([
  [{ year: 2024, month: 5 }, 'LESS THAN 1 MONTH OLD'],
  [null, 'MISSING MANUFACTURING DATE ABOVE'],
])('an item made in %j without a whole month of age reads "%s"', (manufactureDate, text) => {
  const age = { years: 0, months: 0 };
  expect(ageText({ age, manufactureDate }, Date.parse('2024-05-31T12:00:00Z'))).toBe(text);
});

// A missing percentage is unknown, but 0 is a real value and green. Yellow starts at exactly 60.
test.each([
  [null, 'unknown'],
  [0, 'green'],
  [59.9, 'green'],
  [60, 'yellow'],
  [130, 'red'],
])('a life over by %p percent is %s', (elapsed, condition) => {
  expect(lifeCondition({ expectedLifeElapsedPercentage: elapsed })).toBe(condition);
});

test('the text about the remaining useful life', () => {
  const fridge = {
    tagName: 'Refrigerator',
    model,
    expectedLifeElapsedPercentage: 90,
    expectedLifeRemaining: { max: { years: 1, months: 2 } },
  };
  // The 2 months beyond the full year are left out. The explanation ends with a space, which
  // `toEqual` compares too.
  expect(expectedLifeSummary(fridge)).toEqual({
    headline: '1 YEAR OF USE LEFT',
    explanation:
      'Refrigerators tend to become less efficient after 10 to 12 years of age. You have 1 year left. ',
    progress: 90,
  });
  const worn = {
    ...fridge,
    expectedLifeElapsedPercentage: 130,
    expectedLifeRemaining: { max: { years: 0 } },
  };
  expect(expectedLifeSummary(worn)).toMatchObject({
    headline: '0 YEARS OF USE LEFT',
    explanation: 'Refrigerators tend to become less efficient after 10 to 12 years of age.',
  });
  // A known date without life data and a missing date give different headlines.
  expect(expectedLifeSummary({ manufactureDate: { year: 2019 } }).headline).toBe('NO DATA AVAILABLE');
  expect(expectedLifeSummary({}).headline).toBe('MISSING MANUFACTURING DATE ABOVE');
});
