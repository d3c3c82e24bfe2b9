/*
 * Checks the wording of the group deletion warning: at most two item names are quoted, and
 * everything else is counted together.
 */
import { groupDeletionWarning } from '../edit/rules';

test.each([
  [[], 0, '0 other items and files'],
  [['Oven'], 2, '"Oven", 2 other items and files'],
  [['Oven', 'Sink', 'Tap'], 1, '"Oven", "Sink", and 2 other items and files'],
  [[null, 'Sink'], 0, '"Sink", and 1 other item or file'],
])('the warning before deleting the items %j and %i files', (tagNames, files, expected) => {
  // An item without a name is only counted, so null beside "Sink" gives 1 other.
  const group = { assets: tagNames.map(tagName => ({ tagName })), contents: Array(files) };
  expect(groupDeletionWarning(group)).toBe(`This will delete ${expected}.`);
});
