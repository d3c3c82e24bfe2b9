/** Creates, changes and deletes providers. A failed save rejects with a `RequestFailure`. */
import { RequestFailure, runMutation, runQuery, type ServiceProvider } from '@/backend';
import { explainIfDeleted, explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome } from '@/features/properties/names';
import type { NamedProperty } from '@/features/properties/selection';
import type { Id, Uuid } from '@/lib/ids';
import { trimOrEmpty } from '@/lib/text';
import { createOnce, lookupOptions } from '@/state/createOnce';
import { deletedMessage, ignoreNotFound } from '@/state/deletions';
import { fetchLatestAnswer } from '@/state/invalidation';
import { idOfHomeIn } from '@/state/places';
import { answerIn } from '@/state/shared';
import type { Visit } from '@/state/visit';
import { dispatch, getState } from '@/store';
import { serviceProviderName } from './names';
import {
  type ProviderTexts,
  type ProviderValues,
  pickProviderFields,
  providerFields,
  providerInput,
} from './rules';

/** The save queue of a provider: its changes and its deletion run one after the other. */
export const saveQueueOfProvider = ({ id }: { id: Id }) => `provider-${id}`;

/**
 * Creates a provider, but only once, even if the user retries after a lost answer. If the home was deleted,
 * `onHomeDeleted` is called: it switches the form to another home, and returns a sentence about this for the
 * error message.
 */
export async function createProvider(
  home: NamedProperty,
  typed: Partial<ProviderTexts>,
  visit: Visit,
  onHomeDeleted: () => string,
): Promise<void> {
  const provider = providerInput({}, typed);
  let idsBefore: Id[] = [];
  const creation = createOnce<{ id: Id } & ProviderValues, ProviderValues>({
    // The subject names the home. If the user retries in another home, a new provider must be created, as an
    // existing one cannot be moved.
    subject: `provider of ${home.id}`,
    visit,
    values: provider,
    findEqual: async sentValues => {
      const { property } = await runQuery(
        'query/service-providers',
        { selectedPropertyId: home.id },
        lookupOptions,
      );
      const listed = property?.serviceProviders ?? [];
      idsBefore = listed.map(({ id }) => id);
      return listed.filter(one => isSame(one, sentValues));
    },
    create: async () => {
      const answer = await runMutation('mutation/service-provider-create', {
        ...provider,
        propertyId: home.id,
      });
      // The answer is the whole list, which may also hold a provider that another member has just added.
      const listed = answer.serviceProvider_create?.property?.serviceProviders ?? [];
      const added = listed.filter(({ id }) => !idsBefore.includes(id));
      const made = added.find(one => isSame(one, provider)) ?? added[0];
      if (!made) throw new RequestFailure('refused', 'The answer holds no new provider.');
      return made;
    },
    update: async (made, changes) => {
      await runMutation('mutation/service-provider-update', {
        ...pickProviderFields(made),
        ...changes,
        id: made.id,
      });
      return made;
    },
  });
  const { id } = await explainIfTargetDeleted(placeOfHome(home), home, creation, visit, onHomeDeleted);
  dispatch(['service-provider-created', { home: home.uuid, id }]);
}

const isSame = (one: ProviderValues, other: ProviderValues) =>
  providerFields.every(field => trimOrEmpty(one[field]) === trimOrEmpty(other[field]));

/**
 * Fetches the provider as the backend has it now, so that a save can merge its changes into the latest
 * values. Rejects if the provider was deleted.
 */
async function fetchLatestProvider(home: Uuid, shown: ServiceProvider): Promise<ServiceProvider> {
  const key = ['service-providers', home] as const;
  const listed = (await fetchLatestAnswer(key))?.property?.serviceProviders;
  const provider = listed?.find(({ id }) => id === shown.id);
  // An answer with errors may lack providers that still exist.
  const isDeleted = listed && !provider && !answerIn(getState(), key)?.error;
  if (isDeleted) {
    // Don't send the save, as the backend would refuse it. Use the words of `deletedMessage`: the reload may
    // have opened a dialog with the same text, and the app does not show the same text twice.
    const reason = deletedMessage(serviceProviderName(shown));
    throw new RequestFailure('refused', reason, { reason });
  }
  return provider ?? shown;
}

/**
 * Merges the changes into the backend's record, which another member may have corrected since the form
 * opened.
 */
export async function updateProvider(
  home: NamedProperty,
  shown: ServiceProvider,
  changes: Partial<ProviderTexts>,
): Promise<void> {
  const provider = await fetchLatestProvider(home.uuid, shown);
  const data = { ...providerInput(provider, changes), id: provider.id };
  const subject = {
    name: serviceProviderName(shown),
    isDeleted: () => isProviderDeleted(home.uuid, shown.id),
    onDeleted: () => dispatch(['service-provider-deleted', { home: home.uuid, id: shown.id }]),
  };
  await explainIfDeleted(subject, home, runMutation('mutation/service-provider-update', data));
  dispatch(['handle-service-provider-edit-success', { home: home.uuid, data }]);
}

/** Rejects if the request fails, or if the answer is incomplete: the provider may be in the missing part. */
export async function isProviderDeleted(home: Uuid, id: Id): Promise<boolean> {
  const selectedPropertyId = idOfHomeIn(getState(), home);
  if (!selectedPropertyId) return false;
  const { property } = await runQuery('query/service-providers', { selectedPropertyId }, lookupOptions);
  return !property?.serviceProviders?.some(provider => provider.id === id);
}

export async function deleteProvider(home: Uuid, id: Id): Promise<void> {
  await ignoreNotFound(runMutation('mutation/service-provider-delete', { id }), () =>
    isProviderDeleted(home, id),
  );
  dispatch(['service-provider-deleted', { home, id }]);
}
