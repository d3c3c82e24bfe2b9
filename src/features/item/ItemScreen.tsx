/*
 * Lays out the item's page from the state and actions that `useItemScreen` returns. The carousel
 * and the details are rendered even without an item, so they show during the first load;
 * everything that needs an item waits for `section`. If loading ends without an item, a retry
 * button appears, which calls the same `reload` as pulling the page down. Dialogs and the edit
 * sheet stand outside the scroll view, so they do not scroll with it.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { assetAlertStatus } from '@/features/items/status';
import { colors, SecondaryButton, Text } from '@/ui';
import { StatusBanner } from './banners/StatusBanner';
import { TaskBanner } from './banners/TaskBanner';
import { ItemCarousel } from './carousel/ItemCarousel';
import { DetailsSection } from './details/DetailsSection';
import { ItemDialogs } from './dialogs/ItemDialogs';
import { EditSheet } from './edit/EditSheet';
import { FeedbackSection } from './feedback/FeedbackSection';
import { FileGroups } from './files/FileGroups';
import { ItemHeader } from './ItemHeader';
import { PurchaseDetails } from './purchase/PurchaseDetails';
import { SupportSections } from './support/SupportSections';
import { useItemScreen } from './useItemScreen';

/** One item on a single page: what it wants, its pictures, its details, what helps with it, its files. */
export function ItemScreen() {
  const { item, isLoading, isExample, editing, dialog, actions, ...screen } = useItemScreen();
  const refresh = useRefresh(actions.reload);
  const { bottom } = useSafeAreaInsets();
  const status = item && assetAlertStatus(item);
  // Also true while there is no item, as `status` is then undefined. That has no effect, because
  // it is read only where `section` is set.
  const isIdentified = status !== 'status/rejected' && status !== 'status/processing';
  // The props shared by all parts that need a loaded item. Testing `section` also tells the
  // compiler that `item` is present.
  const section = item && { item, actions };
  return (
    <View style={styles.screen}>
      <ItemHeader item={item} actions={actions} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl {...refresh} />}
        contentContainerStyle={{ paddingBottom: bottom }}
      >
        {section && (
          // A reload hides them in their place: what stands below does not jump.
          <View style={isLoading && styles.hidden} aria-hidden={isLoading}>
            <TaskBanner {...section} />
            <StatusBanner {...section} isClarificationDismissed={screen.isClarificationDismissed} />
          </View>
        )}
        {!item && !isLoading && <NotLoaded onRetry={actions.reload} />}
        <ItemCarousel
          id={screen.id}
          item={item}
          isLoading={isLoading}
          isExample={isExample}
          parentId={screen.parentId}
          labelRequests={screen.labelRequests}
        />
        <DetailsSection item={item} actions={actions} isLoading={isLoading} isExample={isExample} />
        {section && !editing?.isClarification && (
          <>
            <SupportSections {...section} />
            {!isExample && isIdentified && <FeedbackSection {...section} />}
          </>
        )}
        {section && (
          <>
            <FileGroups {...section} />
            <PurchaseDetails {...section} />
          </>
        )}
      </ScrollView>
      {section && (
        <>
          <ItemDialogs {...section} dialog={dialog} />
          <EditSheet {...section} editing={editing} isChoosingPhoto={dialog === 'photo-source'} />
        </>
      )}
    </View>
  );
}

const NotLoaded = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.notLoaded}>
    <Text align="center">This item could not be loaded.</Text>
    <SecondaryButton content="TRY AGAIN" accessibilityLabel="error-retry-button" onPress={onRetry} />
  </View>
);

/** Nobody waits for the answer: the spinner shows that it was asked for. */
function useRefresh(reload: () => void) {
  // `RefreshControl` is controlled: unless this turns true within `onRefresh`, the spinner goes
  // away at once.
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    reload();
    // `reload` returns nothing to wait for, so the spinner stops after a fixed two seconds,
    // whether or not the item has arrived by then.
    setTimeout(() => setRefreshing(false), 2000);
  };
  return { refreshing, onRefresh };
}

/**
 * `hidden` uses opacity because the banners then keep their space in the layout. They would still
 * take taps while invisible, which `pointerEvents` prevents.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.surface },
  hidden: { opacity: 0, pointerEvents: 'none' },
  notLoaded: { margin: 15, marginTop: 30, gap: 15 },
});
