import { buildLink } from '@/config';
import type { Routes } from '@/routes';
import { SocialMediaScreen } from './SocialMediaScreen';
import { PageScreen, WebScreen } from './WebScreen';

const ContactScreen = () => <PageScreen uri={buildLink('contact') ?? ''} screenTitle="CONTACT US" />;

export const webRoutes: Routes = {
  web: { screen: () => WebScreen },
  'asset-webview': { screen: () => WebScreen },
  'support-web': { screen: () => WebScreen },
  'contact-us': { screen: () => ContactScreen },
  'social-media': { screen: () => SocialMediaScreen, header: 'FOLLOW US ON SOCIAL MEDIA' },
};
