/*
 * Tests the name and the address lines of a home. A trimmed nickname comes first, then the
 * address, then an empty string.
 */
import { addressLines, propertyDisplayName } from '../names';

test.each([
  [{ nickname: ' Cabin ', address: { street1: '12 Oak Rd' } }, 'Cabin'],
  [
    { address: { street1: '12 Oak Rd', locality: 'Salem', region: 'MA', postalCode: '01970' } },
    '12 Oak Rd  Salem, MA 01970',
  ],
  [{ nickname: '', address: { street1: '12 Oak Rd' } }, '12 Oak Rd'],
  [{ nickname: '', address: null }, ''],
])('%j is called %p', (property, name) => {
  expect(propertyDisplayName(property)).toBe(name);
});

// Missing parts leave no gaps: without a region, the town line is "Salem, 01970".
test.each([
  [
    { street1: '12 Oak Rd', street2: 'Unit 3', locality: 'Salem', region: 'MA', postalCode: '01970' },
    '12 Oak Rd Unit 3',
    'Salem, MA 01970',
  ],
  [{ locality: 'Salem', postalCode: '01970' }, '', 'Salem, 01970'],
  [null, '', ''],
])('the lines of %j', (address, street, town) => {
  expect(addressLines(address)).toEqual({ street, town });
});
