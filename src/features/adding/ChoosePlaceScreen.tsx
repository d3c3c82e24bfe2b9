/*
 * Lists the places of one home and writes the chosen one to the `place` field of the `editFile`
 * form, then goes back. The home is that of `chosen`, or the shown one if nothing is chosen yet;
 * its groups come from the store and pass through the search to `PlaceRow`. A search without a
 * match can create a group, which goes through `useSave` and is chosen only if this screen is
 * still on top when the request ends.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createGroup } from '@/features/groups/createGroup';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome } from '@/features/properties/names';
import type { Uuid } from '@/lib/ids';
import { isFoundIn } from '@/lib/text';
import { goBack, useIfOnTop, useRouteParams } from '@/routes';
import type { OutlinedGroup } from '@/state/household';
import { type Place, placeOfGroup, withoutExampleGroup } from '@/state/places';
import { setFormField } from '@/state/shared';
import { useSave } from '@/state/useSave';
import { useSurroundings } from '@/state/useSurroundings';
import { useVisit } from '@/state/visit';
import { dispatch, readSub, useSub } from '@/store';
import {
  colors,
  formWidthStyle,
  IconButton,
  isSmallScreen,
  Pending,
  Picture,
  PrimaryButton,
  SearchField,
  searchResultListProps,
  Text,
  Touchable,
  VerticalStack,
} from '@/ui';

type ListedItem = OutlinedGroup['assets'][number];
interface ListedPlace extends Place {
  items?: readonly ListedItem[];
}

/**
 * The first name that is not empty wins: nickname, then manufacturer and model number, then tag.
 * `filter(Boolean)` prevents a stray space if one of the two parts is missing.
 */
const itemName = ({ nickname, manufacturerName, modelNumber, tagName }: ListedItem) =>
  nickname || [manufacturerName, modelNumber].filter(Boolean).join(' ') || tagName || 'item';

/**
 * `placeOfGroup` expects the uuid under the name `id`. The items are added for the hierarchy.
 */
const placeOf = ({ uuid, name, assets }: OutlinedGroup): ListedPlace => ({
  ...placeOfGroup({ id: uuid, name }),
  items: assets,
});

/**
 * Lets the user choose a group for the form that opened this screen. `chosen` is the place that the form has
 * now: this screen lists the groups of the same home. With `showHierarchy`, the user can also choose the home
 * itself or an item.
 */
export function ChoosePlaceScreen() {
  const { chosen, showHierarchy } = useRouteParams('add-to');
  const shown = useSub('shown-property');
  // Called even when nothing is chosen, because React requires the same hooks on each render.
  const { home: own, isLoading, load } = useSurroundings(chosen);
  // While the home of `chosen` is loading, this is undefined. The shown home is not used in the
  // meantime, since it can be another one with other groups.
  const property = chosen ? own : shown;
  // Undefined means that the groups are not there yet, unlike an empty list. The placeholder and
  // the create button both depend on this difference; without it, the button would appear during
  // loading.
  const known = useSub('groups-of-home', property?.id);
  const groups = withoutExampleGroup(known).map(placeOf);
  const [search, setSearch] = useState('');
  const { bottom } = useSafeAreaInsets();
  const { isSaving, save } = useSave('The group was not created.');
  const visit = useVisit();
  const ifOnTop = useIfOnTop();

  const isCurrent = ({ uuid }: Place) => uuid === chosen;
  // The current group moves to the front, after the home if that is listed. Groups A, B and C with
  // C as the current one give C, A, B.
  const places: ListedPlace[] = [
    ...(showHierarchy && property ? [placeOfHome(property)] : []),
    ...groups.filter(isCurrent),
    ...groups.filter(group => !isCurrent(group)),
  ];
  const matches = places.filter(({ name }) => isFoundIn(search, name));

  // `PlaceRow` can pass a place with its items, so only the three fields that the form needs are
  // copied.
  function choose({ kind, uuid, name }: Place) {
    setFormField('editFile', 'place', { kind, uuid, name });
    goBack();
  }

  // The name is read before the request starts. What the user types in the meantime changes
  // neither the group nor the failure message.
  const create = () => {
    const name = search.trim();
    if (!property) return;
    save(async () => {
      // `createGroup` is called first, as an argument, and `explainIfTargetDeleted` gets its
      // promise. If the result rejects, the steps below are skipped and `useSave` deals with the
      // failure.
      const id = await explainIfTargetDeleted(
        placeOfHome(property),
        property,
        createGroup(property.id, name, visit),
        visit,
      );
      // Read now and not during rendering, because the selected home can change while the request
      // runs. The selected home's groups have their own reload; for another home, the data of the
      // change-parent screen is fetched.
      dispatch(
        readSub('selected-property')?.id === property.id
          ? ['get-asset-groups']
          : ['fetch-change-parent-screen-data'],
      );
      // If the user has left in the meantime, the form stays as it is, and `goBack` does not close
      // whatever screen is on top by then.
      ifOnTop(() => choose(placeOfGroup({ id, name })));
    }, `The group "${name}" was not created.`);
  };

  // Without `chosen`, the placeholder counts as loading for as long as the groups are missing,
  // whatever `isLoading` says. With `showHierarchy` there is no create button, even if nothing
  // matches.
  return (
    <View style={styles.page}>
      <View style={styles.content}>
        <SearchField value={search} onChangeText={setSearch} isOnGreyPage style={styles.search} />
        {!known && <Pending isLoading={isLoading || !chosen} what="list" onRetry={load} />}
        {known && matches.length === 0 && !showHierarchy && (
          <PrimaryButton
            content="CREATE GROUP"
            disabled={!search.trim() || isSaving}
            onPress={create}
            style={styles.create}
          />
        )}
        <FlatList
          data={matches}
          keyExtractor={place => place.uuid}
          {...searchResultListProps}
          contentContainerStyle={{ paddingBottom: bottom }}
          renderItem={({ item: place }) => (
            <PlaceRow place={place} current={chosen} showItems={showHierarchy} onChoose={choose} />
          )}
        />
      </View>
    </View>
  );
}

interface PlaceRowProps {
  place: ListedPlace;
  /**
   * The uuid of the home, of a group or of an item. It is undefined if the form has no place yet,
   * and then no row is marked.
   */
  current: Uuid | undefined;
  showItems?: boolean;
  onChoose: (place: Place) => void;
}

function PlaceRow({ place, current, showItems, onChoose }: PlaceRowProps) {
  const { kind, name, items = [] } = place;
  // Opens the group that holds the chosen item. Only the first render uses this value, so a later
  // change of `current` does not open or close the row.
  const [isOpen, setOpen] = useState(showItems && items.some(({ uuid }) => uuid === current));
  // The count appears only together with the hierarchy, where the row can be expanded: "Garage
  // (2)" instead of "Garage".
  const label =
    kind === 'property'
      ? `${name.toUpperCase()} (THIS PROPERTY)`
      : showItems
        ? `${name} (${items.length})`
        : name;
  return (
    <View>
      <View style={[styles.row, kind === 'property' && styles.propertyRow]}>
        <Choice label={label} isChosen={place.uuid === current} onPress={() => onChoose(place)} />
        {showItems && items.length > 0 && (
          <IconButton
            icon={isOpen ? 'accordion-collapse' : 'accordion-expand'}
            accessibilityLabel={`${isOpen ? 'Hide' : 'Show'} the items of ${name}`}
            onPress={() => setOpen(!isOpen)}
          />
        )}
      </View>
      {isOpen && (
        <VerticalStack style={styles.items}>
          {items.map(item => (
            <Choice
              key={item.id}
              label={itemName(item)}
              isChosen={item.uuid === current}
              onPress={() => onChoose({ kind: 'item', uuid: item.uuid, name: itemName(item) })}
            />
          ))}
        </VerticalStack>
      )}
    </View>
  );
}

/**
 * Serves groups, items and the home alike. It holds no state; the check mark follows from
 * `current` in the row above it.
 */
const Choice = ({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) => (
  <Touchable onPress={onPress} aria-selected={isChosen} style={styles.choice}>
    <View style={styles.mark}>{isChosen && <Picture name="done" />}</View>
    <Text kind="bodyRegularText" size={isSmallScreen ? 12 : 14} style={styles.label}>
      {label}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { ...formWidthStyle, flex: 1 },
  search: { margin: 15 },
  create: { marginHorizontal: 15 },
  row: {
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderColor: colors.hairline,
    backgroundColor: colors.surface,
  },
  propertyRow: { borderBottomWidth: 2 },
  items: { backgroundColor: colors.fill },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 50, paddingHorizontal: 15 },
  mark: { width: 30 },
  label: { flex: 1 },
});
