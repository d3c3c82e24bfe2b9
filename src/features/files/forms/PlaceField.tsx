import { StyleSheet, View } from 'react-native';
import type { Place } from '@/state/places';
import { colors, DropdownField, Text } from '@/ui';

interface PlaceFieldProps {
  /** Absent until the user has chosen a place. */
  place: Place | undefined;
  /** If empty, the place is shown as plain text and can't be changed. */
  choices: readonly Place[];
  onChoose: (place: Place | undefined) => void;
}

export function PlaceField({ place, choices, onChoose }: PlaceFieldProps) {
  const withUuid = (uuid: string) => [place, ...choices].find(choice => choice?.uuid === uuid);
  return (
    <View style={styles.field}>
      {choices.length > 0 ? (
        <DropdownField
          label="Group"
          accessibilityLabel="files-edit-dropdown-asset-group"
          data={choices.map(({ uuid }) => uuid)}
          value={place?.uuid}
          nameOf={uuid => withUuid(uuid)?.name ?? ''}
          containerStyle={styles.dropdown}
          onChange={uuid => onChoose(withUuid(uuid))}
        />
      ) : (
        <>
          <Text size={13} color={colors.secondaryText}>
            {place?.kind === 'property' ? 'Add to property' : 'Add to...'}
          </Text>
          <Text size={16}>{place?.name}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 32, gap: 6, overflow: 'hidden' },
  // Aligns the dropdown with the text fields above, which have no inset.
  dropdown: { marginLeft: -15 },
});
