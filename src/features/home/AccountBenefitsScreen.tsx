/*
 * Promotes creating an account: two numbered benefits with pictures scroll in the middle, while
 * the button that starts account creation stays fixed below them. The screen keeps no state and
 * reads nothing from the store. Its one outside input is the bottom safe area inset, and its one
 * effect is the navigation to `account-create`. The colors that differ between the two editions
 * are picked once, when the module loads.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition } from '@/config';
import { navigateToRoute } from '@/routes';
import { colors, formWidthStyle, Picture, PrimaryButton, Text } from '@/ui';

/** Shows the benefits of an account to a user who has none yet. */
export function AccountBenefitsScreen() {
  // The inset is added to the fixed 15, so an inset of 34 gives a bottom padding of 49, and a
  // device without an inset still keeps 15 below the button.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: 15 + bottom }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text kind="bodyLightText" size={32} color={titleColor} align="center" style={styles.title}>
          With an account you can
        </Text>
        <View style={styles.benefit}>
          <StepNumber number={1} />
          <Text size={16} color={colors.black} style={styles.text}>
            Access your info on any device
          </Text>
        </View>
        <Picture name="device-cluster-img" style={styles.devices} />
        <View style={styles.benefit}>
          <StepNumber number={2} />
          <Text size={16} color={colors.black} style={styles.narrowText}>
            Get safety alerts when anything in your account is recalled
          </Text>
          <View style={styles.beside}>
            <Picture name="recalled-img" />
          </View>
        </View>
      </ScrollView>
      <View style={styles.foot}>
        <PrimaryButton
          content="CREATE ACCOUNT"
          accessibilityLabel="save-to-cloud-create-account-button"
          onPress={() => navigateToRoute('account-create')}
        />
      </View>
    </View>
  );
}

/**
 * The radius is half of the fixed width and height, 12 of 24, which makes the badge round. A
 * change of size needs a change of radius too.
 */
const StepNumber = ({ number }: { number: number }) => (
  <View style={styles.circle}>
    <Text kind="probaSemiboldText" size={16} color={colors.surface}>
      {number}
    </Text>
  </View>
);

/**
 * The component above can use this constant although it is declared later, because the component
 * reads it while rendering, after the whole module has been evaluated.
 */
const titleColor = byEdition({ abodely: colors.teal, rendo: colors.accent });
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface, paddingTop: 15 },
  content: { ...formWidthStyle, paddingTop: 15 },
  title: { marginHorizontal: 15, marginBottom: 25 },
  benefit: { flexDirection: 'row', marginHorizontal: 30, marginBottom: 15 },
  circle: {
    width: 24,
    height: 24,
    marginRight: 20,
    borderRadius: 12,
    backgroundColor: byEdition({ abodely: '#70BFBD', rendo: colors.accent }),
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1, marginTop: 2 },
  narrowText: { width: 110, marginTop: 2 },
  devices: { alignSelf: 'center', marginBottom: 40 },
  beside: { flex: 1, alignItems: 'center' },
  foot: { ...formWidthStyle, paddingHorizontal: 15, paddingTop: 10 },
});
