import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { ProviderEditScreen } from './ProviderEditScreen';

export const providerRoutes = {
  'service-provider-edit': {
    screen: () => ProviderEditScreen,
    header: {
      title: ({ provider }) => (provider ? 'EDIT SERVICE PROVIDER' : 'ADD SERVICE PROVIDER'),
      left: <CloseButton />,
    },
  },
} satisfies Routes;
