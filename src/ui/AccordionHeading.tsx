import { StyleSheet, View } from 'react-native';
import { labelProps } from './labelProps';
import { Picture } from './Picture';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors } from './theme';

export interface AccordionHeadingProps {
  title: string;
  isOpen: boolean;
  onPress: () => void;
  /** The number of entries in the section. 0 is not shown. */
  count?: number;
  accessibilityLabel?: string;
}

/**
 * Only the heading of a section that can be folded. The caller renders the content of the section if `isOpen`
 * is true.
 */
export const AccordionHeading = ({ title, isOpen, count = 0, ...props }: AccordionHeadingProps) => (
  <Touchable {...props} aria-expanded={isOpen} style={styles.row}>
    <Picture
      name={isOpen ? 'accordion-collapse' : 'accordion-expand'}
      accessibilityLabel="asset-content-heading-icon"
    />
    <Text kind="sectionLabelText" style={styles.title}>
      {title}
    </Text>
    {count > 0 && (
      <View {...labelProps('asset-content-counter')} style={styles.count}>
        <Text kind="sectionLabelText">{count}</Text>
      </View>
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 15 },
  title: { flexShrink: 1, paddingVertical: 6 },
  count: {
    minWidth: 28,
    height: 28,
    borderRadius: 14,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
});
