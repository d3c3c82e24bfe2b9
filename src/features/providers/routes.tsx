/*
 * Maps the provider routes to their screens; entering the list also logs a screen view.
 */
import { logScreenView } from '@/device/analytics';
import type { Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { ProviderEditScreen } from './ProviderEditScreen';
import { ProviderScreen } from './ProviderScreen';
import { ProvidersScreen } from './ProvidersScreen';

export const providerRoutes = {
  'service-providers': { screen: () => ProvidersScreen, onEnter: () => logScreenView('Service Providers') },
  'service-provider': { screen: () => ProviderScreen },
  'service-provider-edit': {
    screen: () => ProviderEditScreen,
    header: {
      // One form serves both cases. The installer picker, for example, passes only `home`, so the
      // title says ADD.
      title: ({ provider }) => (provider ? 'EDIT SERVICE PROVIDER' : 'ADD SERVICE PROVIDER'),
      left: <CloseButton />,
    },
  },
} satisfies Routes;
