import { Platform, StyleSheet, View } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import { PlainTextInput } from './PlainTextInput';
import { colors, isSmallScreen } from './theme';

export interface SearchFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** Set if the page is grey: makes the field white. */
  isOnGreyPage?: boolean;
  style?: LayoutStyle;
}

/**
 * Props for the list of results below a search field. On phones, scrolling the list closes the keyboard. In
 * browsers this is off: the list also scrolls when typing makes it shorter, and the field would lose the
 * focus.
 */
export const searchResultListProps = {
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: Platform.OS === 'web' ? 'none' : 'on-drag',
} as const;

/** A field for searches that update with every letter. */
export const SearchField = ({ placeholder = 'Search', isOnGreyPage, style, ...input }: SearchFieldProps) => (
  <View style={[styles.field, isOnGreyPage && styles.onGround, style]}>
    <PlainTextInput
      {...input}
      placeholder={placeholder}
      accessibilityLabel="Search"
      autoCapitalize="none"
      autoCorrect={false}
      style={styles.input}
    />
    <Picture name="search-magnifying-glass" />
  </View>
);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    paddingHorizontal: 15,
    backgroundColor: colors.ground,
    borderBottomWidth: 1,
    borderColor: colors.outline,
  },
  onGround: { backgroundColor: colors.surface, borderBottomWidth: 0, borderRadius: 3 },
  input: { flex: 1, minWidth: 0, paddingVertical: 14, fontSize: isSmallScreen ? 12 : 16 },
});
