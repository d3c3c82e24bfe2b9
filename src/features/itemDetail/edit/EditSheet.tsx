import { useState } from 'react';
import { onePhotoFrom, type Picked, pickLibraryPhoto, takePhotoWithCamera } from '@/device/pictures';
import { trimmed } from '@/lib/text';
import { checkOnline } from '@/state/tellFailure';
import { useSave } from '@/state/useSave';
import { useSub } from '@/store';
import { CameraOrGallerySheet, Page } from '@/ui';
import type { Editing, SectionProps } from '../types';
import { ChangedProductPage } from './ChangedProductPage';
import {
  changesIn,
  draftOf,
  type ItemDraft,
  isHalfDate,
  mayBeOtherProduct,
  withChanges,
  without,
} from './draft';
import { EditForm } from './EditForm';
import { saveItem } from './save';

interface EditSheetProps extends SectionProps {
  /** Absent once the sheet was closed. */
  editing: Editing | undefined;
  /** No other dialog of the screen comes first. */
  isChoosingPhoto: boolean;
}

/** Corrects the item: the form, a photo for it, the question about a changed product, and the save. */
export function EditSheet({ item, actions, editing, isChoosingPhoto }: EditSheetProps) {
  /** What lies over the screen. During a save nothing does. */
  const [step, setStep] = useState<'form' | 'photo' | 'question' | 'failed'>();
  const [opened, setOpened] = useState<Editing>();
  const [field, setField] = useState<Editing['field']>();
  // The item may be loaded again while the form is open: what the user has not touched follows.
  const [changes, setChanges] = useState<Partial<ItemDraft>>({});
  /** What is being saved stays in sight when the form is opened again. */
  const [sent, setSent] = useState<Partial<ItemDraft>>({});
  const saved = draftOf(item);
  const draft = withChanges(saved, changes);
  const finished = withChanges(saved, trimmed(changes));
  const [isHalfDateRefused, setHalfDateRefused] = useState(false);
  const [isOtherProduct, setOtherProduct] = useState(true);
  const { isSaving, save } = useSave('Your changes were not saved.', `item-${item.uuid}`);

  if (editing && editing !== opened) {
    setOpened(editing);
    setField(editing.field);
    setStep('form');
    setChanges(sent);
  }
  // The backend's reason comes first: it would lie under the sheet.
  const isReasonShown = !!useSub('server-error');
  if (step === 'failed' && !isReasonShown) setStep('form');

  const goTo = (next: typeof step) => {
    setStep(next);
    setField(undefined);
    if (!next) actions.endEditing();
  };

  const pickPhoto = async (pick: () => Promise<Picked>) => {
    actions.closeDialog('photo-source');
    const photo = await onePhotoFrom(pick);
    if (photo) setChanges(now => ({ ...now, photo }));
    goTo('form');
  };

  const send = async (answer?: boolean) => {
    goTo(undefined);
    setSent(changes);
    const isSaved = await save(() => saveItem(item, changes, answer));
    setSent({});
    if (!isSaved) return goTo('failed');
    // Whoever has opened the form again meanwhile, and typed on, keeps that.
    setChanges(now => without(now, changes));
  };
  const submit = () => {
    const isRefused = changes.manufactureDate !== undefined && isHalfDate(draft.manufactureDate);
    setHalfDateRefused(isRefused);
    if (isRefused || isSaving || !checkOnline()) return;
    if (mayBeOtherProduct(finished, saved)) goTo('question');
    else send();
  };

  switch (step) {
    case 'form':
      return (
        <Page key="form" title="Edit item" onBack={() => goTo(undefined)}>
          <EditForm
            item={item}
            draft={draft}
            onChange={fields => setChanges(now => withChanges(now, fields))}
            isClarification={opened?.isClarification === true}
            field={field}
            isSaving={isSaving}
            isHalfDateRefused={isHalfDateRefused && isHalfDate(draft.manufactureDate)}
            onAddPhoto={() => {
              goTo('photo');
              actions.ask('photo-source');
            }}
            onSubmit={submit}
            onDelete={() => {
              goTo(undefined);
              actions.ask('delete');
            }}
            onCancel={() => goTo(undefined)}
          />
        </Page>
      );
    case 'photo':
      return (
        isChoosingPhoto && (
          <CameraOrGallerySheet
            takePhoto={() => pickPhoto(takePhotoWithCamera)}
            openGallery={() => pickPhoto(pickLibraryPhoto)}
            close={() => {
              actions.closeDialog('photo-source');
              goTo('form');
            }}
          />
        )
      );
    case 'question':
      return (
        <ChangedProductPage
          changes={changesIn(finished, saved)}
          isOtherProduct={isOtherProduct}
          onChoose={setOtherProduct}
          onConfirm={() => {
            setOtherProduct(true);
            send(isOtherProduct);
          }}
          onCancel={() => goTo(undefined)}
        />
      );
    default:
      return null;
  }
}
