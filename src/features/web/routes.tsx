import type { Routes } from '@/routes';
import { ContactUsScreen } from './ContactUsScreen';
import { SocialMediaScreen } from './SocialMediaScreen';
import { WebScreen } from './WebScreen';

/** `byAddress: false`, as otherwise a link to the app could show any web page as if it were ours. */
const page = { screen: () => WebScreen, byAddress: false } as const;

export const webRoutes = {
  web: page,
  'asset-webview': page,
  'support-web': page,
  'contact-us': { screen: () => ContactUsScreen },
  'social-media': { screen: () => SocialMediaScreen, header: 'FOLLOW US ON SOCIAL MEDIA' },
} satisfies Routes;
