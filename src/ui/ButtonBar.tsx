import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from './theme';

interface ButtonBarProps {
  children: ReactNode;
  /** Adds a white panel with a shadow, for a bar below a scrolling list. */
  isRaised?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The buttons at the foot of a screen, one below the other and clear of the phone's lower edge. */
export function ButtonBar({ children, isRaised, style }: ButtonBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, isRaised && styles.raised, { paddingBottom: 15 + bottom }, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { marginTop: 'auto', padding: 15, gap: 10 },
  raised: { backgroundColor: colors.surface, boxShadow: '2px -1px 4px rgba(153, 153, 153, 0.5)' },
});
