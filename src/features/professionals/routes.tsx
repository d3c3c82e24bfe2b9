/*
 * Maps the route names of the professional screens to their components and headers.
 */
import type { Routes } from '@/routes';
import { ProLandingScreen } from './ProLandingScreen';
import { ProProfileFormScreen } from './ProProfileFormScreen';
import { ProProfilePreviewScreen } from './ProProfilePreviewScreen';
import { ProProfileSavedScreen } from './ProProfileSavedScreen';

const header = 'PROFESSIONAL PROFILE';

/**
 * Each `screen` is a function, so its component is looked up only when called. `satisfies` checks
 * the entries against Routes but keeps the exact route names in the type.
 */
export const professionalRoutes = {
  'pro-portal-landing': { screen: () => ProLandingScreen, header: 'ABODELY PRO' },
  'pro-portal-form': { screen: () => ProProfileFormScreen, header },
  'pro-portal-post-registration': { screen: () => ProProfilePreviewScreen, header, byAddress: false },
  'pro-portal-registration-success': { screen: () => ProProfileSavedScreen, header, byAddress: false },
} satisfies Routes;
