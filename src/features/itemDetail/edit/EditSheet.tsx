import { useState } from 'react';
import { type Picked, pickLibraryPhoto, takePhotoWithCamera } from '@/device/pictures';
import { unlessItemLost } from '@/features/properties/unlessLost';
import { trimmed } from '@/lib/text';
import { pickFiles } from '@/state/pickFiles';
import { checkOnline } from '@/state/tellFailure';
import { changesIn, type Edits, noEdits, withEdits, withoutSaved } from '@/state/useEdits';
import { useSave } from '@/state/useSave';
import { useSub } from '@/store';
import { CameraOrGallerySheet, Page } from '@/ui';
import type { Editing, SectionProps } from '../types';
import { ChangedProductPage } from './ChangedProductPage';
import { changedFacts, draftOf, type ItemDraft, isHalfDate, mayBeOtherProduct } from './draft';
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
  const [edits, setEdits] = useState<Edits<ItemDraft>>(noEdits);
  /** What is being saved stays in sight when the form is opened again. */
  const [sent, setSent] = useState<Partial<ItemDraft>>();
  const saved = draftOf(item);
  const draft = { ...saved, ...edits.entered };
  const finished = { ...saved, ...trimmed(edits.entered) };
  const [isHalfDateRefused, setHalfDateRefused] = useState(false);
  const edit = (fields: Partial<ItemDraft>) =>
    setEdits(now => withEdits(now, { ...saved, ...now.entered }, fields));
  const [isOtherProduct, setOtherProduct] = useState(true);
  const { isSaving, save } = useSave('Your changes were not saved.', `item-${item.uuid}`);

  if (editing && editing !== opened) {
    setOpened(editing);
    setField(editing.field);
    setStep('form');
    setEdits(sent ? { entered: sent } : noEdits);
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
    const [photo] = await pickFiles(pick);
    if (photo) edit({ photo });
    goTo('form');
  };

  const send = async (answer?: boolean) => {
    goTo(undefined);
    const changes = changesIn(edits);
    setSent(changes);
    setEdits(({ entered }) => ({ entered }));
    const isSaved = await save(() => unlessItemLost(item, saveItem(item, changes, answer)));
    setSent(undefined);
    if (!isSaved) return goTo('failed');
    // Whoever has opened the form again meanwhile, and typed on, keeps that.
    setEdits(now => withoutSaved(now, changes));
  };
  const submit = () => {
    const isRefused = isHalfDate(draft) && !isHalfDate(saved);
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
            onChange={edit}
            isClarification={opened?.isClarification === true}
            field={field}
            isSaving={isSaving}
            isHalfDateRefused={isHalfDateRefused && isHalfDate(draft)}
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
          changes={changedFacts(finished, saved)}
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
