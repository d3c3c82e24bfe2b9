import { offers, supportEmail } from '@/config';
import { composeEmail } from '@/device/outsideApps';
import { navigateToRoute } from '@/routes';
import { dispatch, readSub } from '@/store';

/** For people who are in without an account. */
export const openSignInScreen = () => navigateToRoute('signin', { anonymous: true });

/** The chat knows its users by their account: who has none is asked to sign in first. */
export const chatOrSignIn = (chat: () => void) => (readSub('anonymous?') ? openSignInScreen() : chat());

export const openSupportChat = () => chatOrSignIn(() => dispatch(['intercom', 'display-messenger']));

/** By chat, or where there is none by a mail that ends its first line with the user's address. */
function reachSupport(subject: string, greeting: string): void {
  if (offers.supportChat) openSupportChat();
  else composeEmail({ emails: [supportEmail], subject, body: `${greeting} ${readSub('user')?.email ?? ''}` });
}

export const contactSupport = () => reachSupport('Re: Abodely', 'Hello from');

/** From the help menu. */
export const contactSupportFromHelpMenu = () =>
  reachSupport('General Support Request', 'Hello, this is a general support request from');
