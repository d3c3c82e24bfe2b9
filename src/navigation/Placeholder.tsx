import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { PropertyTitle } from '@/features/properties/PropertyTitle';
import { colors, DrawerHeader, ScreenHeader, Text } from '@/ui';

/** Stands where a screen is still to come. */
export function Placeholder() {
  const name = useContext(NavigationRouteContext)?.name ?? '';
  return (
    <>
      <ScreenHeader title={name.replaceAll('-', ' ').toUpperCase()} />
      <Coming />
    </>
  );
}

export const HomePlaceholder = () => (
  <>
    <DrawerHeader title={<PropertyTitle />} />
    <Coming />
  </>
);

const Coming = () => (
  <View style={styles.content}>
    <Text kind="bodyLightText" size={20} align="center" color={colors.secondaryText}>
      This screen is on its way.
    </Text>
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', padding: 30, backgroundColor: colors.ground },
});
