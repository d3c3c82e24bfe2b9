import { accountRoutes } from '@/features/account/routes';
import { addingRoutes } from '@/features/adding/routes';
import { captureRoutes } from '@/features/capture/routes';
import { fileRoutes } from '@/features/files/routes';
import { groupRoutes } from '@/features/groups/routes';
import { helpRoutes } from '@/features/help/routes';
import { homeRoutes } from '@/features/home/routes';
import { itemDetailRoutes } from '@/features/itemDetail/routes';
import { onboardingRoutes } from '@/features/onboarding/routes';
import { professionalRoutes } from '@/features/professionals/routes';
import { propertiesRoutes } from '@/features/properties/routes';
import { providerRoutes } from '@/features/providers/routes';
import { purchaseRoutes } from '@/features/purchase/routes';
import { searchRoutes } from '@/features/search/routes';
import { sharingRoutes } from '@/features/sharing/routes';
import { signInRoutes } from '@/features/signIn/routes';
import { sponsorRoutes } from '@/features/sponsor/routes';
import { supportRoutes } from '@/features/support/routes';
import { taskRoutes } from '@/features/tasks/routes';
import { updatesRoutes } from '@/features/updates/routes';
import { webRoutes } from '@/features/web/routes';
import type { Routes } from '@/routes';

/**
 * The screens of the app. A feature exports its own from its `routes.tsx` (see `Routes`) and gets one line
 * here. `src/routes/params.ts` declares the names and parameters, and `trees.ts` lists the screens that can
 * be opened before the user has signed in.
 */
export const routes: Required<Routes> = {
  ...accountRoutes,
  ...professionalRoutes,
  ...supportRoutes,
  ...addingRoutes,
  ...captureRoutes,
  ...fileRoutes,
  ...homeRoutes,
  ...propertiesRoutes,
  ...sharingRoutes,
  ...sponsorRoutes,
  ...groupRoutes,
  ...taskRoutes,
  ...itemDetailRoutes,
  ...helpRoutes,
  ...purchaseRoutes,
  ...providerRoutes,
  ...searchRoutes,
  ...updatesRoutes,
  ...webRoutes,
  ...onboardingRoutes,
  ...signInRoutes,
};
