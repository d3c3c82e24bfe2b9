/*
 * Lets the user delete the account with an e-mailed export or without one, contact support, or go
 * back. The two deletion buttons delete nothing themselves: they store a choice, which mounts the
 * prompts that ask for confirmation and then run the deletion.
 */
import { useState } from 'react';
import { editionLink, offers } from '@/config';
import { openSupportChat } from '@/features/support/contactSupport';
import { goBack, navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { PrimaryButton, SecondaryButton } from '@/ui';
import { AccountDeletionPage } from './AccountDeletionPage';
import { DeleteAccountPrompts } from './DeleteAccountPrompts';

/** Offers a copy of the user's data before the account is deleted. */
export function AccountDeleteScreen() {
  const email = useSub('user')?.email ?? '';
  // An object instead of a plain boolean, because `{ withExport: false }` is truthy: JUST DELETE
  // ACCOUNT must open the prompts too. Closing them sets this back to undefined, which unmounts
  // them, so the next attempt starts again at the first question.
  const [choice, setChoice] = useState<{ withExport: boolean }>();
  return (
    <AccountDeletionPage
      title="Want a copy of your data?"
      text={`Before we toss everything in the shredder, do you want a list of all the items you added in your account sent to ${email}?`}
    >
      <PrimaryButton
        content="EMAIL EXPORT & DELETE ACCOUNT"
        accessibilityLabel="pro-edit-professional-profile-button"
        onPress={() => setChoice({ withExport: true })}
      />
      <SecondaryButton content="JUST DELETE ACCOUNT" onPress={() => setChoice({ withExport: false })} />
      <SecondaryButton content="CONTACT SUPPORT" onPress={openSupport} />
      <SecondaryButton content="CANCEL" onPress={() => goBack()} />
      {choice && <DeleteAccountPrompts {...choice} onClose={() => setChoice(undefined)} />}
    </AccountDeletionPage>
  );
}

function openSupport() {
  if (offers.supportChat) openSupportChat();
  else navigateToRoute('support-web', { uri: editionLink('contact') ?? '', screenTitle: 'CONTACT US' });
}
