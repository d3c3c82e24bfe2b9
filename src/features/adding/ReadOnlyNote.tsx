import { StyleSheet } from 'react-native';
import type { NamedProperty } from '@/features/properties/selection';
import { useSub } from '@/store';
import { formWidthStyle, Text } from '@/ui';

/**
 * Tells who may only read the home, before they photograph anything for it. Nothing is held back, as the owner may have
 * given them more since the list was loaded.
 */
export function ReadOnlyNote({ home }: { home: NamedProperty | undefined }) {
  const listed = useSub('all-properties').find(({ id }) => id === home?.id);
  if (listed?.propertyRightRole !== 'read_only') return null;
  return (
    <Text size={14} align="center" style={styles.note}>
      You can look at this property, but not change it. Its owner can give you full access.
    </Text>
  );
}

const styles = StyleSheet.create({ note: { ...formWidthStyle, padding: 15 } });
