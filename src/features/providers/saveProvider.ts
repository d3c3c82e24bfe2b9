/** Each of these fails with a `RequestFailure`. */
import { RequestFailure, runMutation, runQuery } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { trimOrEmpty } from '@/lib/text';
import { createOnce, doubtAbout } from '@/state/createOnce';
import { unlessGone } from '@/state/unlessGone';
import { dispatch } from '@/store';
import type { ProviderValues } from './rules';

const nameOf = ({ firstName, lastName, companyName }: ProviderValues) =>
  JSON.stringify([firstName, lastName, companyName].map(trimOrEmpty));

/** Once, however often the person has to try. */
export async function createProvider(home: { id: Id; uuid: Uuid }, values: ProviderValues): Promise<void> {
  const name = nameOf(values);
  let before: Id[] = [];
  const { id } = await createOnce<{ id: Id }>({
    doubt: doubtAbout('provider', home.uuid, values),
    findEqual: async () => {
      const { property } = await runQuery('query/service-providers', { selectedPropertyId: home.uuid });
      const listed = property?.serviceProviders ?? [];
      before = listed.map(provider => provider.id);
      return listed.filter(provider => nameOf(provider) === name);
    },
    create: async () => {
      const answer = await runMutation('mutation/service-provider-create', {
        ...values,
        propertyId: home.id,
      });
      // The answer is the whole list, to which somebody else may have added just now.
      const listed = answer.serviceProvider_create?.property?.serviceProviders ?? [];
      const added = listed.filter(provider => !before.includes(provider.id));
      const made = added.find(provider => nameOf(provider) === name) ?? added[0];
      if (!made) throw new RequestFailure('refused', 'The answer holds no new provider.');
      return made;
    },
  });
  dispatch(['service-provider-created', { home: home.uuid, id }]);
}

export async function updateProvider(home: Uuid, id: Id, values: ProviderValues): Promise<void> {
  const data = { ...values, id };
  await runMutation('mutation/service-provider-update', data);
  dispatch(['handle-service-provider-edit-success', { home, data }]);
}

export async function deleteProvider(home: Uuid, id: Id): Promise<void> {
  await unlessGone(runMutation('mutation/service-provider-delete', { id }));
  dispatch(['service-provider-deleted', { home, id }]);
}
