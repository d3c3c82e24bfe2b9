/*
 * Shows the edition's contact link as a titled in-app web page.
 */
import { editionLink } from '@/config';
import { WebPageScreen } from './WebScreen';

export const ContactUsScreen = () => (
  <WebPageScreen uri={editionLink('contact') ?? ''} screenTitle="CONTACT US" />
);
