/*
 * Checks the EDN writer and reader against each other, then reader-only syntax and the texts it
 * must refuse.
 */
import { readEdn, writeEdn } from '../edn';

// A key becomes a keyword where its characters allow it; "2 words" has a space and stays a quoted
// string.
test.each([
  [{ user: { id: '7', 'tracking-id': null } }, '{:user {:id "7", :tracking-id nil}}'],
  [['a "quoted"\nline \\ é😀', 1.5, true], '["a \\"quoted\\"\\nline \\\\ é😀" 1.5 true]'],
  [{ 'mower.svg': '<svg/>', '2 words': 1, 'ns/key': [] }, '{:mower.svg "<svg/>", "2 words" 1, :ns/key []}'],
])('writes and reads %j', (value, text) => {
  expect(writeEdn(value)).toBe(text);
  expect(readEdn(text)).toEqual(value);
});

test('a field without a value is left out', () => {
  expect(writeEdn({ a: undefined, b: 1 })).toBe('{:b 1}');
});

// Reading can lose the notation: keywords become plain strings, `#_` skips the form after it, and
// `2N` becomes the number 2.
test.each([
  ['{:a 1} left over', { a: 1 }],
  ['; note\n {"k" :group/kitchen, #_ "old" :n (1 2N -3e2)}', { k: 'group/kitchen', n: [1, 2, -300] }],
  [
    '[#uuid "0b1c2d3e-0000-4000-8000-000000000001" #inst "2022-06-06T00:00:00Z"]',
    ['0b1c2d3e-0000-4000-8000-000000000001', '2022-06-06T00:00:00.000Z'],
  ],
])('reads %s', (text, value) => {
  expect(readEdn(text)).toEqual(value);
});

// Among these are unclosed forms, a key without a value, an unknown tag and a tag on the wrong
// type of value.
test.each(['', '{:a 1', '"open', '{:a}', '}', '#unknown 1', '#uuid 5', 'word', '"\\q"'])(
  'refuses %j',
  text => {
    expect(() => readEdn(text)).toThrow(SyntaxError);
  },
);
