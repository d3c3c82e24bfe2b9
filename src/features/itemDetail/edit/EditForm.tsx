/*
 * Shows an item's draft as a form and reports each change to its owner, without keeping a copy.
 * `EditForm` builds the props of its text fields from the draft and from `useFields`, which looks
 * after focus and scrolling. The date and the group have their own components, because they are
 * chosen from lists and not typed. Checking and saving are left to the owner, which `onSubmit`
 * calls.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { offers } from '@/config';
import { searchBrands, searchItemKinds, searchModels } from '@/features/items/catalogueSearch';
import { monthNames, today } from '@/lib/dates';
import { useFlag } from '@/state/shared';
import { useSurroundings } from '@/state/useSurroundings';
import { useSub } from '@/store';
import {
  AutocompleteField,
  colors,
  DropdownField,
  FocusHighlightTextField,
  FormScrollView,
  OutlinedButton,
  PhotoField,
  PrimaryButton,
  Text,
  TextButton,
  useFormFields,
} from '@/ui';
import type { ItemEditSheetState } from '../types';
import type { ItemDraft } from './draft';
import { RejectionBanner } from './RejectionBanner';

/**
 * `isClarification` and `field` come from `ItemEditSheetState`. The first decides which fields and
 * buttons are shown, the second where the form begins.
 */
interface EditFormProps extends ItemEditSheetState {
  item: Item;
  draft: ItemDraft;
  /**
   * Gets only the fields that have changed. The owner must merge them into the draft and pass it
   * back, or the typed text does not appear.
   */
  onChange: (fields: Partial<ItemDraft>) => void;
  /** The user has tried to save a manufacturing date with only a month or only a year. */
  isHalfDateRefused: boolean;
  onAddPhoto: () => void;
  /**
   * Called by the main button, and by the keyboard's submit key in the last text field: the serial
   * number, or the comment when clarifying.
   */
  onSubmit: () => void;
  onDelete: () => void;
  onCancel: () => void;
}

/**
 * The form to correct an item. If the item's label could not be read, the form asks for details that
 * help to identify the item.
 */
export function EditForm({
  item,
  draft,
  onChange,
  isClarification,
  field,
  isHalfDateRefused,
  ...on
}: EditFormProps) {
  const { bottom } = useSafeAreaInsets();
  // The flag is kept per item, so the deletion of another item does not disable the button here.
  const isDeleting = useFlag('assetEditDeleteInProgress')?.[item.uuid] === true;
  const { pageRef, propsOf } = useFields(field);
  // The props that tie a text field to its key in the draft. `value` and `onChangeText` come after
  // the spread, so they win over props of the same name from `propsOf`.
  const textOf = (key: TextKey, next?: TextKey) => ({
    ...propsOf(key, next),
    value: draft[key],
    onChangeText: (text: string) => onChange({ [key]: text }),
  });
  // For fields with suggestions. These are plain strings, so each one serves as its own key and
  // its own name.
  const matching = (key: TextKey, next: TextKey) => ({
    ...textOf(key, next),
    input: FocusHighlightTextField,
    keyOf: String,
    nameOf: String,
    // Choosing a suggestion sets the same single field as typing does. A chosen model leaves the
    // brand as it is, although the brand is passed to the search for models.
    onSelect: (name: string) => onChange({ [key]: name }),
  });

  // The three fields with suggestions have a falling `zIndex` (3, 2, 1), so that the list of an
  // upper field lies over the fields below it. Without this, later siblings would be drawn on top
  // of the list.
  return (
    <FormScrollView ref={pageRef} contentContainerStyle={{ paddingTop: 15, paddingBottom: bottom + 15 }}>
      {isClarification && <RejectionBanner code={item.rejectionCode} />}
      {(isClarification || !item.primaryImage) && (
        <PhotoField
          photo={draft.photo}
          text="Product Label Photo"
          picture={isClarification ? 'nameplate-fixme' : undefined}
          accessibilityLabel="add-item-button-add-photo"
          style={styles.photo}
          onAdd={on.onAddPhoto}
          onRemove={() => onChange({ photo: undefined })}
        />
      )}
      <FocusHighlightTextField
        {...textOf('nickname', 'tagName')}
        label="Item Display Name"
        accessibilityLabel="edit-item-input-display-name"
        optional
      />
      <View style={{ zIndex: 3 }}>
        <AutocompleteField
          {...matching('tagName', 'manufacturerName')}
          search={searchItemKinds}
          label="What Is This?"
          accessibilityLabel="edit-item-input-what-is-this"
        />
      </View>
      <View style={{ zIndex: 2 }}>
        <AutocompleteField
          {...matching('manufacturerName', 'modelNumber')}
          search={searchBrands}
          label="Brand"
          accessibilityLabel="edit-item-input-brand"
          autoCorrect={false}
          optional
        />
      </View>
      <View style={{ zIndex: 1 }}>
        <AutocompleteField
          {...matching('modelNumber', 'serialNumber')}
          search={typed => searchModels(draft.manufacturerName, typed)}
          disableCompletion={!offers.modelMatches}
          label="Model"
          accessibilityLabel="edit-item-input-model-number"
          autoCapitalize="characters"
          autoCorrect={false}
          optional
        />
      </View>
      <FocusHighlightTextField
        {...textOf('serialNumber', isClarification ? 'transcriptionComment' : undefined)}
        {...(!isClarification && { onSubmitEditing: on.onSubmit })}
        label="Serial Number"
        accessibilityLabel="edit-item-input-serial-number"
        autoCapitalize="characters"
        autoCorrect={false}
        optional
      />
      <ManufactureDate
        month={draft.manufactureMonth}
        year={draft.manufactureYear}
        isHalfRefused={isHalfDateRefused}
        onChange={onChange}
      />
      {isClarification ? (
        <FocusHighlightTextField
          {...textOf('transcriptionComment')}
          label="Comment"
          accessibilityLabel="asset-clarify-comment"
          description="Add any comments that might help identify the product."
          multiline
          submitBehavior="blurAndSubmit"
          onSubmitEditing={on.onSubmit}
          optional
        />
      ) : (
        <GroupField item={item} groupId={draft.groupId} onChange={groupId => onChange({ groupId })} />
      )}
      <View style={styles.buttons}>
        <PrimaryButton content={isClarification ? 'SEND' : 'DONE'} onPress={on.onSubmit} />
        {!isClarification && (
          <OutlinedButton
            kind="danger"
            content={isDeleting ? 'DELETING...' : 'DELETE'}
            disabled={isDeleting}
            onPress={on.onDelete}
          />
        )}
        <OutlinedButton content="CANCEL" onPress={on.onCancel} />
      </View>
    </FormScrollView>
  );
}

/**
 * The draft's fields that are typed. Only these can be focused through `useFields`. The month,
 * year, group and photo have other controls.
 */
type TextKey =
  'nickname' | 'tagName' | 'manufacturerName' | 'modelNumber' | 'serialNumber' | 'transcriptionComment';

/**
 * Focuses the given field first. Each field that gets the focus scrolls to the top, to make room for the
 * suggestions below it.
 */
function useFields(first: ItemEditSheetState['field']) {
  const { pageRef, fields } = useFormFields<TextKey>();
  // A ref and not state, because only the timer reads it and a change needs no new render.
  const hasBegun = useRef(false);

  // An effect event, so that the effect can run just once and still use the latest `first`. The
  // owner clears `field` when it changes pages, so a form that returns from the photo page does
  // not jump to that field again.
  const begin = useEffectEvent(() => {
    // If the user has already tapped a field, the focus stays there: moving it now could
    // interrupt a tap on a button.
    if (hasBegun.current) return;
    // The date consists of dropdowns, which are not among the fields that can be focused.
    // Scrolling to the end brings it into view instead. Without a `first`, the form stays at the
    // top.
    if (first === 'manufactureDate') pageRef.current?.scrollToEnd();
    else if (first) fields.focus(first);
  });
  useEffect(() => {
    // Waits until the sheet has slid in.
    const timer = setTimeout(() => begin(), 500);
    // If the form closes within the 500 ms, nothing is focused or scrolled any more.
    return () => clearTimeout(timer);
  }, []);

  // `pageRef` must be attached to the scroll view of the form, since `begin` scrolls through it.
  return {
    pageRef,
    propsOf: (key: TextKey, next?: TextKey) => ({
      ...fields.propsOf(key, next),
      // Comes after the spread, so it replaces any `onFocus` that `fields.propsOf` returns.
      onFocus: () => {
        hasBegun.current = true;
        fields.scrollTo(key);
      },
    }),
  };
}

interface ManufactureDateProps {
  month: number | undefined;
  year: number | undefined;
  /**
   * The owner passes true only while the date is still half filled, so the message goes away once
   * the date is completed or cleared.
   */
  isHalfRefused: boolean;
  /**
   * Each dropdown reports only its own part. "Clear" empties both in one call, so no half date
   * arises in between.
   */
  onChange: (fields: Partial<ItemDraft>) => void;
}
/**
 * Months count from 1 but `monthNames` from 0, hence the `- 1` in `nameOf`: month 3 shows
 * `monthNames[2]`.
 */
const months = monthNames.map((_, index) => index + 1);

function ManufactureDate({ month, year, isHalfRefused, onChange }: ManufactureDateProps) {
  // From this year back to 1900, newest first. In 2024 the length is 125, and the last entry is
  // 2024 - 124 = 1900.
  const years = Array.from({ length: today().year - 1899 }, (_, ago) => today().year - ago);
  return (
    <View>
      <Text kind="probaMediumText" size={13} color={colors.secondaryText} style={styles.caption}>
        Manufacturing Date
      </Text>
      <View style={styles.date}>
        <View style={styles.datePart}>
          <DropdownField
            label="Month"
            accessibilityLabel="edit-item-dropdown-manufacture-month"
            data={months}
            nameOf={month => monthNames[Number(month) - 1] ?? ''}
            value={month}
            onChange={manufactureMonth => onChange({ manufactureMonth })}
            isOnPanel
          />
        </View>
        <View style={styles.datePart}>
          <DropdownField
            label="Year"
            accessibilityLabel="edit-item-dropdown-manufacture-year"
            data={years}
            value={year}
            onChange={manufactureYear => onChange({ manufactureYear })}
            isOnPanel
          />
        </View>
      </View>
      {isHalfRefused && (
        <View style={styles.refusal}>
          <Text size={12} color={colors.error} accessibilityLiveRegion="polite">
            Please enter both the month and the year.
          </Text>
          <TextButton
            text="Clear"
            textStyle={styles.clear}
            onPress={() => onChange({ manufactureMonth: undefined, manufactureYear: undefined })}
          />
        </View>
      )}
    </View>
  );
}

interface GroupFieldProps {
  item: Item;
  /**
   * The group chosen in the draft, which can differ from the saved one in `item.parent`.
   */
  groupId: ItemDraft['groupId'];
  onChange: (groupId: ItemDraft['groupId']) => void;
}
/**
 * Chooses among the groups of the item's home. Until these are loaded, it offers only
 * the item's current group.
 */
function GroupField({ item, groupId, onChange }: GroupFieldProps) {
  const { home } = useSurroundings(item.uuid);
  // Renames `uuid` to `id`, so that both sources of groups have the same shape. Stays undefined
  // until the groups are there.
  const ofHome = useSub('groups-of-home', home?.id)?.map(({ uuid, name }) => ({ id: uuid, name }));
  const { id, name } = item.parent ?? {};
  // Only a missing list is replaced: a home that was loaded without groups offers none. An item
  // without a group offers nothing while the list is missing.
  const groups = ofHome ?? (id ? [{ id, name }] : []);
  return (
    <DropdownField
      label="Group"
      data={groups.map(({ id }) => id)}
      nameOf={id => groups.find(group => group.id === id)?.name ?? ''}
      value={groupId}
      onChange={onChange}
      isOnPanel
    />
  );
}

/**
 * The two date parts take 45% each, and `space-between` leaves the remaining 10% as the gap
 * between them.
 */
const styles = StyleSheet.create({
  photo: { marginHorizontal: 15 },
  caption: { marginTop: 15, marginHorizontal: 15 },
  date: { flexDirection: 'row', justifyContent: 'space-between' },
  datePart: { width: '45%' },
  refusal: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 6,
    marginHorizontal: 15,
  },
  clear: { fontSize: 13, color: colors.link },
  buttons: { gap: 15, paddingVertical: 15, marginTop: 15, marginHorizontal: 15 },
});
