/** The parts of the drawer that come after its rows. */
import { StyleSheet, View } from 'react-native';
import { offers } from '@/config';
import { ProInvitation } from '@/features/professionals/ProInvitation';
import { useSub } from '@/store';
import { borderTopStyle, colors, HorizontalStack, Picture, Text } from '@/ui';

/** Invites users with an account to create a professional profile, until they have one. */
export function DrawerProInvitation() {
  const isAnonymous = useSub('anonymous?');
  const hasProfile = !!useSub('pro-profile').proReferralLinkPath;
  if (!offers.proPortal || isAnonymous || hasProfile) return null;
  return (
    <View style={styles.invitation}>
      <ProInvitation />
    </View>
  );
}

export const DrawerFooter = () => (
  <HorizontalStack gap={8} style={styles.footer}>
    <Picture name="abodely-homelogo-grey" />
    <Text size={9} color={colors.secondaryText}>
      POWERED BY ABODELY
    </Text>
  </HorizontalStack>
);

const styles = StyleSheet.create({
  invitation: { ...borderTopStyle, marginHorizontal: 15, marginTop: 12, paddingVertical: 20 },
  footer: { alignItems: 'center', padding: 15, paddingVertical: 20, backgroundColor: colors.ground },
});
