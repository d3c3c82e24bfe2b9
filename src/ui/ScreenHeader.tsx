import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/routes';
import { Text } from './Text';
import { colors } from './theme';

export interface ScreenHeaderProps {
  title?: string;
  /** Left out: the back button; null: nothing. */
  left?: ReactNode;
  right?: ReactNode;
  loading?: boolean;
}

/** The bar above a screen. */
export function ScreenHeader({ title, left = <BackButton />, right }: ScreenHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={styles.row}>
        <View style={styles.title}>
          <Text kind="displaySemiboldText" size={14} numberOfLines={1}>
            {title}
          </Text>
        </View>
        {left ?? <View style={styles.empty} />}
        {right ?? <View style={styles.empty} />}
      </View>
    </View>
  );
}

const BackButton = () => (
  <Pressable accessibilityLabel="nav-back-button" onPress={() => goBack()} style={styles.back}>
    <Text size={24}>‹</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.surface, borderBottomWidth: 1, borderColor: colors.hairline },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 44 },
  title: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  empty: { width: 30, height: 30 },
  back: { paddingHorizontal: 15 },
});
