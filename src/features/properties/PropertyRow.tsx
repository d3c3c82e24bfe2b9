/*
 * Draws one home in a list of homes: a check mark if it is selected, its name in capitals, up to
 * two address lines, and a badge for sharing or a transfer. The row keeps no state of its own. The
 * parent decides which home is selected, whether the list is in editing mode, and what a tap does.
 */
import { StyleSheet, View } from 'react-native';
import type { ListedProperty } from '@/backend';
import { truncateText } from '@/lib/text';
import { borderBottomStyle, Picture, SvgIcon, Text, Touchable } from '@/ui';
import { addressLines, propertyDisplayName } from './names';
import { homeShareStatus } from './sharing';

/** The same for all rows, so that the list can open at the selected home without measuring them. */
export const propertyRowHeight = 101;

interface PropertyRowProps {
  property: ListedProperty;
  /**
   * Outside editing mode, a row that is not selected is dimmed. In editing mode no row is dimmed.
   */
  isSelected: boolean;
  /** Editing mode: a tap opens the home's details, and the row shows an arrow. */
  isManaging: boolean;
  onPress: () => void;
}

export function PropertyRow({ property, isSelected, isManaging, onPress }: PropertyRowProps) {
  // Both parts can be empty strings, for example if the home has no address. Only an empty street
  // leaves its line out.
  const { street, town } = addressLines(property.address);
  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={isManaging ? 'properties-property' : 'properties-array-list'}
      aria-selected={isSelected}
      style={styles.row}
    >
      <View style={styles.mark}>{isSelected && <Picture name="check" />}</View>
      <View style={[styles.content, !isSelected && !isManaging && styles.dimmed]}>
        <View style={styles.texts}>
          <Text kind="displaySemiboldText" numberOfLines={1} style={styles.title}>
            {shortened(propertyDisplayName(property)).toUpperCase()}
          </Text>
          {street !== '' && (
            <Text kind="displayLightText" numberOfLines={1}>
              {street}
            </Text>
          )}
          <Text kind="displayLightText" numberOfLines={1}>
            {town}
          </Text>
        </View>
        <ShareBadge property={property} />
        {isManaging && <Picture name="arrow-right-blue" />}
      </View>
    </Touchable>
  );
}

/**
 * A home without a nickname is called by its address, so a name can be long.
 */
const shortened = (name: string) => truncateText(name, 30, ' ...');

/**
 * Shows one badge at most. Sharing is checked first, so a shared home that also has a transfer
 * request gets the sharing icon.
 */
function ShareBadge({ property }: { property: ListedProperty }) {
  const status = homeShareStatus(property);
  if (status === 'shared') return <SvgIcon name="sharing-property-icon" width={20} height={20} />;
  return status === 'pending' || property.propertyTransferRequest ? (
    <Picture name="property-transfer" size={badgeSize} />
  ) : null;
}

/** The image has a margin around its circle: at this size the circle is 24 wide. */
const badgeSize = 36;

/**
 * The column of the mark keeps its width of 40 when it is empty, so the names in all rows start at
 * the same place.
 */
const styles = StyleSheet.create({
  row: { height: propertyRowHeight, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 40, paddingLeft: 8, alignItems: 'center' },
  content: {
    ...borderBottomStyle,
    flex: 1,
    height: propertyRowHeight,
    marginRight: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  dimmed: { opacity: 0.6 },
  texts: { flex: 1 },
  title: { marginBottom: 6 },
});
