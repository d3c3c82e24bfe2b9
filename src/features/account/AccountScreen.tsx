/*
 * Shows the loaded account read-only and leads on to the professional profile or to deletion. The
 * professional parts depend on the edition: without `proPortal`, neither the invitation nor the
 * edit button appears. With it, the button is there for everyone, but the invitation only for an
 * account without a referral link path.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { offers } from '@/config';
import { ProInvitation } from '@/features/professionals/ProInvitation';
import { navigateToRoute } from '@/routes';
import { LabelValueRow, labelProps, Pending, PrimaryButton, ScrollPage, SecondaryButton } from '@/ui';
import { DeleteAccountPrompts } from './DeleteAccountPrompts';
import { useAccount } from './useAccount';

/**
 * Shows the user's name and e-mail address, with buttons for the professional profile and for deleting the
 * account.
 */
export function AccountScreen() {
  const { account, pending } = useAccount();
  // The prompts are mounted only while this is true. They remember which question they have
  // reached, so unmounting them on close makes a later attempt begin with the first one. Deletion
  // from here sends no export, the prompts' default.
  const [isDeleting, setDeleting] = useState(false);
  if (!account) return <Pending {...pending} />;

  return (
    <ScrollPage {...labelProps('profile-view')} contentContainerStyle={styles.content}>
      <View>
        <LabelValueRow label="First Name" text={account.firstName ?? ''} />
        <LabelValueRow label="Last Name" text={account.lastName ?? ''} />
        <LabelValueRow label="Email" text={account.email ?? ''} />
      </View>
      {offers.proPortal && !account.proReferralLinkPath && <ProInvitation />}
      <View style={styles.buttons}>
        {offers.proPortal && (
          <PrimaryButton
            content="EDIT PROFESSIONAL PROFILE"
            accessibilityLabel="pro-edit-professional-profile-button"
            onPress={() => navigateToRoute('pro-portal-form')}
          />
        )}
        <SecondaryButton content="DELETE ACCOUNT" onPress={() => setDeleting(true)} />
      </View>
      {isDeleting && <DeleteAccountPrompts onClose={() => setDeleting(false)} />}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  content: { justifyContent: 'space-between', gap: 20 },
  buttons: { gap: 10 },
});
