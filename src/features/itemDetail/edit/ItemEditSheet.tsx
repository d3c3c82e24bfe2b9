import { useState } from 'react';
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
  /** Absent once the sheet was closed. */
  editing: ItemEditSheetState | undefined;
  /** No other dialog of the screen comes first. */
  isChoosingPhoto: boolean;
}

/** What lies over the screen. During a save nothing does, until that of an opening has failed. */
type Step = 'form' | 'photo' | 'question' | { failed: number } | undefined;

/** Corrects the item: the form, a photo for it, the question about a changed product, and the save. */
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
  // What is being read comes first, as it would lie under the sheet: the backend's reason, or word of another failure.
  const [reason, message] = [useSub('server-error'), useSub('modal')];
  const isReading = !!reason || !!message;
  if (editing && editing !== opened) open(editing);
  else if (typeof step === 'object' && !isReading) {
    if (step.failed === openings) setStep('form');
    // The save of the last opening is still under way, and would let no other one begin.
    else open(opened && { ...opened, field: undefined });
  }

  return (
    <Sheet
      // Each opening has a save of its own, which follows those before.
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
          // Before the failure is told, which the sheet would cover.
          setStep(now => now ?? { failed: opening });
          throw error;
        }),
      // The sheet has closed already.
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
    // Of a label that was not read nothing is known that could be lost. For a recalled item only the second status tells
    // that, which follows a save later than the first.
    const isUnread =
      item.alertStatus === 'errored' ||
      (item.alertStatus === 'recalled' && item.transcriptionStatus === 'rejected');
    if (!isUnread && isBrandOrModelReplaced(entered, known)) goTo('question');
    else send(true);
  };

  switch (step) {
    case 'form':
      return (
        <OverlayPage key="form" title="Edit item" onBack={leave}>
          <ReadOnlyHomeNotice place={item} style={{ marginTop: top }} />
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
            // The question lies over the form, which stays as it is where the answer is no.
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
