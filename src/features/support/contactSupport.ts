import { offers, supportEmail } from '@/config';
import { composeEmail } from '@/device/outsideApps';
import { navigateToRoute } from '@/routes';
import { dispatch, readSub } from '@/store';

/** For people who are in without an account. */
export const signInWithAccount = () => navigateToRoute('signin', { anonymous: true });

/** The chat knows its users by their account: who has none is asked to sign in first. */
export const chatIfSignedIn = (chat: () => void) => (readSub('anonymous?') ? signInWithAccount() : chat());

export const openSupportChat = () => chatIfSignedIn(() => dispatch(['intercom', 'display-messenger']));

export function contactSupport(): void {
  if (offers.supportChat) openSupportChat();
  else
    composeEmail({
      emails: [supportEmail],
      subject: 'Re: Abodely',
      body: `Hello from ${readSub('user')?.email ?? ''}`,
    });
}
