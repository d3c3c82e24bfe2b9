import { useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ListedProperty } from '@/backend';
import { navigateToRoute, resetToHome, useRouteParams } from '@/routes';
import { dispatch, useSub } from '@/store';
import {
  BackButton,
  ButtonBar,
  colors,
  IconButton,
  Picture,
  PrimaryButton,
  ScreenHeader,
  SearchField,
  usePullToRefresh,
} from '@/ui';
import { PropertyRow, propertyRowHeight } from './PropertyRow';

/** Lists the user's homes. A tap selects a home. In editing mode a tap opens the home's details instead. */
export function PropertiesScreen() {
  const { manageProperties = false } = useRouteParams('properties');
  const [isManaging, setManaging] = useState(manageProperties);
  const [search, setSearch] = useState('');
  const properties = useSub('properties', search);
  useFullList(properties.length === 0);

  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={isManaging ? 'EDIT PROPERTIES' : 'MY PROPERTIES'}
        loading={false}
        left={<BackButton />}
        right={
          <IconButton
            icon={isManaging ? 'done' : 'nav-edit'}
            accessibilityLabel="properties-edit-button"
            onPress={() => setManaging(!isManaging)}
          />
        }
      />
      <SearchField value={search} onChangeText={setSearch} placeholder="SEARCH" style={styles.search} />
      {properties.length === 0 && search === '' ? (
        <View style={styles.loading}>
          <Picture name="spinner-large" />
        </View>
      ) : (
        <PropertiesList properties={properties} isManaging={isManaging} onOpened={() => setManaging(false)} />
      )}
      <Buttons isManaging={isManaging} setManaging={setManaging} />
    </View>
  );
}

/**
 * Loads the homes when the screen opens, as other members may have changed them. Loads them again whenever
 * there is none to show, for example because none matches the search.
 */
function useFullList(isEmpty: boolean) {
  const isOpening = useRef(true);
  useEffect(() => {
    if (isEmpty || isOpening.current) dispatch(['get-properties']);
    isOpening.current = false;
  }, [isEmpty]);
}

interface PropertiesListProps {
  properties: ListedProperty[];
  isManaging: boolean;
  onOpened: () => void;
}

function PropertiesList({ properties, isManaging, onOpened }: PropertiesListProps) {
  const selected = useSub('shown-property')?.id;
  const { height } = useWindowDimensions();
  const [selectedIndex] = useState(() => properties.findIndex(({ id }) => id === selected));
  // The list opens at the top, or at the selected home if that is further down than the first screen. In a
  // short list, `initialScrollIndex` must be 0: otherwise the rows above that index would not be shown.
  const startIndex = selectedIndex * propertyRowHeight > height ? selectedIndex : 0;
  const list = useRef<FlatList>(null);
  const isPlaced = useRef(false);
  /**
   * Scrolls to the selected home if its row is just below the visible rows. `startIndex` is 0 in this case:
   * it is computed from the height of the window, but the list does not fill the window. Only the first call
   * scrolls.
   */
  const place = (listHeight: number) => {
    const top = selectedIndex * propertyRowHeight;
    if (!isPlaced.current && startIndex === 0 && top + propertyRowHeight > listHeight)
      list.current?.scrollToOffset({ offset: top, animated: false });
    isPlaced.current = true;
  };
  const refresh = usePullToRefresh(() => dispatch(['get-properties']));

  const select = (property: ListedProperty) => {
    dispatch(['select-property', property, true]);
    resetToHome();
  };
  const open = (property: ListedProperty) => {
    navigateToRoute('property', { home: property.uuid });
    onOpened();
  };
  return (
    <FlatList
      data={properties}
      keyExtractor={property => property.uuid}
      renderItem={({ item }) => (
        <PropertyRow
          property={item}
          isSelected={item.id === selected}
          isManaging={isManaging}
          onPress={() => (isManaging ? open(item) : select(item))}
        />
      )}
      ref={list}
      initialScrollIndex={startIndex}
      onLayout={({ nativeEvent }) => place(nativeEvent.layout.height)}
      getItemLayout={(_, index) => ({ index, length: propertyRowHeight, offset: propertyRowHeight * index })}
      refreshControl={<RefreshControl {...refresh} />}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
    />
  );
}

function Buttons({
  isManaging,
  setManaging,
}: {
  isManaging: boolean;
  setManaging: (isManaging: boolean) => void;
}) {
  return (
    <ButtonBar isRaised>
      {isManaging ? (
        <PrimaryButton content="DONE" onPress={() => setManaging(false)} />
      ) : (
        <>
          <PrimaryButton
            content="MANAGE PROPERTIES"
            accessibilityLabel="properties-view-manage-property"
            onPress={() => setManaging(true)}
          />
          <PrimaryButton
            content="ADD NEW PROPERTY"
            accessibilityLabel="properties-view-add-new-property"
            onPress={() => navigateToRoute('property-create')}
          />
        </>
      )}
    </ButtonBar>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.surface },
  search: { marginHorizontal: 15, marginBottom: 5, marginTop: 10 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1 },
});
