import { StyleSheet } from 'react-native';
import type { Uuid } from '@/lib/ids';
import { useSub } from '@/store';
import { formWidthStyle, Text } from '@/ui';

interface ReadOnlyHomeNoticeProps {
  /** The home, group or item that the form changes or adds to. */
  place: { uuid: Uuid } | undefined;
}

/**
 * Warns users who may only read this home, before they fill in a form. The form still works: the owner may
 * have given them full access in the meantime. Shows nothing until the home is loaded.
 */
export function ReadOnlyHomeNotice({ place }: ReadOnlyHomeNoticeProps) {
  const home = useSub('surroundings', place?.uuid)?.home ?? place;
  const listed = useSub('all-properties').find(({ uuid }) => uuid === home?.uuid);
  if (listed?.propertyRightRole !== 'read_only') return null;
  return (
    <Text size={14} align="center" style={styles.note}>
      You can look at this property, but not change it. Its owner can give you full access.
    </Text>
  );
}

const styles = StyleSheet.create({ note: { ...formWidthStyle, padding: 15 } });
