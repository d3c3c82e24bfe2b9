/*
 * Simulates Android's permission dialog for several system versions and calls
 * `requestPhotoPermission` twice, to see both its answer and whether it asks again.
 */
import { PermissionsAndroid, Platform } from 'react-native';
import { requestPhotoPermission } from '../photoPermission.android';

// On version 33, images without videos do not suffice. On version 34, access to the photos that
// the user selected is enough.
test.each([
  { version: 32, gives: ['READ_EXTERNAL_STORAGE'], granted: true },
  { version: 33, gives: ['READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'], granted: true },
  { version: 33, gives: ['READ_MEDIA_IMAGES'], granted: false },
  { version: 34, gives: ['READ_MEDIA_VISUAL_USER_SELECTED'], granted: true },
  { version: 34, gives: [], granted: false },
])('Android $version whose user gives $gives', async ({ version, gives, granted }) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  const held = new Set<string>();
  jest.spyOn(PermissionsAndroid, 'check').mockImplementation(async permission => held.has(permission));
  const ask = jest.spyOn(PermissionsAndroid, 'requestMultiple').mockReset();
  ask.mockImplementation(async asked => {
    // The rows hold short names, but Android's permission names have a prefix, hence the
    // comparison of endings.
    for (const permission of asked) if (gives.some(name => permission.endsWith(name))) held.add(permission);
    return Object.fromEntries(asked.map(name => [name, held.has(name) ? 'granted' : 'denied'])) as never;
  });

  expect(await requestPhotoPermission()).toBe(granted);
  expect(await requestPhotoPermission()).toBe(granted);
  // Once granted, the second call finds the permission through `check` and shows no dialog; after
  // a refusal it asks again.
  expect(ask).toHaveBeenCalledTimes(granted ? 1 : 2);
});
