import { offers, supportEmail } from '@/config';
import { composeEmail } from '@/device/outsideApps';
import { navigateToRoute } from '@/routes';
import { dispatch, readSub } from '@/store';

/** Opens the sign-in screen for users who use the app without an account. */
export const openSignInScreen = () => navigateToRoute('signin', { anonymous: true });

/**
 * The support chat identifies users by their account. Users without an account are asked to sign in first.
 */
export const chatOrSignIn = (chat: () => void) => (readSub('anonymous?') ? openSignInScreen() : chat());

export const openSupportChat = () => chatOrSignIn(() => dispatch(['intercom', 'display-messenger']));

/**
 * Opens the support chat. In editions without a chat, starts an e-mail with the greeting and the user's
 * address.
 */
function reachSupport(subject: string, greeting: string): void {
  if (offers.supportChat) openSupportChat();
  else composeEmail({ emails: [supportEmail], subject, body: `${greeting} ${readSub('user')?.email ?? ''}` });
}

export const contactSupport = () => reachSupport('Re: Abodely', 'Hello from');

export const contactSupportFromHelpMenu = () =>
  reachSupport('General Support Request', 'Hello, this is a general support request from');
