/*
 * Checks the helpers that tidy what users type or paste, and those that put values into words.
 * Most tests are tables of an input and its expected result, where rows that look alike mark the
 * border between two rules. For amounts, one input goes through both the filter used while typing
 * and the one used afterwards.
 */
import { formatAgeText, formatDurationValue, timeUnitLabel } from '../durations';
import { moneyInputFilter, normalizeAmount } from '../money';
import { formatPhoneNumber } from '../phone';
import { pluralizeWord } from '../text';
import {
  dataUriOf,
  decodeUriAfterComma,
  ensureHttpsPrefix,
  formattedNoteText,
  stripTextBeforeUrl,
} from '../uri';
import { checkedEmail } from '../validation';

// A lone point is a decimal point, so "1.250" ends as 1.25, but a lone comma before three digits
// groups thousands, so "1,250" ends as 1250. Repeated points group too. Extra decimals are cut,
// not rounded: 12.345 gives 12.34.
test.each([
  // While the user is typing, "12.345" may still become "12.345,00". Afterwards it counts as 12.34.
  ['$12.345', '12.345', '12.34'],
  ['1.250,50', '1.250,50', '1250.50'],
  ['1.250', '1.250', '1.25'],
  ['1.234.567', '1.234.567', '1234567'],
  ['1 250,00', '1250,00', '1250.00'],
  // The user has deleted the first digit of "1,250.50" to type another one.
  [',250.50', '250.50', '250.50'],
  ['12.', '12.', '12'],
  ['1,299.00', '1,299.00', '1299.00'],
  ['USD 1,234,567.89', '1,234,567.89', '1234567.89'],
  ['1,250', '1,250', '1250'],
  ['12,50 €', '12,50', '12.50'],
  ['1,234,5', '1,234,5', '1234.5'],
  [',5', ',5', '0.5'],
  ['12,', '12,', '12'],
  ['.99', '.99', '0.99'],
  ['.', '.', ''],
  ['No. 5', '5', '5'],
  ['n.a.', '', ''],
  [7, '7', '7'],
  [null, '', ''],
])('an amount typed as %p shows as %p, and as %p after leaving the field', (typed, shown, finished) => {
  expect(moneyInputFilter(typed)).toBe(shown);
  expect(normalizeAmount(typed)).toBe(finished);
});

// A leading 1 is dropped only when ten digits follow it. "1617555013" has ten digits in total and
// keeps its 1. Surplus digits stay in the last group.
test.each([
  ['', ''],
  ['no digits', ''],
  ['6175', '617-5'],
  ['617555', '617-555'],
  ['(617) 555-0134', '617-555-0134'],
  ['+1 (617) 555-0134', '617-555-0134'],
  ['1617555013', '161-755-5013'],
  ['6175550134999', '617-555-0134999'],
])('a phone number typed as %p reads %p', (typed, phone) => {
  expect(formatPhoneNumber(typed)).toBe(phone);
});

// Pasted addresses can carry invisible direction marks and zero-width characters, which must go. A
// name before the address is accepted only if the address is in angle brackets.
test.each([
  ['ann.lee+home@mail.example.com', 'ann.lee+home@mail.example.com'],
  ['Ann Lee <ann@example.com>', 'ann@example.com'],
  ['\u202Aann@example.com\u202C ', 'ann@example.com'],
  ['ann@\u200Bexample.com.\u2060', 'ann@example.com'],
  ['Ann Lee <ann@example.com>; ', 'ann@example.com'],
  ['ann@example.c', undefined],
  ['ann lee@example.com', undefined],
  ['ann@example', undefined],
  ['example.com', undefined],
  [null, undefined],
])('%p as an e-mail address: %p', (text, address) => {
  expect(checkedEmail(text)).toBe(address);
});

test('notes and links may contain percent signs and commas', () => {
  // The cut is at the first comma, before decoding, so the encoded comma in the note survives.
  expect(decodeUriAfterComma('data:,Paint%20code%2C%20kitchen')).toBe('Paint code, kitchen');
  // `%E0%A4` is an incomplete UTF-8 sequence that `decodeURIComponent` would throw on, so the text
  // comes back unchanged.
  expect(decodeUriAfterComma('100% wool %E0%A4')).toBe('100% wool %E0%A4');
  expect(decodeUriAfterComma('')).toBeUndefined();
  expect(ensureHttpsPrefix('example.com')).toBe('https://example.com');
  expect(ensureHttpsPrefix('HTTP://example.com')).toBe('HTTP://example.com');
});

test('each link in a note starts on a new line', () => {
  // "http-errors" inside the first address must not be taken for the start of another link.
  const note = 'Draftproof: http://a.example/http-errors, ftp://b.example';
  expect(formattedNoteText(dataUriOf(note))).toBe(
    'Draftproof: \nhttp://a.example/http-errors, \nftp://b.example',
  );
});

test.each([
  ['Watch "Fix a hinge" on YouTube https://a.example/x?si=1.', 'https://a.example/x?si=1'],
  ['Pipes & Co www.pipes.example', 'www.pipes.example'],
  ['\u200Bhttps://a.example', 'https://a.example'],
  ['https://a.example/x See https://b.example', 'https://a.example/x See https://b.example'],
  ['a.example/login?next=https://b.example', 'a.example/login?next=https://b.example'],
])('the link "%s" is saved as "%s"', (pasted, link) => {
  expect(stripTextBeforeUrl(pasted)).toBe(link);
});

// Parts that are zero are left out, so an age of zero years and months gives an empty text.
test('durations and ages are written in words', () => {
  expect(formatDurationValue({ value: 1, unit: 'days' })).toBe('1 day');
  expect(formatDurationValue({ value: 3, unit: 'months' })).toBe('3 months');
  expect(timeUnitLabel('hours', 1)).toBe('');
  expect(formatAgeText({ years: 2, months: 3 })).toBe('2 YEARS, 3 MONTHS OLD');
  expect(formatAgeText({ years: 1, months: 0 })).toBe('1 YEAR OLD');
  expect(formatAgeText({ years: 0, months: 0 })).toBe('');
});

// Only the last word changes, and words that are already plural or have no plural stay as they
// are.
test.each([
  ['Refrigerator', 'Refrigerators'],
  ['Watch', 'Watches'],
  ['Battery', 'Batteries'],
  ['Bookshelf', 'Bookshelves'],
  ['Washer-dryer combo', 'Washer-dryer combos'],
  ['Pliers', 'Pliers'],
  ['Office furniture', 'Office furniture'],
])('the plural of %s is %s', (word, plural) => {
  expect(pluralizeWord(word)).toBe(plural);
});
