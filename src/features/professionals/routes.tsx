import type { Routes } from '@/routes';
import { ProfileFormScreen } from './ProfileFormScreen';
import { ProfilePreviewScreen } from './ProfilePreviewScreen';
import { ProfileSavedScreen } from './ProfileSavedScreen';
import { ProLandingScreen } from './ProLandingScreen';

const header = 'PROFESSIONAL PROFILE';

export const professionalRoutes = {
  'pro-portal-landing': { screen: () => ProLandingScreen, header: 'ABODELY PRO' },
  'pro-portal-form': { screen: () => ProfileFormScreen, header },
  'pro-portal-post-registration': { screen: () => ProfilePreviewScreen, header },
  'pro-portal-registration-success': { screen: () => ProfileSavedScreen, header },
} satisfies Routes;
