import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, formWidthStyle } from './theme';

/**
 * A grey page that scrolls, as wide as a form and at least as high as the screen. A page with text fields is
 * a `FormScrollView` instead.
 */
export function ScrollPage({ contentContainerStyle, ...props }: ScrollViewProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      {...props}
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }, contentContainerStyle]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { ...formWidthStyle, flexGrow: 1, paddingHorizontal: 15 },
});
