/*
 * Shows a card that leads to the professionals' landing page, and a separate branding strip. The
 * card reads two subscriptions on each render and removes itself when either of them, or the
 * configuration, rules it out. The strip depends on no state, and both take their layout from the
 * shared styles at the end.
 */
import { StyleSheet, View } from 'react-native';
import { offers } from '@/config';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { borderTopStyle, colors, HorizontalStack, Picture, Text, Touchable } from '@/ui';

/** Invites professionals to a profile, until they have one. */
export function ProInvitation() {
  const isAnonymous = useSub('anonymous?');
  const hasProfile = !!useSub('pro-profile').proReferralLinkPath;
  // Both subscriptions are read above this return because React needs the same hooks in the same
  // order on each render. Loading a profile can therefore hide the card without breaking the
  // component.
  if (!offers.proPortal || isAnonymous || hasProfile) return null;
  return (
    <View style={styles.invitation}>
      <Picture name="pro-portal-flag" />
      <Text kind="probaSemiboldText" size={20}>
        Are you a Real Estate or{'\n'}Service Professional?
      </Text>
      <Text color={colors.secondaryText}>
        Calling all realtors, mortgage brokers, builders, general contractors, plumbers, electricians,
        painters, lock smiths, and other real estate and service professionals.
      </Text>
      <Text color={colors.secondaryText}>
        Sign up for a Pro Account to access advanced Abodely features that will help you grow your business
        and be remembered by your clients.
      </Text>
      <Touchable
        accessibilityLabel="pro-portal-learn-more"
        onPress={() => navigateToRoute('pro-portal-landing')}
      >
        <Text color={colors.link} size={18}>
          Learn More ›
        </Text>
      </Touchable>
    </View>
  );
}

export const Footer = () => (
  <HorizontalStack gap={8} style={styles.footer}>
    <Picture name="abodely-homelogo-grey" />
    <Text size={9} color={colors.secondaryText}>
      POWERED BY ABODELY
    </Text>
  </HorizontalStack>
);

/**
 * In `footer`, `paddingVertical` overrides `padding` at the top and bottom: 20 there, 15 at the
 * sides.
 */
const styles = StyleSheet.create({
  invitation: { ...borderTopStyle, marginHorizontal: 15, marginTop: 12, paddingVertical: 20, gap: 12 },
  footer: { alignItems: 'center', padding: 15, paddingVertical: 20, backgroundColor: colors.ground },
});
