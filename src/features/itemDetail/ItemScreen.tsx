/*
 * Lays out what useItemScreen returns: a header that stays in place, a scrolling page, and the
 * edit sheet and dialogs on top. The header, carousel and details are rendered even without an
 * item, while the other sections wait for it. Sections are handed `actions` to call, and what is
 * being edited or asked comes back from the hook as `editing` and `dialog`.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { PartsManualsAndVideos } from '@/features/guides/PartsManualsAndVideos';
import { PromotionCard } from '@/features/items/promotions/PromotionCard';
import { assetAlertStatus } from '@/features/items/status';
import { useAnswer } from '@/state/shared';
import {
  borderBottomStyle,
  borderTopStyle,
  colors,
  NotLoaded,
  sectionDividerStyle,
  usePullToRefresh,
} from '@/ui';
import { OverdueTaskBanner } from './banners/OverdueTaskBanner';
import { StatusBanner } from './banners/StatusBanner';
import { ItemPictureCarousel } from './carousel/ItemPictureCarousel';
import { DetailsSection } from './details/DetailsSection';
import { ItemDialogs } from './dialogs/ItemDialogs';
import { ItemEditSheet } from './edit/ItemEditSheet';
import { FeedbackBlock } from './feedback/FeedbackBlock';
import { OwnContentSections } from './files/OwnContentSections';
import { ItemHeader } from './ItemHeader';
import { PurchaseDetails } from './purchase/PurchaseDetails';
import { useItemScreen } from './useItemScreen';

/**
 * The item's screen. From top to bottom: what needs attention, pictures, details, manuals and videos, the
 * user's own tasks and files, and the purchase.
 */
export function ItemScreen() {
  const { item, isLoading, isExample, editing, dialog, actions, ...screen } = useItemScreen();
  const refresh = usePullToRefresh(actions.reload);
  const { bottom } = useSafeAreaInsets();
  // Held here rather than in the feedback block, because the block can be rendered in two places,
  // which must agree.
  const [isCelebrating, setCelebrating] = useState(false);
  const promotions = useAnswer('promos')?.data?.me?.rendoPromoData;
  // Undefined as long as there is no item. Checking `section` therefore also proves to the
  // compiler that the item is there, and spreading it passes both props.
  const section = item && { item, actions };
  // One element for two uses: it is passed to the details and also placed below the promotions. It
  // is falsy for an example and for an item that is not identified, which also removes the
  // bordered box around it.
  const feedback = item && !isExample && isIdentified(item) && (
    <FeedbackBlock item={item} isCelebrating={isCelebrating} setCelebrating={setCelebrating} />
  );
  // The error with its retry needs both a missing item and a finished load, so it does not flash
  // up during the first load. While the user clarifies a rejected item, manuals, promotions and
  // feedback are left out, but the own files and the purchase stay.
  return (
    <View style={styles.screen}>
      <ItemHeader item={item} actions={actions} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl {...refresh} />}
        contentContainerStyle={styles.page}
      >
        {section && (
          // During a reload the banners are invisible but keep their space, so that nothing below them jumps.
          <View style={isLoading && styles.hidden} aria-hidden={isLoading}>
            <OverdueTaskBanner {...section} />
            <StatusBanner {...section} isClarificationDismissed={screen.isClarificationDismissed} />
          </View>
        )}
        {!item && !isLoading && <NotLoaded what="item" onRetry={actions.reload} />}
        <ItemPictureCarousel
          id={screen.id}
          item={item}
          isLoading={isLoading}
          isExample={isExample}
          labelRequests={screen.labelRequests}
        />
        <DetailsSection item={item} actions={actions} isLoading={isLoading} feedback={feedback} />
        {section && (
          <View style={[styles.lower, { paddingBottom: bottom }]}>
            {!editing?.isClarification && (
              <View>
                <PartsManualsAndVideos item={section.item} />
                <PromotionCard promotions={promotions} />
                <View style={sectionDividerStyle} />
                {feedback && <View style={styles.feedback}>{feedback}</View>}
              </View>
            )}
            <OwnContentSections {...section} />
            <PurchaseDetails item={section.item} />
          </View>
        )}
      </ScrollView>
      {section && (
        <>
          <ItemEditSheet {...section} editing={editing} isChoosingPhoto={dialog === 'photo-source'} />
          {/* Last, since later overlays lie above earlier ones: the delete dialog belongs above the form. */}
          <ItemDialogs {...section} dialog={dialog} />
        </>
      )}
    </View>
  );
}

/**
 * Rejected and processing are the two states without a known product. Any other status counts as
 * identified, so a recalled item still asks for feedback.
 */
function isIdentified(item: Item): boolean {
  const status = assetAlertStatus(item);
  return status !== 'status/rejected' && status !== 'status/processing';
}

/**
 * `page` has to grow to the height of the scroll view, or `lower` would have no free space to grow
 * into.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.surface },
  page: { flexGrow: 1 },
  // Grey down to the bottom of the screen, even if the page is short.
  lower: { ...borderTopStyle, flexGrow: 1, backgroundColor: colors.ground },
  feedback: { ...borderBottomStyle, paddingVertical: 20, marginHorizontal: 15 },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
