import { propertyDisplayName } from '../names';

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
