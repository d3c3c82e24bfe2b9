/** Creates, changes and deletes providers. A failed save rejects with a `RequestFailure`. */
import { RequestFailure, runMutation, runQuery, type ServiceProvider } from '@/backend';
import { explainLoss, explainLossOfTarget } from '@/features/properties/explainLoss';
import { placeOfHome } from '@/features/properties/names';
import type { NamedProperty } from '@/features/properties/selection';
import type { Id, Uuid } from '@/lib/ids';
import { trimOrEmpty } from '@/lib/text';
import { createOnce, searching } from '@/state/createOnce';
import { latestAnswer } from '@/state/doubt';
import { goneIsDone, goneText } from '@/state/gone';
import { homeIdIn } from '@/state/places';
import { answerIn } from '@/state/shared';
import type { Visit } from '@/state/visit';
import { dispatch, getState } from '@/store';
import { serviceProviderName } from './names';
import { type ProviderTexts, type ProviderValues, providerFields, valuesOf, withChanges } from './rules';

/** The save queue of a provider: its changes and its deletion run one after the other. */
export const lineOfProvider = ({ id }: { id: Id }) => `provider-${id}`;

/**
 * Creates a single provider, even if the user has to retry after a lost answer. If the home was deleted in the meantime,
 * `takeNext` switches the form to another home, and returns a sentence about that for the error message.
 */
export async function createProvider(
  home: NamedProperty,
  typed: Partial<ProviderTexts>,
  visit: Visit,
  takeNext: () => string,
): Promise<void> {
  const provider = withChanges({}, typed);
  let before: Id[] = [];
  const creation = createOnce<{ id: Id } & ProviderValues, ProviderValues>({
    // A provider cannot move to another home.
    subject: `provider of ${home.id}`,
    visit,
    values: provider,
    findEqual: async sought => {
      const { property } = await runQuery(
        'query/service-providers',
        { selectedPropertyId: home.id },
        searching,
      );
      const listed = property?.serviceProviders ?? [];
      before = listed.map(({ id }) => id);
      return listed.filter(one => isSame(one, sought));
    },
    create: async () => {
      const answer = await runMutation('mutation/service-provider-create', {
        ...provider,
        propertyId: home.id,
      });
      // The answer is the whole list, which may also hold a provider that another member has just added.
      const listed = answer.serviceProvider_create?.property?.serviceProviders ?? [];
      const added = listed.filter(({ id }) => !before.includes(id));
      const made = added.find(one => isSame(one, provider)) ?? added[0];
      if (!made) throw new RequestFailure('refused', 'The answer holds no new provider.');
      return made;
    },
    update: async (made, changes) => {
      await runMutation('mutation/service-provider-update', { ...valuesOf(made), ...changes, id: made.id });
      return made;
    },
  });
  const { id } = await explainLossOfTarget(placeOfHome(home), home, creation, visit, takeNext);
  dispatch(['service-provider-created', { home: home.uuid, id }]);
}

const isSame = (one: ProviderValues, other: ProviderValues) =>
  providerFields.every(field => trimOrEmpty(one[field]) === trimOrEmpty(other[field]));

/** The provider as the backend has it now, for a save that lays changes over it. Fails if the provider was deleted. */
async function latestProvider(home: Uuid, shown: ServiceProvider): Promise<ServiceProvider> {
  const key = ['service-providers', home] as const;
  const listed = (await latestAnswer(key))?.property?.serviceProviders;
  const provider = listed?.find(({ id }) => id === shown.id);
  // An answer with errors may lack providers that still exist.
  const isDeleted = listed && !provider && !answerIn(getState(), key)?.error;
  if (isDeleted) {
    // The reloaded list reports the loss, too. Failing at once lets the two messages merge before the user closes one.
    const reason = goneText(serviceProviderName(shown));
    throw new RequestFailure('refused', reason, { reason });
  }
  return provider ?? shown;
}

/** Lays the changes over the backend's record, which another member may have corrected since the form opened. */
export async function updateProvider(
  home: NamedProperty,
  shown: ServiceProvider,
  changes: Partial<ProviderTexts>,
): Promise<void> {
  const provider = await latestProvider(home.uuid, shown);
  const data = { ...withChanges(provider, changes), id: provider.id };
  const subject = {
    name: serviceProviderName(shown),
    isGone: () => isProviderGone(home.uuid, shown.id),
    forget: () => dispatch(['service-provider-deleted', { home: home.uuid, id: shown.id }]),
  };
  await explainLoss(subject, home, runMutation('mutation/service-provider-update', data));
  dispatch(['handle-service-provider-edit-success', { home: home.uuid, data }]);
}

/** Rejects if the backend does not answer in full. */
export async function isProviderGone(home: Uuid, id: Id): Promise<boolean> {
  const selectedPropertyId = homeIdIn(getState(), home);
  if (!selectedPropertyId) return false;
  const { property } = await runQuery('query/service-providers', { selectedPropertyId }, searching);
  return !property?.serviceProviders?.some(provider => provider.id === id);
}

export async function deleteProvider(home: Uuid, id: Id): Promise<void> {
  await goneIsDone(runMutation('mutation/service-provider-delete', { id }), () => isProviderGone(home, id));
  dispatch(['service-provider-deleted', { home, id }]);
}
