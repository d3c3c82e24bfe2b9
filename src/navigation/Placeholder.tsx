/*
 * Renders a fixed, centred message that fills the available space; it takes no props and holds no
 * state, so route parameters don't affect it.
 */
import { StyleSheet, View } from 'react-native';
import { colors, Text } from '@/ui';

/** Stands where a screen is still to come. */
export const Placeholder = () => (
  <View style={styles.content}>
    <Text kind="bodyLightText" size={20} align="center" color={colors.secondaryText}>
      This screen is on its way.
    </Text>
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', padding: 30, backgroundColor: colors.ground },
});
