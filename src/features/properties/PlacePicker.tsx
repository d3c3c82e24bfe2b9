/*
 * Shows homes, groups and items as one flat list of rows that looks like a tree. The store
 * delivers the outline, `placeRows` turns it into rows according to the search and the open
 * places, and `Row` draws each of them. Taps on a row's toggle are remembered here, while the
 * chosen place belongs to the parent, which gets it through `onChoose` and passes it back as
 * `current`.
 */
import { useEffect, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Uuid } from '@/lib/ids';
import { reloadOutline } from '@/state/outline';
import type { Place, Surroundings } from '@/state/places';
import { useSurroundings } from '@/state/useSurroundings';
import { dispatch, useSub } from '@/store';
import {
  CountBubble,
  colors,
  IconButton,
  Pending,
  Picture,
  SearchField,
  Text,
  Touchable,
  usePullToRefresh,
} from '@/ui';
import { type PlaceRow, placeRows } from './placeRows';
import { sortAndFilterProperties } from './sorting';

interface PlacePickerProps {
  /**
   * The place with the check mark. At first the list is expanded down to this place, and the home that holds
   * it is labelled "THIS PROPERTY".
   */
  current: Uuid | undefined;
  /** The kinds of places that can be chosen. By default homes, groups and items. */
  levels?: readonly Place['kind'][];
  /**
   * Gets the surroundings of the chosen row too, so the parent need not look them up.
   */
  onChoose: (place: Place, surroundings: Surroundings) => void;
}

/**
 * Lets the user choose a place from a tree: homes expand to show their groups, and groups expand to show
 * their items.
 */
export function PlacePicker({ current, levels = allLevels, onChoose }: PlacePickerProps) {
  const { loading, properties, groups } = useSub('change-parent-screen-data');
  const [search, setSearch] = useState('');
  // Keeps the first `current`. A later choice moves the check mark, but neither the rows that are
  // open by default nor the "THIS PROPERTY" label.
  const [start] = useState(current);
  const startSurroundings = useSurroundings(start);
  useEffect(() => dispatch(['outline-needed']), []);
  // Holds just the places whose toggle was tapped. The others follow the default in `isOpen`.
  const [toggled, setToggled] = useState<Partial<Record<Uuid, boolean>>>({});
  // The search narrows the homes, while the groups are passed on unfiltered.
  const rows = placeRows({
    homes: sortAndFilterProperties(properties, search),
    groups,
    levels,
    thisHome: startSurroundings.home?.uuid,
    // `??` lets a stored `false` count. If the starting home is closed by hand, `||` would open it
    // again at once.
    isOpen: uuid =>
      toggled[uuid] ?? (uuid === startSurroundings.home?.uuid || uuid === startSurroundings.group?.uuid),
  });

  const { height } = useWindowDimensions();
  // The list opens at the top, or near the current place if that is further down than the first screen. In a
  // short list, `initialScrollIndex` must be 0: otherwise the rows above that index would not be shown.
  const [startIndex] = useState(() => {
    // Gives -1 if the place has no row yet, and the list then opens at the top.
    const index = rows.findIndex(row => row.place.uuid === start);
    // In a window 800 high, index 12 gives 16 * 50 = 800, which is not more than 800, so the list
    // starts at 0. Index 13 gives 850, so it starts at 11, with two rows above the place.
    return (index + 4) * rowHeight > height ? index - 2 : 0;
  });
  const refresh = usePullToRefresh(reloadOutline);
  const { bottom } = useSafeAreaInsets();

  // `Pending` depends on the unfiltered homes, so a search without a match shows an empty list and
  // no loading state.
  return (
    <View style={styles.picker}>
      <SearchField
        value={search}
        onChangeText={setSearch}
        placeholder="SEARCH"
        isOnGreyPage
        style={styles.search}
      />
      {(properties.length === 0 || startSurroundings.isLoading) && (
        <Pending isLoading={loading || startSurroundings.isLoading} what="list" onRetry={reloadOutline} />
      )}
      <FlatList
        data={rows}
        keyExtractor={row => row.place.uuid}
        renderItem={({ item: row }) => (
          <Row
            row={row}
            isChecked={row.place.uuid === current}
            onChoose={
              levels.includes(row.place.kind) ? () => onChoose(row.place, row.surroundings) : undefined
            }
            onToggle={() => setToggled(before => ({ ...before, [row.place.uuid]: !row.isOpen }))}
          />
        )}
        initialScrollIndex={startIndex}
        getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
        initialNumToRender={20}
        maxToRenderPerBatch={20}
        refreshControl={<RefreshControl {...refresh} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom }}
      />
    </View>
  );
}

const allLevels = ['property', 'group', 'item'] as const;
/**
 * `getItemLayout` computes offsets from this without measuring: row 3 starts at 150. The row's
 * style uses the same number, and rows of another height would make the list scroll to wrong
 * places.
 */
const rowHeight = 50;

interface RowProps {
  row: PlaceRow;
  isChecked: boolean;
  /**
   * Undefined if places of this kind cannot be chosen. With `levels` of ['property'], a group's
   * row ignores taps on its label.
   */
  onChoose: (() => void) | undefined;
  onToggle: () => void;
}

/**
 * `isOpen` has three states: undefined means that there is nothing to toggle. An empty view of the
 * same width then takes the button's place, so that the count bubbles stay in line.
 */
function Row({ row: { place, label, count, isOpen }, isChecked, onChoose, onToggle }: RowProps) {
  const isHome = place.kind === 'property';
  return (
    <View style={[styles.row, place.kind === 'item' && styles.item, isHome && isOpen && styles.openHome]}>
      <Touchable onPress={onChoose} disabled={!onChoose} aria-selected={isChecked} style={styles.choice}>
        <View style={styles.mark}>{isChecked && <Picture name="check" />}</View>
        <Text
          kind={isHome ? 'probaBoldText' : 'probaMediumText'}
          size={14}
          numberOfLines={2}
          style={styles.label}
        >
          {label}
        </Text>
        <CountBubble count={count} />
      </Touchable>
      {isOpen === undefined ? (
        <View style={styles.toggle} />
      ) : (
        <IconButton
          icon={isOpen ? 'accordion-collapse' : 'accordion-expand'}
          accessibilityLabel={`${isOpen ? 'Close' : 'Open'} ${place.name}`}
          onPress={onToggle}
          padding={0}
          style={styles.toggle}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flex: 1, backgroundColor: colors.ground },
  search: { margin: 15 },
  row: { height: rowHeight, flexDirection: 'row', borderBottomWidth: 1, borderColor: colors.outline },
  openHome: { borderBottomWidth: 2 },
  item: { backgroundColor: '#EDEDED', borderColor: colors.hairline },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 40, alignItems: 'center' },
  label: { flex: 1 },
  toggle: { width: 50 },
});
