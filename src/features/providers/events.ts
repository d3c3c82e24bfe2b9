import type { ServiceProvider } from '@/backend';
import { answerIn } from '@/state/generic';
import type { StorePart } from '@/store';

declare module '@/store' {
  interface Events {
    /** What was saved of a provider. A new one has no id until the list is loaded again. */
    'handle-service-provider-edit-success': [{ data: Partial<ServiceProvider> }];
  }
  interface Subs {
    /** Those of the selected home. */
    'service-providers': () => ServiceProvider[] | null | undefined;
  }
}

export const providerEvents = {
  'handle-service-provider-edit-success': ({ db }, { data }) => {
    const providers = answerIn(db, 'service-providers')?.data?.property?.serviceProviders;
    const known = data.id && providers?.find(({ id }) => id === data.id);
    if (known) Object.assign(known, data);
    else providers?.unshift(data as ServiceProvider);
  },
} satisfies StorePart['events'];

export const providerSubs = {
  'service-providers': state => answerIn(state, 'service-providers')?.data?.property?.serviceProviders,
} satisfies StorePart['subs'];
