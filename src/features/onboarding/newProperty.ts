import { type Me, RequestFailure, runMutation, runQuery } from '@/backend';
import { countryOfRegion } from '@/features/properties/addresses';
import {
  addressFields,
  type HomeTexts,
  homeTextsOf,
  propertyUpdateInput,
} from '@/features/properties/saveHome';
import type { NamedProperty } from '@/features/properties/selection';
import { trimmed } from '@/lib/text';
import { createOnce, lookupOptions } from '@/state/createOnce';
import { homesOf, meIn } from '@/state/household';
import type { Visit } from '@/state/visit';
import type { StorePart } from '@/store';

export type NewProperty = Partial<HomeTexts>;

declare module '@/store' {
  interface Events {
    /**
     * The backend has created the home. With `isFirst`, the app leaves the onboarding for the home screen.
     */
    'new-property-created': [NamedProperty, isFirst: boolean];
    /** The home was created after the user had left the form. It is listed, but not opened. */
    'new-property-created-late': [];
    /** The user has received a first home: somebody shared or transferred it. Opens the home screen. */
    'first-home-received': [Me];
    'set-first-launch-property-seen': [];
  }
}

const required = ['locality', 'region', 'postalCode'] as const;
type Messages = Partial<Record<(typeof required)[number], string>>;

export const missingFieldErrors = (property: NewProperty): Messages =>
  Object.fromEntries(
    required.filter(field => !property[field]?.trim()).map(field => [field, 'This field is required.']),
  );

/** The variables for creating a home. A home without a name is named after its city. */
export function newPropertyInput(property: NewProperty) {
  const { nickname, ...address } = trimmed(property);
  return {
    address: { ...address, country: countryOfRegion(address.region) },
    nickname: nickname || `My home in ${address.locality ?? ''}`.toUpperCase(),
  };
}

const isSame = (one: HomeTexts, other: HomeTexts) =>
  ([...addressFields, 'nickname'] as const).every(field => one[field].trim() === other[field].trim());

/**
 * Creates a home. If the answer is lost and the user tries again, no second home is created. Rejects with a
 * `RequestFailure`.
 */
export function createProperty(property: NewProperty, visit: Visit): Promise<NamedProperty> {
  const sent = newPropertyInput(property);
  return createOnce<NamedProperty, HomeTexts>({
    subject: 'property',
    visit,
    values: homeTextsOf(sent),
    findEqual: async sentValues =>
      homesOf((await runQuery('query/properties', {}, lookupOptions)).me).filter(home =>
        isSame(homeTextsOf(home), sentValues),
      ),
    create: async () => {
      const { property_create: created } = await runMutation('mutation/property-create', sent);
      if (!created?.property) throw new RequestFailure('refused', 'The answer names no property.');
      return created.property;
    },
    update: async (made, changes) => {
      const changed = propertyUpdateInput(made, changes);
      const { property_update: updated } = await runMutation('mutation/property-update', changed);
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
  'first-home-received': ({ db }, me) => {
    Object.assign(meIn(db) ?? {}, me);
    return { dispatch: ['selected-property-check'] };
  },
  'set-first-launch-property-seen': () => ({
    'store-to-async-storage': { firstLaunchTutorialSeen: true },
    dispatch: ['toggle', 'firstLaunchTutorialSeen', true],
  }),
} satisfies StorePart['events'];

export const onboardingPart = { events } satisfies StorePart;
