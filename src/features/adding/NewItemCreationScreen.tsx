/*
 * Renders the last step of adding an item from the phase that useCreateItem reports. While the
 * phase is 'creating' or 'saving' the buttons rest, 'ready' enables them, and 'failed' or
 * 'groupless' puts RETRY in their place. The three exits (VIEW ITEM, DONE and ADD MORE) go through
 * saveThen, which supplies the item and the group it was saved in, and each reloads the home's
 * data before it navigates. Choosing another group happens on the 'add-to' route, to which AddedTo
 * passes the present group or, without one, a place where the choice can start.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { suggestedItemsForGroupName } from '@/features/items/groupKindOfName';
import {
  type AddFlow,
  type Destination,
  navigateToRoute,
  replaceSteps,
  resetToRoutes,
  useRouteParams,
} from '@/routes';
import { dispatch, readSub } from '@/store';
import {
  colors,
  FormScrollView,
  formWidthStyle,
  HorizontalStack,
  isSmallScreen,
  LabelValueRow,
  Picture,
  PrimaryButton,
  RemoteImage,
  SecondaryButton,
  ShadowCard,
  Text,
  Touchable,
  UploadingIndicator,
  UploadProgressBar,
} from '@/ui';
import { AddItemHeader } from './AddItemHeader';
import { addSteps } from './addSteps';
import type { NewItem, TargetGroup } from './creation';
import { NameEditor } from './NameEditor';
import { type NewItemPhase, useCreateItem } from './useCreateItem';

/**
 * Creates the described item, and shows what the backend has found out about it. The user can name the item
 * and choose another group.
 */
export function NewItemCreationScreen() {
  const flow = useRouteParams('add-success');
  // The exits use the group that saveThen passes to their callbacks, not the group rendered here.
  // A callback may never run: the screen stays open if the save fails or if the name is changed
  // again meanwhile.
  const { phase, item, group, name, setName, answers, retry, saveThen } = useCreateItem(flow);
  // While the name is being edited, the other rows of the card and the buttons at the bottom are
  // hidden, so the user has to close the editor with its own DONE before leaving through an exit.
  const [isNaming, setNaming] = useState(false);
  const { bottom } = useSafeAreaInsets();
  // In these two phases there is nothing to view or save, so VIEW ITEM is left out and RETRY takes
  // the place of DONE and ADD MORE.
  const hasNoItem = phase === 'failed' || phase === 'groupless';
  // Defined by exclusion: a phase added to NewItemPhase counts as busy here until it is named in
  // one of these two lines.
  const isBusy = phase !== 'ready' && !hasNoItem;
  // Set only if the user photographed a label. It makes the name optional, and while the item is
  // being created it changes the headline and removes VIEW ITEM.
  const label = answers.nameplateImage;
  // Once there is an item, its own fields decide, even if they are empty. The typed answers only
  // fill the rows until then.
  const brand = item ? item.manufacturerName : answers.brandName;
  const model = item ? item.modelNumber : answers.modelName;

  // The group can be changed as soon as it is known, even while the item is still being created,
  // but not during a save. The bottom padding is the larger of 15 and the safe area: an inset of
  // 34 gives 34, and an inset of 0 gives 15.
  return (
    <View style={styles.page}>
      <AddItemHeader left={null} closeLabel="add-asset-success-close" loading={false} />
      <FormScrollView style={styles.page} bottomOffset={24}>
        <Text size={isSmallScreen ? 24 : 30} color={colors.accent} align="center" style={styles.headline}>
          {headlineOf(phase, item, flow.noBrand, !!label)}
        </Text>
        <ShadowCard style={styles.card}>
          <ItemPicture item={item} group={group} flow={flow} label={label?.uri} />
          <Text kind="bodyMediumText">{`PRODUCT NAME${label ? ' (OPTIONAL)' : ''}`}</Text>
          <NameEditor
            name={name}
            placeholder={answers.tagName}
            isIdentified={Boolean(brand || model || answers.tagName)}
            isOpen={isNaming}
            onToggle={setNaming}
            onChange={setName}
          />
          {isNaming ? (
            <PrimaryButton
              content="DONE"
              accessibilityLabel="new-add-success-done-button"
              onPress={() => setNaming(false)}
              style={styles.space}
            />
          ) : (
            <>
              {brand ? (
                <LabelValueRow label="BRAND" text={brand} accessibilityLabel="new-add-success-brand" />
              ) : null}
              {model ? (
                <LabelValueRow label="MODEL" text={model} accessibilityLabel="new-add-success-model" />
              ) : null}
              <AddedTo
                group={group}
                flow={flow}
                disabled={phase === 'saving' || (phase === 'creating' && !group)}
              />
              {!hasNoItem && !(label && phase === 'creating') && (
                <PrimaryButton
                  content="VIEW ITEM"
                  accessibilityLabel="new-add-success-view-item"
                  disabled={isBusy}
                  onPress={() => saveThen(showItem)}
                  style={styles.space}
                />
              )}
              {isBusy ? (
                <View style={styles.space}>
                  <UploadingIndicator />
                </View>
              ) : (
                item && <Identification item={item} />
              )}
            </>
          )}
        </ShadowCard>
      </FormScrollView>
      {!isNaming && (
        <HorizontalStack gap={15} style={[styles.buttons, { paddingBottom: Math.max(15, bottom) }]}>
          {hasNoItem ? (
            <PrimaryButton
              content="RETRY"
              accessibilityLabel="error-retry-button"
              onPress={retry}
              style={styles.button}
            />
          ) : (
            <>
              <SecondaryButton
                content={style => <Text style={[style, isBusy && styles.resting]}>DONE</Text>}
                accessibilityLabel="new-add-success-done-button"
                disabled={isBusy}
                onPress={() => saveThen((_, savedIn) => finish(savedIn))}
                style={styles.button}
              />
              <PrimaryButton
                content="ADD MORE"
                accessibilityLabel="new-add-success-add-more"
                disabled={isBusy}
                onPress={() => saveThen((_, savedIn) => addMore(flow, savedIn))}
                style={styles.button}
              />
            </>
          )}
        </HorizontalStack>
      )}
    </View>
  );
}

/**
 * The first line that applies wins, so the order matters. The phase comes before the item, because
 * a failure must show whatever else is known.
 */
function headlineOf(
  phase: NewItemPhase,
  item: NewItem | undefined,
  noBrand?: boolean,
  hasLabel?: boolean,
): string {
  if (phase === 'failed') return 'Something went wrong.';
  if (phase === 'groupless') return 'Your item needs a group.';
  if (phase === 'creating' && hasLabel) return 'One moment...';
  // A space, so that the headline keeps its height until its text is known.
  if (!item) return ' ';
  // Comes before the checks of alertStatus, so an item without a brand gets this headline even
  // while its status is 'processing'.
  if (noBrand) return 'Added!';
  if (item.alertStatus === 'processing') return "Thanks. We're on it!";
  if (item.alertStatus === 'errored') return 'We need some help with your item';
  // Reached with every other status, including null, which an item has after it was identified.
  return 'Great. We found it!';
}

/**
 * Shown only when the screen is not busy and has an item. The bar does not measure anything: it
 * stands at 0.1 during processing and at 1 afterwards.
 */
function Identification({ item }: { item: NewItem }) {
  if (item.alertStatus === 'errored') return null;
  const isProcessing = item.alertStatus === 'processing';
  return (
    <View style={styles.space}>
      <UploadProgressBar
        progress={isProcessing ? 0.1 : 1}
        labelLeft="PROCESSING"
        labelRight={isProcessing ? '(24-48 HRS)' : 'COMPLETE'}
      />
    </View>
  );
}

interface ItemPictureProps {
  item: NewItem | undefined;
  group: TargetGroup | undefined;
  flow: AddFlow;
  /**
   * The uri of the photographed label, or undefined if the item was typed.
   */
  label: string | undefined;
}
/**
 * Shows the picture that the backend has found for the item. Until then, it shows the photo of the item's
 * label, or a drawing if the app had suggested this item.
 */
function ItemPicture({ item, group, flow, label }: ItemPictureProps) {
  // A picture from the backend wins over both others. The drawing is looked up only if there is a
  // label, and it then takes precedence over the photo of that label.
  const found = item?.primaryImage?.link;
  const kind = label && suggestedItemsForGroupName(group?.name)?.[flow.tagId ?? ''];
  // A typed item has no picture of its own, so the space stays out of the card until the backend
  // has found one.
  if (!found && !label) return null;
  return (
    <View style={styles.picture}>
      {found || !kind ? (
        <RemoteImage source={found ?? label ?? ''} width={100} height={100} />
      ) : (
        <Picture name={kind} size={100} />
      )}
    </View>
  );
}

/**
 * The place to pass to the group chooser when the item has no group yet. The chooser then lists the groups of
 * the home in which the user started to add the item.
 */
const startOf = ({ parentId, home }: AddFlow) =>
  [parentId, home?.uuid].find(place => place && readSub('surroundings', place));

interface AddedToProps {
  group: TargetGroup | undefined;
  flow: AddFlow;
  disabled: boolean;
}
/**
 * Without a group, startOf picks the first place that 'surroundings' knows: the flow's parentId,
 * or else its home. An item started in 'loft' therefore opens the chooser with 'loft', even if
 * another home is shown. If neither is known, chosen is undefined.
 */
const AddedTo = ({ group, flow, disabled }: AddedToProps) => (
  <LabelValueRow
    label="ADDED TO"
    content={
      <Touchable
        accessibilityLabel="new-add-success-added-to"
        disabled={disabled}
        onPress={() => navigateToRoute('add-to', { chosen: group?.id ?? startOf(flow) })}
        style={styles.addedTo}
      >
        <Text kind="bodyRegularText" size={14} color={colors.secondaryText}>
          {/* If the item has no group yet, the user can choose or create one here, then tap RETRY. */}
          {group ? group.name : !disabled && 'Tap to add'}
        </Text>
        <Picture name="arrow-right" />
      </Touchable>
    }
  />
);

/**
 * Each exit calls this before it navigates, so that the home's groups and promos are requested
 * again now that an item has been added.
 */
function reloadHome() {
  dispatch(['get-asset-groups']);
  dispatch(['get-promos']);
}
/**
 * The 'asset-group' route expects the group inside data, both when it is opened by showItem and by
 * finish.
 */
const groupRoute = (group: TargetGroup) => ({ data: { id: group.id, name: group.name } });

/**
 * Builds a new stack instead of pushing a screen, so going back from the item leads to its group
 * and then to the home. Without a group the stack is just the home and the item.
 */
function showItem({ uuid }: NewItem, group: TargetGroup | undefined) {
  const groupScreen: Destination[] = group ? [['asset-group', groupRoute(group)]] : [];
  reloadHome();
  resetToRoutes(['home'], ...groupScreen, ['asset', { id: uuid, shouldFetch: true }]);
}

/**
 * Ends the steps in the group that received the item, or at the home if there is none.
 */
function finish(group: TargetGroup | undefined) {
  reloadHome();
  if (group) replaceSteps(addSteps, 'asset-group', groupRoute(group));
  else replaceSteps(addSteps, 'home');
}

/** Starts adding another item, in the same group and with the same method (photo or typing). */
function addMore({ addMode, groupId }: AddFlow, group: TargetGroup | undefined) {
  // Only addMode and groupId are carried over, so the answers and the tag of the finished item
  // cannot leak into the next one. The parent is the group in which the item was saved, which may
  // differ from the one where the flow began.
  reloadHome();
  // Any mode other than 'manual', including a missing one, starts with the camera.
  const next = addMode === 'manual' ? 'add-item' : 'camera';
  replaceSteps(addSteps, next, { addMode, groupId, parentId: group?.id });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  headline: { margin: 15, marginTop: 30 },
  card: { margin: 15 },
  picture: { alignItems: 'center', paddingBottom: 15 },
  space: { marginTop: 15 },
  addedTo: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  buttons: { ...formWidthStyle, padding: 15 },
  button: { flex: 1 },
  resting: { color: colors.secondaryText },
});
