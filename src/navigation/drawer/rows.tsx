/** The rows of the drawer. `DrawerMenu.tsx` decides which of them show, and in which order. */

import { buildAppName, editionLink, offers, rendoSupportEmail } from '@/config';
import { openUrl } from '@/device/outsideApps';
import { shareApp } from '@/device/sharing';
import { contactSupport, openSignInScreen } from '@/features/support/contactSupport';
import { useToday } from '@/features/tasks/useToday';
import { getOpenScreens, navigateToRoute, type RouteParams, resetToHome, useDrawer } from '@/routes';
import { setFlag } from '@/state/shared';
import { useSub } from '@/store';
import { Picture } from '@/ui';
import { DrawerRow, type DrawerRowProps } from './DrawerRow';
import { useInventoryExport } from './useInventoryExport';

/**
 * The routes that `DestinationRow` accepts. Rows for other routes, such as `batch-uploader`, call
 * `navigateToRoute` themselves and leave the drawer open, so it is still there after Back.
 */
type MainEntry =
  'service-providers' | 'tasks' | 'updates' | 'files' | 'support' | 'contact-us' | 'account' | 'sponsor';

/**
 * `N` ties `params` to the parameters of the chosen `route`. `onPress` and `arrow` are left out
 * because `DestinationRow` sets both itself.
 */
interface DestinationRowProps<N extends MainEntry> extends Omit<DrawerRowProps, 'onPress' | 'arrow'> {
  route: N;
  params?: RouteParams[N];
}

/** Opens one of the app's main screens and closes the drawer. */
function DestinationRow<N extends MainEntry>({ route, params, ...row }: DestinationRowProps<N>) {
  const drawer = useDrawer();
  return (
    <DrawerRow
      {...row}
      arrow
      onPress={() => {
        navigateToRoute<MainEntry>(route, params);
        // An open drawer would stay open below the new screen, and Back would lead to it.
        // `navigateToRoute` does not close it, so this has to happen here.
        drawer.close();
      }}
    />
  );
}

export function HomeDrawerRow() {
  const drawer = useDrawer();
  return (
    <DrawerRow
      label="Home"
      accessibilityLabel="drawer-navigator-logout"
      onPress={() => {
        // Index 0 means that no screen lies over the first one, so closing the drawer is enough
        // and the screen keeps its state. At index 2, for example, `resetToHome` closes all
        // screens and opens the start screen anew.
        if (getOpenScreens()?.index === 0) drawer.close();
        else resetToHome();
      }}
    />
  );
}

/**
 * Counts the providers of the shown property, leaving out the entry with the support address. With
 * four providers, one of them support, the row shows 3. Until the list is there, the count is 0.
 */
export function ServiceProvidersDrawerRow() {
  const providers = useSub('service-providers', useSub('shown-property')?.uuid) ?? [];
  const count = providers.filter(({ email }) => email !== rendoSupportEmail).length;
  return <DestinationRow label="Service Providers" route="service-providers" count={count} />;
}

/**
 * Adds up two groups of tasks, both measured against the same `today`: 2 due and 3 next give 5.
 */
export function TasksDrawerRow() {
  const today = useToday();
  const due = useSub('tasks-timeline-by-type', 'due', today).length;
  const next = useSub('tasks-timeline-by-type', 'next', today).length;
  return <DestinationRow label="Tasks" route="tasks" count={due + next} />;
}

export const UpdatesDrawerRow = () => (
  <DestinationRow label="Updates" route="updates" count={useSub('notifications-count')} />
);
export const SearchDrawerRow = () => (
  <DestinationRow label="Search" route="files" accessibilityLabel="hamburger-menu-files-btn" />
);
export const HelpDrawerRow = () => (
  <DestinationRow label="Help" route="support" accessibilityLabel="hamburger-menu-help-btn" divider />
);
export const ContactPageDrawerRow = () => <DestinationRow label="Contact Us" route="contact-us" />;
export const AccountDrawerRow = () => (
  <DestinationRow label="Account" route="account" accessibilityLabel="hamburger-menu-account-btn" />
);
/**
 * Hides the row only if `me` is known to be anonymous. While `me` is undefined, the row shows.
 */
export const AccountDrawerRowUnlessAnonymous = () => (useSub('me')?.anonymous ? null : <AccountDrawerRow />);

/**
 * Needs the same referral path whose absence lets `ProInvitation` show, so the two never appear
 * together. The subscription stands before `&&` so that the hook runs on each render. `own: true`
 * also counts when `navigateToRoute` looks for an open screen: a `sponsor` screen with other
 * parameters is not taken for this one.
 */
export const ProfessionalProfileDrawerRow = () =>
  useSub('pro-profile').proReferralLinkPath && offers.proPortal ? (
    <DestinationRow
      label="Professional Profile "
      route="sponsor"
      params={{ own: true }}
      accessibilityLabel="hamburger-menu-help-professional-profile"
      icon={<Picture name="pro-portal-flag" size={20} />}
    />
  ) : null;

export function MyOrdersDrawerRow() {
  const link = useSub('my-orders-link');
  return link ? <DrawerRow label="My Orders" onPress={() => openUrl(link)} /> : null;
}

export const ContactSupportDrawerRow = () => (
  <DrawerRow label="Contact Us" accessibilityLabel="drawer-navigator-contact-us" onPress={contactSupport} />
);

export const BatchUploadDrawerRow = () => (
  <DrawerRow
    label="Multiple Image Upload"
    accessibilityLabel="drawer-batch-uploader"
    arrow
    onPress={() => navigateToRoute('batch-uploader')}
  />
);

/**
 * `useInventoryExport` is a hook, so it is called while rendering. The function it returns runs on
 * a tap.
 */
export const ExportInventoryDrawerRow = () => (
  <DrawerRow
    label="Export My Inventory"
    accessibilityLabel="export-my-inventory"
    onPress={useInventoryExport()}
  />
);

/**
 * A tap only raises the flag for the prompt. Nothing is signed out here.
 */
export const SignOutDrawerRow = () => (
  <DrawerRow
    label="Sign Out"
    accessibilityLabel="drawer-navigator-logout"
    onPress={() => setFlag('showLogoutPrompt', true)}
  />
);
export const LogInOrOutDrawerRow = () =>
  useSub('anonymous?') ? (
    <DrawerRow label="Log In" accessibilityLabel="drawer-navigator-logout" onPress={openSignInScreen} />
  ) : (
    <SignOutDrawerRow />
  );

export const ShareAppDrawerRow = () => (
  <DrawerRow
    label={`Share ${buildAppName}`}
    accessibilityLabel="drawer-share-native-link"
    divider
    onPress={shareApp}
  />
);
export const SocialMediaDrawerRow = () => (
  <DrawerRow
    label="Find Us on Social Media"
    accessibilityLabel="drawer-like-on-facebook"
    arrow
    onPress={() => navigateToRoute('social-media')}
  />
);

/**
 * Takes the page first and returns the handler, so the link is looked up at the tap and not while
 * rendering.
 */
const openPage = (page: 'privacy' | 'terms-of-use') => () => openUrl(editionLink(page) ?? '');
export const PrivacyPolicyDrawerRow = () => (
  <DrawerRow
    label="Privacy Policy"
    accessibilityLabel="drawer-privacy-policy"
    divider
    arrow
    onPress={openPage('privacy')}
  />
);
export const TermsOfUseDrawerRow = () => (
  <DrawerRow
    label="Terms Of Use"
    accessibilityLabel="drawer-terms-of-use"
    arrow
    onPress={openPage('terms-of-use')}
  />
);
