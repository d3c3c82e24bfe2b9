/*
 * Lists the providers of an item's home; a tap makes one of them the installer and closes the
 * screen. The outer component reloads the item and waits until the item and its home are known,
 * and the inner one then loads that home's providers. The choice goes through `usePurchaseForm`,
 * whose form also tells which row is checked.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Item, ServiceProvider } from '@/backend';
import { WithItem } from '@/features/items/WithItem';
import { serviceProviderName } from '@/features/providers/names';
import { useProviders } from '@/features/providers/useProviders';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute, useCloseScreen, useRouteParams } from '@/routes';
import { useSurroundings } from '@/state/useSurroundings';
import { dispatch } from '@/store';
import { ButtonBar, colors, Pending, Picture, PrimaryButton, shadowCardStyle, Text, Touchable } from '@/ui';
import { usePurchaseForm } from './usePurchaseForm';

/**
 * Picks the item's installer among the providers of the item's home. The purchase form, which is open below
 * this screen, saves the choice.
 */
export function ProviderPickerScreen() {
  const { item } = useRouteParams('pick-service-provider');
  const { home, isLoading, load } = useSurroundings(item);
  // The item may have been moved to another home on another phone. So reload it, to show the providers of its
  // present home.
  useEffect(() => dispatch(['get-asset', { id: item }]), [item]);
  // Inside `WithItem`, `item` is the loaded item and no longer its uuid. The key gives each home
  // its own `Picker`: if the reload shows that the item has moved, the picker is mounted afresh
  // for the new home.
  return (
    <View style={styles.screen}>
      <WithItem uuid={item}>
        {item =>
          home ? (
            <Picker key={home.uuid} item={item} home={home.uuid} />
          ) : (
            <Pending isLoading={isLoading} what="list" onRetry={load} />
          )
        }
      </WithItem>
    </View>
  );
}

/**
 * Needs a loaded item and a known home, so it is rendered only when both exist. A provider that is
 * added from here reaches the list through the reload that follows its creation.
 */
function Picker({ item, home }: { item: Item; home: Uuid }) {
  const { form, change } = usePurchaseForm(item);
  const { providers, isLoading, load } = useProviders(home);
  const closeScreen = useCloseScreen();
  const pick = ({ id, uuid }: ServiceProvider) => {
    change({ installation: { installer: { id, uuid } } });
    closeScreen();
  };
  // Read-only providers can't be picked, so the rows may be empty although `providers` is not.
  // With two read-only providers the text asks for the one who installed the item; with no
  // providers at all it says that there are none yet. While `providers` is undefined, the list
  // isn't loaded, and `Pending` takes the place of both texts.
  return (
    <>
      <FlatList
        data={providers?.filter(({ readOnly }) => !readOnly)}
        keyExtractor={({ id }) => `service-provider-${id}`}
        renderItem={({ item: provider }) => (
          <Row
            provider={provider}
            isPicked={provider.id === form.installation?.installer?.id}
            onPress={() => pick(provider)}
          />
        )}
        ListEmptyComponent={
          providers ? (
            <View style={styles.none}>
              <Picture name="service-provider-black" size={72} tint={colors.hairline} />
              <Text color={colors.secondaryText}>
                {providers.length > 0
                  ? 'Add the service provider who installed it.'
                  : 'No service providers yet.'}
              </Text>
            </View>
          ) : (
            <Pending isLoading={isLoading} what="list" onRetry={load} />
          )
        }
        contentContainerStyle={styles.list}
      />
      <ButtonBar style={styles.bar}>
        <PrimaryButton
          content="ADD SERVICE PROVIDER"
          onPress={() => navigateToRoute('service-provider-edit', { home })}
        />
      </ButtonBar>
    </>
  );
}

interface RowProps {
  provider: ServiceProvider;
  isPicked: boolean;
  onPress: () => void;
}

/**
 * The second line appears only if it adds something. For a provider with nothing but a company,
 * `serviceProviderName` already returns the company, so it isn't repeated; Ann Lee of Pipes gets
 * both lines.
 */
function Row({ provider, isPicked, onPress }: RowProps) {
  const name = serviceProviderName(provider);
  const company = provider.companyName;
  return (
    <Touchable aria-selected={isPicked} onPress={onPress} style={styles.row}>
      {isPicked && <Picture name="check" />}
      <View style={styles.names}>
        <Text kind="probaMediumText" size={14} numberOfLines={1}>
          {name.toUpperCase()}
        </Text>
        {company && company !== name ? (
          <Text size={12} color={colors.secondaryText} numberOfLines={1}>
            {company.toUpperCase()}
          </Text>
        ) : null}
      </View>
    </Touchable>
  );
}

/**
 * `flexGrow` in `list` stretches the content to the full height, which gives `none` the room to
 * centre its picture and text.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  list: { flexGrow: 1, padding: 15, gap: 10 },
  row: {
    ...shadowCardStyle,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 15,
    gap: 12,
  },
  names: { flex: 1, gap: 2 },
  none: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 15 },
  bar: { backgroundColor: colors.surface },
});
