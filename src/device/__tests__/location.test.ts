/*
 * Runs `currentLocationAddress` with a simulated `expo-location` and a simulated geocoding answer.
 * The setup before each test grants everything, so a test changes just the step that it wants to
 * fail. The outcome is an address, null when no position was found, or 'refused'.
 */
import * as Location from 'expo-location';
import { currentLocationAddress } from '../location';

jest.mock('expo-location');

const part = (name: string, ...types: string[]) => ({ types, long_name: name, short_name: name });
const brooklyn = part('Brooklyn', 'political', 'sublocality', 'sublocality_level_1');

beforeEach(() => {
  jest.mocked(Location.requestForegroundPermissionsAsync).mockResolvedValue({ status: 'granted' } as never);
  jest.mocked(Location.hasServicesEnabledAsync).mockResolvedValue(true);
  jest.mocked(Location.getCurrentPositionAsync).mockResolvedValue({ coords: {} } as never);
});

// A sublocality serves as the city if there is no locality: Brooklyn stands alone and is used,
// whereas Manhattan gives way to New York. An answer without components is an empty address, not
// null.
test.each([
  [[brooklyn, part('11201', 'postal_code')], { city: 'Brooklyn', postalCode: '11201' }],
  [[part('Manhattan', 'sublocality_level_1'), part('New York', 'locality')], { city: 'New York' }],
  [[], {}],
])('the address found in %j', async (components, address) => {
  const answer = { results: [{ address_components: components }] };
  jest.spyOn(globalThis, 'fetch').mockResolvedValue({ json: async () => answer } as Response);
  expect(await currentLocationAddress()).toEqual(address);
});

test('a refused or disabled location differs from a location that was not found', async () => {
  jest.mocked(Location.getCurrentPositionAsync).mockRejectedValue(new Error('No position'));
  expect(await currentLocationAddress()).toBeNull();
  jest.mocked(Location.hasServicesEnabledAsync).mockResolvedValue(false);
  expect(await currentLocationAddress()).toBe('refused');
  jest.mocked(Location.requestForegroundPermissionsAsync).mockResolvedValue({ status: 'denied' } as never);
  // Location services are switched on again, so that the denied permission alone must lead to
  // 'refused'.
  jest.mocked(Location.hasServicesEnabledAsync).mockResolvedValue(true);
  expect(await currentLocationAddress()).toBe('refused');
});
