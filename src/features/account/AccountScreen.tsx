import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { offers } from '@/config';
import { ProInvitation } from '@/features/professionals/ProInvitation';
import { navigateToRoute } from '@/routes';
import { colors, formWidthStyle, LabelValueRow, named, Pending, PrimaryButton, SecondaryButton } from '@/ui';
import { DeleteAccountPrompts } from './DeleteAccountPrompts';
import { useAccount } from './useAccount';

/** Who is signed in, the way to a professional profile, and the way out for good. */
export function AccountScreen() {
  const { account, pending } = useAccount();
  const { bottom } = useSafeAreaInsets();
  const [isDeleting, setDeleting] = useState(false);
  if (!account) return <Pending {...pending} />;

  return (
    <ScrollView
      {...named('profile-view')}
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}
    >
      <View>
        <LabelValueRow label="First Name" text={account.firstName ?? ''} />
        <LabelValueRow label="Last Name" text={account.lastName ?? ''} />
        <LabelValueRow label="Email" text={account.email ?? ''} />
      </View>
      {offers.proPortal && !account.proReferralLinkPath && <ProInvitation />}
      <View style={styles.buttons}>
        <PrimaryButton
          content="EDIT PROFESSIONAL PROFILE"
          accessibilityLabel="pro-edit-professional-profile-button"
          onPress={() => navigateToRoute('pro-portal-form')}
        />
        <SecondaryButton content="DELETE ACCOUNT" onPress={() => setDeleting(true)} />
      </View>
      {isDeleting && <DeleteAccountPrompts onClose={() => setDeleting(false)} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: {
    ...formWidthStyle,
    flexGrow: 1,
    justifyContent: 'space-between',
    paddingHorizontal: 15,
    gap: 20,
  },
  buttons: { gap: 10 },
});
