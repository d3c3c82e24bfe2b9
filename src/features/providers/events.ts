import type { ServiceProvider } from '@/backend';
import { answerIn } from '@/state/generic';
import type { Handlers, SubHandlers } from '@/store';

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

export const providerEvents: Handlers<'handle-service-provider-edit-success'> = {
  'handle-service-provider-edit-success': ({ db }, { data }) => {
    const providers = answerIn(db, 'service-providers')?.data?.property?.serviceProviders;
    const known = data.id && providers?.find(({ id }) => id === data.id);
    if (known) Object.assign(known, data);
    else providers?.unshift(data as ServiceProvider);
  },
};

export const providerSubs: SubHandlers<'service-providers'> = {
  'service-providers': state => answerIn(state, 'service-providers')?.data?.property?.serviceProviders,
};
