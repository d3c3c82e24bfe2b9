import { whatIsDeletedWith } from '../edit/rules';

test.each([
  [[], 0, '0'],
  [['Oven'], 2, '"Oven", 3'],
  [['Oven', 'Sink', 'Tap'], 1, '"Oven", "Sink", and 4'],
  [[null, 'Sink'], 0, '"Sink", and 2'],
])('the last warning for the items %j and %i files', (tagNames, files, expected) => {
  const group = { assets: tagNames.map(tagName => ({ tagName })), contents: Array(files) };
  expect(whatIsDeletedWith(group)).toBe(`This will delete ${expected} other items and files.`);
});
