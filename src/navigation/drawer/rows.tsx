/** The entries of the drawer, each a row. */
import { buildAppName, buildLink, offers, rendoSupportEmail } from '@/config';
import { openUrl } from '@/device/outsideApps';
import { shareApp } from '@/device/sharing';
import { contactSupport, signInWithAccount } from '@/features/support/contactSupport';
import { useToday } from '@/features/tasks/useToday';
import { navigateToRoute, openScreens, type RouteParams, resetToDrawer, useDrawer } from '@/routes';
import { dispatch, useSub } from '@/store';
import { Picture } from '@/ui';
import { DrawerRow, type DrawerRowProps } from './DrawerRow';
import { useInventoryExport } from './useInventoryExport';

type MainEntry =
  'service-providers' | 'tasks' | 'updates' | 'files' | 'support' | 'contact-us' | 'account' | 'sponsor';

interface PlaceProps<N extends MainEntry> extends Omit<DrawerRowProps, 'onPress' | 'arrow'> {
  route: N;
  params?: RouteParams[N];
}

/** One of the main places of the app: the drawer makes way for it. */
function Place<N extends MainEntry>({ route, params, ...row }: PlaceProps<N>) {
  const drawer = useDrawer();
  return (
    <DrawerRow
      {...row}
      arrow
      onPress={() => {
        navigateToRoute<MainEntry>(route, params);
        drawer.close();
      }}
    />
  );
}

export function Home() {
  const drawer = useDrawer();
  return (
    <DrawerRow
      label="Home"
      accessibilityLabel="drawer-navigator-logout"
      onPress={() => {
        if (openScreens()?.index === 0) drawer.close();
        else resetToDrawer();
      }}
    />
  );
}

export function ServiceProviders() {
  const providers = useSub('service-providers', useSub('shown-property')?.uuid) ?? [];
  const count = providers.filter(({ email }) => email !== rendoSupportEmail).length;
  return <Place label="Service Providers" route="service-providers" count={count} />;
}

export function Tasks() {
  const today = useToday();
  const due = useSub('tasks-timeline-by-type', 'due', today).length;
  const next = useSub('tasks-timeline-by-type', 'next', today).length;
  return <Place label="Tasks" route="tasks" count={due + next} />;
}

export const Updates = () => <Place label="Updates" route="updates" count={useSub('notifications-count')} />;
export const Search = () => (
  <Place label="Search" route="files" accessibilityLabel="hamburger-menu-files-btn" />
);
export const Help = () => (
  <Place label="Help" route="support" accessibilityLabel="hamburger-menu-help-btn" divider />
);
export const ContactPage = () => <Place label="Contact Us" route="contact-us" />;
export const Account = () => (
  <Place label="Account" route="account" accessibilityLabel="hamburger-menu-account-btn" />
);
export const AccountOfOnesOwn = () => (useSub('me')?.anonymous ? null : <Account />);

export const ProfessionalProfile = () =>
  useSub('pro-profile').proReferralLinkPath && offers.proPortal ? (
    <Place
      label="Professional Profile "
      route="sponsor"
      params={{ own: true }}
      accessibilityLabel="hamburger-menu-help-professional-profile"
      sign={<Picture name="pro-portal-flag" size={20} />}
    />
  ) : null;

export function MyOrders() {
  const link = useSub('my-orders-link');
  return link ? <DrawerRow label="My Orders" onPress={() => openUrl(link)} /> : null;
}

export const ContactSupport = () => (
  <DrawerRow label="Contact Us" accessibilityLabel="drawer-navigator-contact-us" onPress={contactSupport} />
);

export const MultipleImageUpload = () => (
  <DrawerRow
    label="Multiple Image Upload"
    accessibilityLabel="drawer-batch-uploader"
    arrow
    onPress={() => navigateToRoute('batch-uploader')}
  />
);

export const ExportInventory = () => (
  <DrawerRow
    label="Export My Inventory"
    accessibilityLabel="export-my-inventory"
    onPress={useInventoryExport()}
  />
);

export const SignOut = () => (
  <DrawerRow
    label="Sign Out"
    accessibilityLabel="drawer-navigator-logout"
    onPress={() => dispatch(['toggle', 'showLogoutPrompt', true])}
  />
);
export const LogInOrOut = () =>
  useSub('anonymous?') ? (
    <DrawerRow label="Log In" accessibilityLabel="drawer-navigator-logout" onPress={signInWithAccount} />
  ) : (
    <SignOut />
  );

export const ShareApp = () => (
  <DrawerRow
    label={`Share ${buildAppName}`}
    accessibilityLabel="drawer-share-native-link"
    divider
    onPress={shareApp}
  />
);
export const SocialMedia = () => (
  <DrawerRow
    label="Find Us on Social Media"
    accessibilityLabel="drawer-like-on-facebook"
    arrow
    onPress={() => navigateToRoute('social-media')}
  />
);

const openPage = (page: 'privacy' | 'terms-of-use') => () => openUrl(buildLink(page) ?? '');
export const PrivacyPolicy = () => (
  <DrawerRow
    label="Privacy Policy"
    accessibilityLabel="drawer-privacy-policy"
    divider
    arrow
    onPress={openPage('privacy')}
  />
);
export const TermsOfUse = () => (
  <DrawerRow
    label="Terms Of Use"
    accessibilityLabel="drawer-terms-of-use"
    arrow
    onPress={openPage('terms-of-use')}
  />
);
