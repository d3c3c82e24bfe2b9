import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Picked, pickLibraryPhoto, takePhotoWithCamera } from '@/device/pictures';
import { saveQueueOfItem } from '@/features/items/fetchLatestItem';
import { isBeingDeleted } from '@/features/items/leaveAndDeleteItem';
import { assetDisplayName } from '@/features/items/names';
import { explainIfItemDeleted } from '@/features/properties/explainIfDeleted';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { trimmed } from '@/lib/text';
import { pickFiles } from '@/state/pickFiles';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { useSub } from '@/store';
import { CameraOrGallerySheet, OverlayPage } from '@/ui';
import type { ItemEditSheetState, SectionProps } from '../types';
import { ChangedProductPage } from './ChangedProductPage';
import { changedFacts, draftOf, isBrandOrModelChanged, isBrandOrModelReplaced, isHalfDate } from './draft';
import { EditForm } from './EditForm';
import { saveItem } from './saveItem';

interface ItemEditSheetProps extends SectionProps {
  /** Absent while the sheet is closed. */
  editing: ItemEditSheetState | undefined;
  /** Whether the choice between camera and gallery is shown. False while a more important dialog is open. */
  isChoosingPhoto: boolean;
}

/**
 * The part of the sheet that is shown. Undefined while the sheet is closed, also during a save.
 *
 * `failed` means that a save has failed, and that the form is about to open again. The number says when that
 * save was sent: 1 for the first time that the sheet was open, 2 for the second time.
 */
type Step = 'form' | 'photo' | 'question' | { failed: number } | undefined;

/**
 * The sheet in which the user edits an item. Besides the form it can show two other pages: one to add a
 * photo, and one that asks whether the item is now another product.
 */
export function ItemEditSheet({ editing, ...props }: ItemEditSheetProps) {
  const [step, setStep] = useState<Step>();
  const [opened, setOpened] = useState<ItemEditSheetState>();
  const [openings, setOpenings] = useState(0);
  const [isOtherProduct, setOtherProduct] = useState(true);

  const open = (next: ItemEditSheetState | undefined) => {
    setOpened(next);
    setOpenings(openings + 1);
    setStep('form');
  };
  // After a failed save the form opens again. While a message is open, the form waits: it would cover the
  // message.
  const [reason, message] = [useSub('server-error'), useSub('modal')];
  const isReading = !!reason || !!message;
  if (editing && editing !== opened) open(editing);
  else if (typeof step === 'object' && !isReading) {
    if (step.failed === openings) setStep('form');
    // The user has opened the sheet again since the failed save. The form may be busy with a second save, and
    // could not send another one until that save ends. So a new form replaces it.
    else open(opened && { ...opened, field: undefined });
  }

  return (
    <Sheet
      // Remounts the sheet at each opening, so that the user can save again while earlier
      // saves are still running.
      key={openings}
      opening={openings}
      {...props}
      opened={opened}
      step={step}
      setStep={setStep}
      isOtherProduct={isOtherProduct}
      setOtherProduct={setOtherProduct}
    />
  );
}

interface SheetProps extends Omit<ItemEditSheetProps, 'editing'> {
  opening: number;
  opened: ItemEditSheetState | undefined;
  step: Step;
  setStep: (next: Step | ((now: Step) => Step)) => void;
  isOtherProduct: boolean;
  setOtherProduct: (isOtherProduct: boolean) => void;
}

function Sheet({
  item,
  actions,
  isChoosingPhoto,
  opening,
  opened,
  step,
  setStep,
  isOtherProduct,
  setOtherProduct,
}: SheetProps) {
  const {
    formValues: draft,
    originalValues,
    edit,
    submit,
    discard,
  } = useRecordForm(saveQueueOfItem(item), draftOf(item), 'Your changes were not saved.');
  const [field, setField] = useState(opened?.field);
  const [isHalfDateRefused, setHalfDateRefused] = useState(false);
  const { top } = useSafeAreaInsets();

  const goTo = (next: Step) => {
    setStep(next);
    setField(undefined);
    if (!next) actions.endEditing();
  };
  const leave = () => {
    goTo(undefined);
    discard();
  };

  const pickPhoto = async (pick: () => Promise<Picked>) => {
    actions.closeDialog('photo-source');
    const [photo] = await pickFiles(pick);
    if (photo) edit({ photo });
    goTo('form');
  };

  const send = (looksUpProduct?: boolean) => {
    goTo(undefined);
    submit(
      changes =>
        explainIfItemDeleted(item, saveItem(item, changes, looksUpProduct)).catch(error => {
          if (isBeingDeleted(item)) return false;
          // Reopens the form first, so that the failure message opens above the form, not below it.
          setStep(now => now ?? { failed: opening });
          throw error;
        }),
      // Nothing to close after the save: the sheet has closed already.
      () => {},
      `Your changes to ${assetDisplayName(item) || 'an item'} were not saved.`,
    );
  };
  const done = () => {
    const isRefused = isHalfDate(draft) && !isHalfDate(originalValues);
    setHalfDateRefused(isRefused);
    if (isRefused || !checkOnlineOrWarn()) return;
    const [entered, known] = [trimmed(draft), trimmed(originalValues)];
    if (!isBrandOrModelChanged(entered, known)) return send();
    // Whether the item's label could not be read. A save updates `alertStatus` at once, but
    // `transcriptionStatus` only with the next reload. So `transcriptionStatus` is used only for recalled
    // items: their `alertStatus` says nothing about the label.
    const isUnread =
      item.alertStatus === 'errored' ||
      (item.alertStatus === 'recalled' && item.transcriptionStatus === 'rejected');
    // If the item is now another product, its manuals and recalls are replaced, so the app asks first. An
    // item whose label could not be read has no manuals or recalls yet, so there is nothing to ask.
    if (!isUnread && isBrandOrModelReplaced(entered, known)) goTo('question');
    else send(true);
  };

  switch (step) {
    case 'form':
      return (
        <OverlayPage key="form" title="Edit item" onBack={leave}>
          {/* Keeps the form below the status bar. Otherwise a focused field scrolls under the clock. */}
          <View style={{ height: top }} />
          <ReadOnlyHomeNotice place={item} />
          <EditForm
            item={item}
            draft={draft}
            onChange={edit}
            isClarification={opened?.isClarification === true}
            field={field}
            isHalfDateRefused={isHalfDateRefused && isHalfDate(draft)}
            onAddPhoto={() => {
              goTo('photo');
              actions.openDialog('photo-source');
            }}
            onSubmit={done}
            // The delete dialog opens above the form. If the user cancels the deletion,
            // the form is unchanged.
            onDelete={() => actions.openDialog('delete')}
            onCancel={leave}
          />
        </OverlayPage>
      );
    case 'photo':
      return (
        isChoosingPhoto && (
          <CameraOrGallerySheet
            takePhoto={() => pickPhoto(takePhotoWithCamera)}
            openGallery={() => pickPhoto(pickLibraryPhoto)}
            onClose={() => {
              actions.closeDialog('photo-source');
              goTo('form');
            }}
          />
        )
      );
    case 'question':
      return (
        <ChangedProductPage
          changes={changedFacts(trimmed(draft), trimmed(originalValues))}
          isOtherProduct={isOtherProduct}
          onChoose={setOtherProduct}
          onConfirm={() => {
            setOtherProduct(true);
            send(isOtherProduct);
          }}
          onCancel={() => goTo('form')}
        />
      );
    default:
      return null;
  }
}
