/** Each of these fails with a `RequestFailure`. */
import { RequestFailure, runMutation, runQuery, type ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { trimOrEmpty } from '@/lib/text';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import { certain } from '@/state/doubt';
import { homeIdIn } from '@/state/places';
import { unlessGone } from '@/state/unlessGone';
import { dispatch, getState } from '@/store';
import { type ProviderTexts, type ProviderValues, withChanges } from './rules';

const nameOf = ({ firstName, lastName, companyName }: ProviderValues) =>
  JSON.stringify([firstName, lastName, companyName].map(trimOrEmpty));

/** Once, however often the person has to try. */
export async function createProvider(
  home: { id: Id; uuid: Uuid },
  provider: ProviderValues,
  visit: Visit,
): Promise<void> {
  const values = { ...provider, propertyId: home.id };
  let before: Id[] = [];
  const { id } = await createOnce<{ id: Id } & ProviderValues, typeof values>({
    tries: triesOf(visit, 'provider', values, nameOf(values)),
    values,
    findAll: async () => {
      const { property } = await runQuery('query/service-providers', { selectedPropertyId: home.id });
      const listed = property?.serviceProviders ?? [];
      before = listed.map(({ id }) => id);
      return listed;
    },
    isLike: (listed, tried) => nameOf(listed) === nameOf(tried),
    create: async () => {
      const answer = await runMutation('mutation/service-provider-create', values);
      // The answer is the whole list, to which somebody else may have added just now.
      const listed = answer.serviceProvider_create?.property?.serviceProviders ?? [];
      const added = listed.filter(({ id }) => !before.includes(id));
      const made = added.find(one => nameOf(one) === nameOf(values)) ?? added[0];
      if (!made) throw new RequestFailure('refused', 'The answer holds no new provider.');
      return made;
    },
    update: async made => {
      await runMutation('mutation/service-provider-update', { ...provider, id: made.id });
      return made;
    },
  });
  dispatch(['service-provider-created', { home: home.uuid, id }]);
}

export async function updateProvider(home: Uuid, shown: ServiceProvider, changes: ProviderTexts) {
  const listed = (await certain(['service-providers', home]))?.property?.serviceProviders;
  const provider = listed?.find(({ id }) => id === shown.id) ?? shown;
  const data = { ...withChanges(provider, changes), id: provider.id };
  await runMutation('mutation/service-provider-update', data);
  dispatch(['handle-service-provider-edit-success', { home, data }]);
}

export async function deleteProvider(home: Uuid, id: Id): Promise<void> {
  await unlessGone(runMutation('mutation/service-provider-delete', { id }), async () => {
    const selectedPropertyId = homeIdIn(getState(), home);
    if (!selectedPropertyId) return false;
    const options = { isQuiet: true, isWhole: true };
    const { property } = await runQuery('query/service-providers', { selectedPropertyId }, options);
    return !property?.serviceProviders?.some(provider => provider.id === id);
  });
  dispatch(['service-provider-deleted', { home, id }]);
}
