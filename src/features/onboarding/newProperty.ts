import { RequestFailure, runMutation, runQuery } from '@/backend';
import { countryOfRegion } from '@/features/properties/addresses';
import type { NamedProperty } from '@/features/properties/selection';
import { trimmed } from '@/lib/text';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import { homesOf } from '@/state/household';
import type { StorePart } from '@/store';

export interface NewProperty {
  street1?: string;
  street2?: string;
  locality?: string;
  region?: string;
  postalCode?: string;
  nickname?: string;
}

declare module '@/store' {
  interface Events {
    /** The backend has the new home. After the first one the app itself opens. */
    'new-property-created': [NamedProperty, isFirst: boolean];
    /** The user has left the form meanwhile: the home only joins the others. */
    'new-property-created-late': [];
    'set-first-launch-property-seen': [];
  }
}

const required = ['locality', 'region', 'postalCode'] as const;
type Messages = Partial<Record<(typeof required)[number], string>>;

export const missingFields = (property: NewProperty): Messages =>
  Object.fromEntries(
    required.filter(field => !property[field]?.trim()).map(field => [field, 'This field is required.']),
  );

/** As the backend takes it: a home without a name is called after its city. */
export function toCreate(property: NewProperty) {
  const { nickname, ...address } = trimmed(property);
  return {
    address: { ...address, country: countryOfRegion(address.region) },
    nickname: nickname || `My home in ${address.locality ?? ''}`.toUpperCase(),
  };
}

const isSameText = (one: string | null | undefined, other: string | null | undefined) =>
  (one ?? '').trim() === (other ?? '').trim();

/** Makes the home once, however often the person has to try. Fails with a `RequestFailure`. */
export function createProperty(property: NewProperty, visit: Visit): Promise<NamedProperty> {
  return createOnce<NamedProperty, NewProperty>({
    // Not the name that was made up from the city: who types one later still means the same home.
    tries: triesOf(visit, 'property', property, property.street1?.trim() ?? ''),
    values: property,
    findAll: async () => homesOf((await runQuery('query/properties')).me),
    isLike: ({ nickname, address }, tried) =>
      isSameText(nickname, toCreate(tried).nickname) &&
      isSameText(address?.street1, tried.street1) &&
      isSameText(address?.postalCode, tried.postalCode),
    create: async () => {
      const values = toCreate(property);
      const { property_create: created } = await runMutation('mutation/property-create', values);
      if (!created?.property) throw new RequestFailure('refused', 'The answer names no property.');
      return created.property;
    },
    update: async ({ id }) => {
      const values = toCreate({ street1: '', street2: '', ...property });
      const { property_update: updated } = await runMutation('mutation/property-update', { ...values, id });
      if (!updated?.property) throw new RequestFailure('refused', 'The answer names no property.');
      return updated.property;
    },
  });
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
  'new-property-created-late': () => ({
    'dispatch-n': [['get-initial-data'], ['get-properties'], ['fetch-change-parent-screen-data']],
  }),
  'set-first-launch-property-seen': () => ({
    'store-to-async-storage': { firstLaunchTutorialSeen: true },
    dispatch: ['toggle', 'firstLaunchTutorialSeen', true],
  }),
} satisfies StorePart['events'];

export const onboardingPart = { events } satisfies StorePart;
