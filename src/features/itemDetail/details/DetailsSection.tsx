/*
 * Lays out the details of an item from top to bottom and decides which parts appear. Without an
 * item it shows placeholders while loading, and otherwise nothing. With an item, the rows get
 * their data from `item`, edits go through `actions`, and links open a web page or another screen.
 * The placeholders stay over a present item until the first load has ended, so the switch between
 * the two stages depends on both `item` and `isLoading`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
import { PromotionTile } from '@/features/guides/PromotionTile';
import { WebSearchRow } from '@/features/guides/WebSearchRow';
import { itemHelpAvailable } from '@/features/items/helpCenter';
import { ageCondition, ageText, lifeCondition } from '@/features/items/life';
import { findAProLink } from '@/features/items/links';
import { assetDisplayName } from '@/features/items/names';
import { useToday } from '@/features/tasks/useToday';
import { navigateToRoute } from '@/routes';
import { borderTopStyle, PrimaryButton, Text } from '@/ui';
import type { ItemActions } from '../types';
import { EditPencil } from './EditPencil';
import { ItemDetailRow } from './ItemDetailRow';
import { ItemIdentity } from './ItemIdentity';
import { LifeSummary } from './LifeSummary';
import { PurchaseRows } from './PurchaseRows';
import { RecallState } from './RecallState';
import { IdentitySkeleton, TitleSkeleton } from './Skeletons';

interface DetailsSectionProps {
  /** Absent until the item is loaded. */
  item: Item | undefined;
  /**
   * Can be true while `item` is already present. Placeholders then show only if no load has ended
   * since this component was mounted.
   */
  isLoading: boolean;
  /** Asks whether the item was identified correctly. Falsy if the item is an example or not identified. */
  feedback: ReactNode;
  actions: ItemActions;
}

/** The known details of the item, and buttons to add missing ones. */
export function DetailsSection({ item, isLoading, feedback, actions }: DetailsSectionProps) {
  // This hook has to run before the early return below, because React needs the same hooks in the
  // same order on each render.
  const isFirstLoad = useIsFirstLoad(isLoading);
  if (!item) {
    // If loading ends without an item, this yields `false`, which React renders as nothing.
    return (
      isLoading && (
        <View style={styles.section}>
          <TitleSkeleton />
          <View style={styles.empty}>
            <IdentitySkeleton />
          </View>
        </View>
      )
    );
  }
  // A blank name hides the title together with its pencil. The nickname can still be edited, as
  // the pencil in `ItemIdentity` opens the same field.
  const name = assetDisplayName(item);
  const proLink = findAProLink(item);
  // `IdentitySkeleton` is positioned absolutely, so it shares a plain `View` with `ItemIdentity`
  // and covers just that box. The real content is already laid out beneath it when it fades out.
  return (
    <View style={styles.section}>
      {isFirstLoad ? (
        <TitleSkeleton />
      ) : (
        name.trim() !== '' && (
          <View style={styles.title}>
            <Text kind="probaMediumText" size={26} style={styles.name}>
              {name}
            </Text>
            <EditPencil onPress={() => actions.edit('nickname')} />
          </View>
        )
      )}
      {itemHelpAvailable(item) && <HelpPrompt item={item} />}
      <View>
        <ItemIdentity item={item} feedback={feedback} actions={actions} />
        {isFirstLoad && <IdentitySkeleton />}
      </View>
      {offers.assetSearch && <WebSearchRow item={item} />}
      <RecallState item={item} />
      <View style={styles.facts}>
        <PurchaseRows item={item} />
        <AgeRow item={item} />
        <ItemDetailRow
          label="EXPECTED USEFUL LIFE REMAINING"
          value={<LifeSummary item={item} />}
          condition={lifeCondition(item)}
        />
      </View>
      <PromotionTile item={item} />
      {proLink && <PrimaryButton content="FIND A PRO" onPress={() => openUrl(proLink)} />}
      {offers.askQuestion && feedback && <Community item={item} />}
    </View>
  );
}

/** True until the item has loaded for the first time. Later reloads show no placeholders. */
function useIsFirstLoad(isLoading: boolean): boolean {
  // Starts as loaded if no load is running at mount, so an item that is already there appears
  // without placeholders.
  const [isLoaded, setLoaded] = useState(!isLoading);
  // Setting state during render makes React render again at once, before the children, so no frame
  // shows an outdated placeholder. The `!isLoaded` check stops this from looping, and since
  // nothing sets the state back to false, later loads have no effect.
  if (!isLoading && !isLoaded) setLoaded(true);
  return !isLoaded;
}

const HelpPrompt = ({ item }: { item: Item }) => (
  <View style={styles.prompt}>
    <Text>Need a technician, or have a question?</Text>
    <PrimaryButton
      content="GET HELP"
      onPress={() => {
        logClickEvent('get_expert_help');
        navigateToRoute('asset-help-center', { item: item.uuid });
      }}
    />
  </View>
);

/**
 * A component of its own, because `useToday` is a hook and could not be called in `DetailsSection`
 * after its early return.
 */
const AgeRow = ({ item }: { item: Item }) => (
  <ItemDetailRow label="APPROXIMATE AGE" value={ageText(item, useToday())} condition={ageCondition(item)} />
);

/**
 * Rendered only if `feedback` is truthy, so it is left out for examples and items that are not
 * identified. An empty tag name gives “Other users own this item”.
 */
const Community = ({ item }: { item: Item }) => (
  <View style={styles.prompt}>
    <Text kind="sectionLabelText">ABODELY COMMUNITY</Text>
    <Text>Other users own this {item.tagName || 'item'}</Text>
    <PrimaryButton
      content="ASK OTHER OWNERS A QUESTION"
      accessibilityLabel="asset-ask-a-question-btn"
      onPress={() => navigateToRoute('asset-question', { item: item.uuid })}
    />
  </View>
);

/**
 * `empty` needs its minimum height because the placeholder inside it is positioned absolutely and
 * adds no height.
 */
const styles = StyleSheet.create({
  section: { padding: 15, gap: 15 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // Breaks a long word, which would otherwise push the edit button off the screen.
  name: { flex: 1, minWidth: 0 },
  empty: { minHeight: 215 },
  prompt: { gap: 10 },
  facts: { ...borderTopStyle, paddingTop: 8 },
});
