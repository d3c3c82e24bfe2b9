/*
 * Takes the ZIP code of the item's home, searches for technicians near it and lists them, with a
 * field for another ZIP code and a choice of order. `ZipField` holds the text being typed, while
 * `Technicians` holds the ZIP code last searched for, which goes into both the request and its
 * key. The order is applied on the device to results that have already arrived, so changing it
 * sends no request.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { editionLink } from '@/config';
import { openUrl } from '@/device/outsideApps';
import { WithItem } from '@/features/items/WithItem';
import { counted } from '@/lib/text';
import { useRouteParams } from '@/routes';
import { request } from '@/state/requests';
import { useLoaded } from '@/state/useLoaded';
import { useSurroundings } from '@/state/useSurroundings';
import { dispatch } from '@/store';
import { Pending, PrimaryButton, Text, TextField } from '@/ui';
import { CountAndSortOrder, ItemHeading, SearchResultList } from '../pieces';
import { isWholeZipCode, sortTechnicians, type TechnicianOrder, technicianOrders } from './rules';
import { TechnicianCard } from './TechnicianCard';

/** Lists technicians who repair this kind of item, near the item's home or another ZIP code. */
export function TechniciansScreen() {
  const { item: uuid } = useRouteParams('asset-help-center-thumbtack');
  const { home, isLoading, load } = useSurroundings(uuid);
  // `Technicians` must not mount before the home is known, because its state and the field's
  // default value take the ZIP code only once, at mounting.
  if (isLoading) return <Pending isLoading what="list" onRetry={load} />;
  // Empty if the home or its postal code is missing. The screen still opens, and the first search
  // waits for a typed ZIP code.
  const homeZip = home?.address?.postalCode ?? '';
  // The key remounts `Technicians` if the home's ZIP code changes, so that the new one becomes the
  // initial value. This also resets the typed ZIP code and the chosen order.
  return (
    <WithItem uuid={uuid}>{item => <Technicians key={homeZip} item={item} homeZip={homeZip} />}</WithItem>
  );
}

function Technicians({ item, homeZip }: { item: Item; homeZip: string }) {
  // Trimmed just as `ZipField` does it. So leaving the field unchanged reports the same ZIP code,
  // and the key stays the same.
  const [zipcode, setZipcode] = useState(homeZip.trim());
  const [order, setOrder] = useState<TechnicianOrder>('HIGHEST RATING');
  // The key contains the ZIP code. Otherwise, a late answer to an earlier search could replace the results
  // for the current ZIP code.
  const key = ['thumbtack-pros', item.uuid, zipcode] as const;
  // Without a ZIP code nothing is requested, and the list's empty state is `NoResults` instead of
  // `Pending`, which would wait for an answer that can't come.
  const load = () => {
    if (zipcode)
      dispatch(request('query/thumbtack-pros', { key, variables: { assetId: item.uuid, zipcode } }));
  };
  const { data, isLoading } = useLoaded(key, load, { refetchOnOpen: true });
  // `sortTechnicians` sorts a copy, so the loaded answer keeps its own order. A missing rating or
  // review count is treated as 0 and sinks to the end.
  const technicians = sortTechnicians(data?.getThumbtackPros?.results ?? [], order);

  return (
    <SearchResultList
      data={technicians}
      keyExtractor={({ serviceId, businessName }) => `${serviceId} ${businessName}`}
      renderItem={({ item: technician }) => <TechnicianCard technician={technician} />}
      ListHeaderComponent={
        <>
          <ItemHeading caption="LET'S FIND A SERVICE TECHNICIAN FOR YOUR" item={item} />
          <ZipField initial={homeZip} onSearch={setZipcode} />
          {technicians.length > 0 && (
            <CountAndSortOrder
              count={`${counted(technicians.length, 'qualified technician')} nearby`}
              orders={technicianOrders}
              chosen={order}
              onChoose={setOrder}
            />
          )}
        </>
      }
      ListEmptyComponent={
        zipcode && !data ? <Pending isLoading={isLoading} what="list" onRetry={load} /> : <NoResults />
      }
    />
  );
}

/**
 * A pause in typing starts a search only if the ZIP code is complete, since the backend may refuse an
 * incomplete one. Leaving the field always starts a search.
 */
function ZipField({ initial, onSearch }: { initial: string; onSearch: (zipcode: string) => void }) {
  // The field gets only a default value and keeps its own text, so this state follows the typing
  // for use in the two callbacks below.
  const [text, setText] = useState(initial);
  const zipcode = text.trim();
  return (
    <TextField
      label="IN ZIPCODE"
      accessibilityLabel="property-input-street-address"
      defaultValue={initial}
      autoCapitalize="characters"
      autoComplete="postal-code"
      autoCorrect={false}
      returnKeyType="search"
      onChangeText={setText}
      onSettle={() => {
        // "6060" is held back, while "60601", "60601-1234" and "K1A 0B1" are searched for. An
        // empty field is reported too, which ends the current search.
        if (!zipcode || isWholeZipCode(zipcode)) onSearch(zipcode);
      }}
      onBlur={() => onSearch(zipcode)}
      containerStyle={styles.zip}
    />
  );
}

const NoResults = () => (
  <View style={styles.noResults}>
    <Text size={16} align="center">
      {'We did not find any results in your area.\nPlease try another search.'}
    </Text>
    <PrimaryButton content="OPEN THUMBTACK" onPress={() => openUrl(editionLink('thumbtack') ?? '')} />
  </View>
);

const styles = StyleSheet.create({
  zip: { marginHorizontal: 15 },
  noResults: { padding: 30, gap: 20 },
});
