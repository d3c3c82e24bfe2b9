/*
 * Makes the contact card reachable as `sponsor`, under a fixed header.
 */
import type { Routes } from '@/routes';
import { SponsorScreen } from './SponsorScreen';

export const sponsorRoutes = {
  sponsor: { screen: () => SponsorScreen, header: 'CONTACT INFORMATION' },
} satisfies Routes;
