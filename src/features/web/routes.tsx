import type { Routes } from '@/routes';
import { ContactScreen } from './ContactScreen';
import { SocialMediaScreen } from './SocialMediaScreen';
import { WebScreen } from './WebScreen';

export const webRoutes = {
  web: { screen: () => WebScreen },
  'asset-webview': { screen: () => WebScreen },
  'support-web': { screen: () => WebScreen },
  'contact-us': { screen: () => ContactScreen },
  'social-media': { screen: () => SocialMediaScreen, header: 'FOLLOW US ON SOCIAL MEDIA' },
} satisfies Routes;
