/*
 * Stores values through `storeLocally` and reads them back with `readAllStoredValues`, looking at
 * the raw text in AsyncStorage as well. Installed apps depend on that text, so a changed key or
 * format would lose what they have stored.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { readAllStoredValues, storeLocally } from '../keyValueStore';

beforeEach(() => AsyncStorage.clear());

const entries = async () => Object.fromEntries(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));

test('stored entries keep their format and the spelling of their keys', async () => {
  const stored = {
    auth: { user: { id: 'u1', trackingId: 't1' } },
    selectedProperty: { uuid: 'p1', assetGroups: [{ name: 'Kitchen "old"' }] },
    appOpenedCount: 3,
    biometricEnabled: null,
  };
  for (const [field, value] of Object.entries(stored)) await storeLocally(field, value);
  // Field names become kebab-case keys and values become EDN text. Inner keys differ: `trackingId`
  // is written as `:tracking-id`, but `assetGroups` keeps its spelling, and both must come back as
  // they were.
  expect(await entries()).toEqual({
    auth: '{:user {:id "u1", :tracking-id "t1"}}',
    'selected-property': '{:uuid "p1", :assetGroups [{:name "Kitchen \\"old\\""}]}',
    'app-opened-count': '3',
    'biometric-enabled': 'nil',
  });
  expect(await readAllStoredValues()).toEqual(stored);
});

test('an unreadable entry does not affect the others, and the icon cache is left out', async () => {
  await AsyncStorage.multiSet([
    ['email-field-value', '"a@b.example"'],
    ['first-app-launch', 'false'],
    ['app-opened-count', '{:cut'],
    ['svg-cache', '{:a.svg "<svg/>"}'],
  ]);
  const read = jest.mocked(AsyncStorage.getItem);
  const original = read.getMockImplementation();
  read.mockImplementation(async (name, ...rest) => {
    if (name === 'first-app-launch') throw new Error('row too big');
    return original?.(name, ...rest) ?? null;
  });
  // The two failures differ: text that cannot be parsed gives null, while an entry whose read
  // throws is missing from the result.
  expect(await readAllStoredValues()).toEqual({ emailFieldValue: 'a@b.example', appOpenedCount: null });
  read.mockImplementation(original);
});
