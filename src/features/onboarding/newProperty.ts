import type { AnswerTo } from '@/backend';
import { countryOfRegion } from '@/features/properties/addresses';
import type { StorePart } from '@/store';

export interface NewProperty {
  street1?: string;
  street2?: string;
  locality?: string;
  region?: string;
  postalCode?: string;
  nickname?: string;
}
type CreatedProperty = NonNullable<
  NonNullable<AnswerTo<'mutation/property-create'>['property_create']>['property']
>;

declare module '@/store' {
  interface Events {
    /** The backend has the new home. After the first one the app itself opens. */
    'new-property-created': [CreatedProperty, isFirst: boolean];
    'set-first-launch-property-seen': [];
  }
}

const required = ['locality', 'region', 'postalCode'] as const;
type Messages = Partial<Record<(typeof required)[number], string>>;

export const missingFields = (property: NewProperty): Messages =>
  Object.fromEntries(
    required.filter(field => !property[field]).map(field => [field, 'This field is required.']),
  );

/** As the backend takes it: a home without a name is called after its city. */
export function toCreate({ nickname, ...address }: NewProperty) {
  return {
    address: { ...address, country: countryOfRegion(address.region) },
    nickname: nickname?.trim() ? nickname : `My home in ${address.locality ?? ''}`.toUpperCase(),
  };
}

const events = {
  'new-property-created': (_, property, isFirst) =>
    isFirst
      ? { 'dispatch-n': [['get-initial-data'], ['select-property', property, true], ['get-properties']] }
      : {
          'dispatch-n': [
            ['get-initial-data'],
            ['handle-create-update-property', { propertyData: { ...property, sponsors: [] } }],
          ],
          'reset-to-routes': [['home']],
        },
  'set-first-launch-property-seen': () => ({
    'store-to-async-storage': { firstLaunchTutorialSeen: true },
    dispatch: ['toggle', 'firstLaunchTutorialSeen', true],
  }),
} satisfies StorePart['events'];

export const onboardingPart = { events } satisfies StorePart;
