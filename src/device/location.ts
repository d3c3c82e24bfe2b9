import * as Location from 'expo-location';
import { configValue } from '@/config';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** An address from the geocoding service. Parts that the service does not know are absent. */
export interface Address {
  streetNumber?: string;
  street?: string;
  city?: string;
  usaState?: string;
  postalCode?: string;
  country?: string;
}

interface AddressComponent {
  types: string[];
  long_name: string;
  short_name: string;
}
/** Which component of the geocoding service's answer fills which field. The last match for a field wins. */
const parts: [keyof Address, type: string, name: 'long_name' | 'short_name'][] = [
  ['streetNumber', 'street_number', 'long_name'],
  ['street', 'route', 'long_name'],
  // Brooklyn and some towns have no `locality`. For them, one of the next two types contains the city.
  ['city', 'administrative_area_level_3', 'long_name'],
  ['city', 'sublocality_level_1', 'long_name'],
  ['city', 'locality', 'long_name'],
  ['usaState', 'administrative_area_level_1', 'short_name'],
  ['postalCode', 'postal_code', 'long_name'],
  ['country', 'country', 'short_name'],
];

/**
 * The street address where the phone is. "refused": the app is not allowed to use the location, or the
 * location is switched off. null: no position was found, or the geocoding request failed.
 */
export async function currentLocationAddress(): Promise<Address | 'refused' | null> {
  let position: Location.LocationObject;
  try {
    // Checks `status`, not `granted`: browsers leave `granted` false if they find no position.
    const { status } = await Location.requestForegroundPermissionsAsync();
    if (status !== 'granted' || !(await Location.hasServicesEnabledAsync())) return 'refused';
    position = await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High });
  } catch (error) {
    log.info('[ERROR] Location permissions error', error);
    return null;
  }
  try {
    return await addressAt(position.coords);
  } catch (error) {
    log.info('[ERROR] Request to Google Maps API failed', error);
    return null;
  }
}

/** Whether the app may use the phone's location. Does not ask the user. */
export async function hasLocationAccess(): Promise<boolean> {
  const { granted } = await Location.getForegroundPermissionsAsync();
  return granted && Location.hasServicesEnabledAsync();
}

async function addressAt({ latitude, longitude }: { latitude: number; longitude: number }): Promise<Address> {
  const query = `latlng=${latitude},${longitude}&key=${configValue('google-maps-api-key') ?? ''}`;
  const answer = await fetch(`${configValue('geocoding-url')}/maps/api/geocode/json?${query}`, {
    headers: { 'Content-Type': 'application/json' },
  });
  const { results }: { results?: { address_components: AddressComponent[] }[] } = await answer.json();
  const components = results?.[0]?.address_components ?? [];
  const known = parts.flatMap(([field, type, name]) => {
    const value = components.find(component => component.types.includes(type))?.[name];
    return value ? [[field, value]] : [];
  });
  return Object.fromEntries(known);
}
