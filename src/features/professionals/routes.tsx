import type { Routes } from '@/routes';
import { ProfileFormScreen } from './ProfileFormScreen';
import { ProfilePreviewScreen } from './ProfilePreviewScreen';
import { ProfileSavedScreen } from './ProfileSavedScreen';
import { ProLandingScreen } from './ProLandingScreen';

const header = 'PROFESSIONAL PROFILE';

export const professionalRoutes = {
  'pro-portal-landing': { screen: () => ProLandingScreen, header: 'ABODELY PRO' },
  'pro-portal-form': { screen: () => ProfileFormScreen, header },
  'pro-portal-post-registration': { screen: () => ProfilePreviewScreen, header, byAddress: false },
  'pro-portal-registration-success': { screen: () => ProfileSavedScreen, header, byAddress: false },
} satisfies Routes;
