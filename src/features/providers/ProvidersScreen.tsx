/*
 * Shows the providers of the shown home in one of two modes. Normally a tap opens the details and
 * a bar offers to add a provider; in editing mode a tap opens the form and each row has a delete
 * button. Opening a provider or asking to delete one ends editing mode. Until there is a list, a
 * spinner or a retry message takes its place.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ServiceProvider } from '@/backend';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import {
  ButtonBar,
  colors,
  IconButton,
  labelProps,
  NotLoaded,
  Picture,
  PrimaryButton,
  ScreenHeader,
} from '@/ui';
import { DeleteProviderPrompt } from './DeleteProviderPrompt';
import { ProviderRow } from './ProviderRow';
import { useProviders } from './useProviders';

/**
 * Lists the service providers of the home that is shown. Editing mode leaves out those that the user may not
 * change.
 */
export function ProvidersScreen() {
  const home = useSub('shown-property')?.uuid;
  // An empty array counts as loaded and shows the grey picture, whereas undefined shows the
  // spinner or the retry message. A list that is already there stays visible even while
  // `isLoading` is true.
  const { providers, isLoading, load } = useProviders(home);
  const [isEditing, setEditing] = useState(false);
  // The provider whose deletion is being confirmed; undefined means that no prompt is open. It is
  // kept apart from `isEditing`, so the prompt survives the end of editing mode.
  const [deleting, setDeleting] = useState<ServiceProvider>();
  // Pads the list only in editing mode, when no button bar stands below it. With an inset of 34,
  // the padding is 34 while editing and 0 otherwise.
  const { bottom } = useSafeAreaInsets();

  // `isEditing` keeps the value of this render, so the mode in which the user tapped decides the
  // route. Editing mode is then reset, and the user comes back to the normal list.
  const open = ({ id }: ServiceProvider) => {
    navigateToRoute(isEditing ? 'service-provider-edit' : 'service-provider', { home, provider: id });
    setEditing(false);
  };
  // Only opens the prompt; the deletion itself starts there. No `onDeleted` is passed, since this
  // screen stays open and `onClose` clears `deleting` whether or not it succeeded.
  const askToDelete = (provider: ServiceProvider) => {
    setDeleting(provider);
    setEditing(false);
  };

  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={isEditing ? 'EDIT SERVICE PROVIDERS' : 'MY SERVICE PROVIDERS'}
        right={
          <IconButton
            icon={isEditing ? 'done' : 'nav-edit'}
            accessibilityLabel={`service-providers-button-${isEditing ? 'edit' : 'done'}`}
            onPress={() => setEditing(!isEditing)}
          />
        }
      />
      {providers ? (
        <FlatList
          {...labelProps('service-providers-scroll-view')}
          data={isEditing ? providers.filter(({ readOnly }) => !readOnly) : providers}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <ProviderRow
              provider={item}
              onPress={() => open(item)}
              onDelete={isEditing ? () => askToDelete(item) : undefined}
            />
          )}
          ListEmptyComponent={
            <View style={styles.centre}>
              <Picture name="service-provider-black" size={72} tint={colors.hairline} />
            </View>
          }
          contentContainerStyle={{ flexGrow: 1, paddingBottom: isEditing ? bottom : 0 }}
        />
      ) : (
        <View style={styles.centre}>
          {isLoading ? <Picture name="spinner-large" /> : <NotLoaded what="list" onRetry={load} />}
        </View>
      )}
      {!isEditing && (
        <ButtonBar isRaised>
          <PrimaryButton
            content="ADD NEW SERVICE PROVIDER"
            accessibilityLabel="service-provider-add-button"
            onPress={() => navigateToRoute('service-provider-edit', { home })}
          />
        </ButtonBar>
      )}
      {home && deleting && (
        <DeleteProviderPrompt home={home} provider={deleting} onClose={() => setDeleting(undefined)} />
      )}
    </View>
  );
}

/**
 * `centre` fills its parent. For the picture of an empty list this works only because the list's
 * content container has `flexGrow: 1`; otherwise the container would be no taller than the
 * picture, which would sit at the top.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
