import { buildLink } from '@/config';
import { PageScreen } from './WebScreen';

export const ContactScreen = () => <PageScreen uri={buildLink('contact') ?? ''} screenTitle="CONTACT US" />;
