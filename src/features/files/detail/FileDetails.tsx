/*
 * Shows a file's title, its place and date, and its note or description as selectable text with
 * links. It keeps no state: the parent decides through `onEdit` whether the edit button appears.
 */
import { StyleSheet, View } from 'react-native';
import type { AnyFile } from '@/backend';
import { formatShortLocalDate } from '@/lib/dates';
import type { Place } from '@/state/places';
import { colors, HyperlinkText, IconButton, Text } from '@/ui';
import { noteOrDescriptionOf, shortTitle } from './rules';

interface FileDetailsProps {
  file: AnyFile;
  /**
   * Without a place, or with an unnamed one, the date stands alone.
   */
  place: Place | undefined;
  /** Absent if the file is read-only. */
  onEdit?: () => void;
}

/**
 * The conditions in the row of facts end in `: null` because `&&` would pass on an empty string,
 * and React Native does not accept bare text inside a `View`.
 */
export const FileDetails = ({ file, place, onEdit }: FileDetailsProps) => (
  <>
    <View style={styles.titleRow}>
      <Text size={20} style={styles.wide}>
        {shortTitle(file.title)}
      </Text>
      {onEdit && <IconButton icon="edit" accessibilityLabel="asset-edit-button" onPress={onEdit} />}
    </View>
    <View style={styles.facts}>
      {place?.name ? <Fact label={place.kind.toUpperCase()} text={place.name} /> : null}
      {file.createdAt ? <Fact label="DATE" text={formatShortLocalDate(file.createdAt)} /> : null}
    </View>
    <HyperlinkText
      text={noteOrDescriptionOf(file)}
      size={16}
      color={colors.secondaryText}
      selectable
      style={styles.text}
    />
  </>
);

/**
 * `flex: 1` lets two facts share the row equally, and a single one take all of it.
 */
const Fact = ({ label, text }: { label: string; text: string }) => (
  <View style={styles.fact}>
    <Text size={14} color={colors.secondaryText}>
      {label}
    </Text>
    <Text size={16}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  titleRow: { minHeight: 64, flexDirection: 'row', alignItems: 'center', paddingLeft: 15 },
  wide: { flex: 1 },
  facts: { flexDirection: 'row', gap: 15, paddingHorizontal: 15 },
  fact: { flex: 1, gap: 4 },
  text: { margin: 15, marginTop: 24 },
});
