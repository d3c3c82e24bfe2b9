/*
 * Checks that a group's name decides its kind, its picture and the items suggested for it, and
 * that an item's picture follows from its tag.
 */
import { groupKindOfName, groupPictureKey, suggestedItemsForGroupName } from '../groupKindOfName';
import { pictureNameOfTag } from '../kinds';

// `Party` contains `art` but must not become `group/art`. `Home Office` is an office, although `My
// home` gives the exterior.
test.each([
  ['KITCHENS', 'group/kitchen'],
  ['Dining Room', 'group/dining-room'],
  ['Living Room', 'group/living-room'],
  ['Guest Room', 'group/bedroom'],
  ['Half Bath', 'group/half-bath'],
  ['Master Bathroom', 'group/bathroom'],
  ['Home Office', 'group/office'],
  ['My home', 'group/exterior'],
  ['Heating & Cooling', 'group/mechanical'],
  ['Art Studio', 'group/art'],
  ['Party', undefined],
  ['Shopping', undefined],
  ['', undefined],
  [null, undefined],
])('a group named %p is of kind %p', (name, kind) => {
  expect(groupKindOfName(name)).toBe(kind);
});

test('every group has a picture, and an item takes one from its tag', () => {
  expect(groupPictureKey('Party')).toBe('group/not-found');
  expect(groupPictureKey('Library')).toBe('group/not-found');
  // Key of a suggestion and uuid of the tag below, so both must lead to the same picture.
  const sofa = '579aba65-914f-4065-b830-945b8f05e104';
  expect(suggestedItemsForGroupName('Family room')?.[sofa]).toBe('item/sofa');
  expect(suggestedItemsForGroupName('Bathroom')).toBeUndefined();
  expect(pictureNameOfTag({ id: '17592186045', uuid: sofa })).toBe('item/sofa');
});
