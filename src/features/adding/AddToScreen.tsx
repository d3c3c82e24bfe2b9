/*
 * Offers the groups of the selected home as places and writes the chosen one to the `addToGroup`
 * field of the form named by `formKey`, then goes back. The list is built from the store on each
 * render, filtered by the search text and drawn by `PlaceRow`, which reports a tap to `choose`. If
 * nothing matches and `showHierarchy` is off, the search text can become the name of a new group,
 * which is then chosen in the same way as a listed one.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Group, GroupedItem, RequestFailure } from '@/backend';
import { captureException } from '@/device/crash';
import { createGroup } from '@/features/groups/createGroup';
import { propertyDisplayName } from '@/features/properties/names';
import type { AnyId } from '@/lib/ids';
import { logger } from '@/lib/log';
import { goBack, useRouteParams } from '@/routes';
import { setFormField, useAnswer } from '@/state/generic';
import { tellFailure } from '@/state/tellFailure';
import { dispatch, useSub } from '@/store';
import {
  colors,
  IconButton,
  isSmallScreen,
  Picture,
  PrimaryButton,
  SearchField,
  Text,
  Touchable,
  VerticalStack,
} from '@/ui';
import { withoutSamples } from './creation';

const log = logger('abodely-mobile.features.adding');

/** Where something can go: the home, one of its groups or an item in there. */
interface Place {
  kind: 'property' | 'group' | 'item';
  id: AnyId;
  name: string;
  /**
   * Set for groups only. The home's row has none, and `choose` does not pass them on to the form.
   */
  items?: readonly GroupedItem[];
}

/**
 * The first name that is not empty wins. `||` is needed, because joining two missing parts gives
 * an empty string, which `??` would accept. With no nickname and no manufacturer but model number
 * X1, the result is "X1".
 */
const itemName = ({ nickname, manufacturerName, model, tagName }: GroupedItem) =>
  nickname || [manufacturerName, model?.number].filter(Boolean).join(' ') || tagName || 'item';

/**
 * A missing name becomes an empty string, because the search calls `toLowerCase` on it.
 */
const placeOf = (group: Group): Place => ({
  kind: 'group',
  id: group.id,
  name: group.name ?? '',
  items: group.assets,
});

/** Chooses a place for the form that asked; with `showHierarchy` also the home itself or an item. */
export function AddToScreen() {
  const { addToGroup, formKey, showHierarchy } = useRouteParams('add-to');
  const property = useSub('selected-property');
  const groups = withoutSamples(useAnswer('asset-groups')?.data?.property?.assetGroups).map(placeOf);
  const [search, setSearch] = useState('');
  const [isCreating, setCreating] = useState(false);

  // Compares ids regardless of kind. If an item is chosen, no group normally matches, and
  // `PlaceRow` marks the item instead.
  const isCurrent = ({ id }: { id: AnyId }) => id === addToGroup?.id;
  // The home comes first, then the current group, then the rest in their given order. Groups A, B
  // and C with B as the current one give B, A, C.
  const places: Place[] = [
    ...(showHierarchy && property
      ? [{ kind: 'property', id: property.id, name: propertyDisplayName(property) } as const]
      : []),
    ...groups.filter(isCurrent),
    ...groups.filter(group => !isCurrent(group)),
  ];
  // Ignores case and finds the text anywhere in the name. An empty search matches every place. The
  // names of the items inside a group are not searched.
  const matches = places.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()));

  // Picks out the three fields by name, because `PlaceRow` hands over the whole place, items
  // included. The form is written before this screen closes.
  function choose({ kind, id, name }: Omit<Place, 'items'>) {
    setFormField(formKey, ['addToGroup'], { kind, id, name });
    goBack();
  }

  // Makes a group out of the search text and chooses it. The button is disabled for a blank text,
  // so `name` is not empty here.
  async function create() {
    if (!property) return;
    const name = search.trim();
    // Disables the button while the request runs, so that a second tap does not create a second
    // group.
    setCreating(true);
    try {
      const id = await createGroup(property.id, name);
      // Nobody waits for the new list. The next step needs just the id and the name, and both are
      // known already.
      dispatch(['get-asset-groups']);
      choose({ kind: 'group', id, name });
    } catch (error) {
      log.info('[ERROR] Asset group create error', error);
      captureException(error);
      // `tellFailure` takes the message first and returns a function that takes the error.
      tellFailure('The group was not created.')(error as RequestFailure);
      // Needed only after a failure, so that the user can try again. After success the screen
      // closes with the button still disabled.
      setCreating(false);
    }
  }

  return (
    <View style={styles.page}>
      <SearchField value={search} onChangeText={setSearch} isOnGround style={styles.search} />
      {matches.length === 0 && !showHierarchy && (
        <PrimaryButton
          content="CREATE GROUP"
          disabled={!search.trim() || isCreating}
          onPress={create}
          style={styles.create}
        />
      )}
      <FlatList
        data={matches}
        keyExtractor={place => place.id}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        renderItem={({ item: place }) => (
          <PlaceRow
            place={place}
            current={addToGroup?.id ?? undefined}
            showItems={showHierarchy}
            onChoose={choose}
          />
        )}
      />
    </View>
  );
}

interface PlaceRowProps {
  place: Place;
  /**
   * The id of a group, of an item or of the home. The row compares it with its own place and with
   * each of its items.
   */
  current: AnyId | undefined;
  showItems?: boolean;
  onChoose: (place: Omit<Place, 'items'>) => void;
}

function PlaceRow({ place, current, showItems, onChoose }: PlaceRowProps) {
  const { kind, name, items = [] } = place;
  // A group starts open if the chosen item is in it, so that the check mark is visible. This is
  // only the first value; later the user's taps decide.
  const [isOpen, setOpen] = useState(showItems && items.some(({ id }) => id === current));
  // With `showHierarchy`, a group "Kitchen" with three items reads "Kitchen (3)", otherwise just
  // "Kitchen". A home "Lake" reads "LAKE (THIS PROPERTY)".
  const label =
    kind === 'property'
      ? `${name.toUpperCase()} (THIS PROPERTY)`
      : showItems
        ? `${name} (${items.length})`
        : name;
  return (
    <View>
      <View style={[styles.row, kind === 'property' && styles.propertyRow]}>
        <Choice label={label} isChosen={place.id === current} onPress={() => onChoose(place)} />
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
              isChosen={item.id === current}
              onPress={() => onChoose({ kind: 'item', id: item.id, name: itemName(item) })}
            />
          ))}
        </VerticalStack>
      )}
    </View>
  );
}

/**
 * The mark keeps its width of 30 when it is empty, so that the labels line up whether or not they
 * are chosen.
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
