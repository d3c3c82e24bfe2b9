/*
 * Shows a short advertisement for professional accounts, whose link opens the landing page for
 * professionals.
 */
import { StyleSheet, View } from 'react-native';
import { navigateToRoute } from '@/routes';
import { colors, hitSlopFor, Picture, Text, Touchable } from '@/ui';

/**
 * The explicit line break in the heading is needed because JSX folds a line break in the source
 * into a space. The component takes no props and keeps no state, so the parent decides when it is
 * shown.
 */
export const ProInvitation = () => (
  <View style={styles.invitation}>
    <Picture name="pro-portal-flag" />
    <Text kind="probaSemiboldText" size={20}>
      Are you a Real Estate or{'\n'}Service Professional?
    </Text>
    <Text color={colors.secondaryText}>
      Calling all realtors, mortgage brokers, builders, general contractors, plumbers, electricians, painters,
      lock smiths, and other real estate and service professionals.
    </Text>
    <Text color={colors.secondaryText}>
      Sign up for a Pro Account to access advanced Abodely features that will help you grow your business and
      be remembered by your clients.
    </Text>
    <Touchable
      accessibilityLabel="pro-portal-learn-more"
      onPress={() => navigateToRoute('pro-portal-landing')}
      hitSlop={hitSlopFor(44, 22)}
    >
      <Text color={colors.link} size={18}>
        Learn More ›
      </Text>
    </Touchable>
  </View>
);

/**
 * The gap spaces the children evenly, so none of them needs a margin of its own.
 */
const styles = StyleSheet.create({ invitation: { gap: 12 } });
