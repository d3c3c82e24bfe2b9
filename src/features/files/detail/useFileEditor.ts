import { useState } from 'react';
import { type AnyFile, isGone } from '@/backend';
import { explainLoss } from '@/features/properties/explainLoss';
import { useCloseScreen, useIfOnTop, useSetRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { useRecordForm } from '@/state/useRecordForm';
import { useSave } from '@/state/useSave';
import { dispatch, readSub } from '@/store';
import { deleteFile } from '../deleteFile';
import { lineOfFile, nameOfFile, uuidOfFile } from '../file';
import { useHandedOver } from '../handedOver';
import { type Draft, draftOf, errorsOf } from './rules';
import { type EditedFile, updateFile } from './updateFile';

/** What is being changed of a file, and the two ways in which that ends at the backend. */
export function useFileEditor(file: AnyFile, place: Place, onDone: () => void) {
  const uuid = uuidOfFile(file);
  const line = lineOfFile(file);
  const { shown, edit, isChanged, isSaving, submit } = useRecordForm<EditedFile>(
    line,
    { ...draftOf(file), place },
    'Your changes were not saved.',
  );
  const [wasSubmitted, setSubmitted] = useState(false);
  useHandedOver('place', chosen => edit({ place: chosen }));
  const deleting = useSave('The file was not deleted.', line);
  const setParams = useSetRouteParams<'files-detail'>();
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  const errors = errorsOf(file, shown);
  const name = nameOfFile(file);
  const subject = {
    name,
    isGone: () => isGone('Content', uuid),
    forget() {
      dispatch(['file-deleted', { file, place }]);
      closeScreen();
    },
  };

  function update() {
    setSubmitted(true);
    if (Object.keys(errors).length > 0) return;
    submit(
      async changes => {
        const home = readSub('surroundings', place.uuid)?.home;
        setParams(await explainLoss(subject, home, updateFile(file, place, changes)));
      },
      // Who is choosing another place by now comes back with it.
      () => ifOnTop(onDone),
      `Your changes to ${name} were not saved.`,
    );
  }

  const remove = () =>
    deleting.save(async () => {
      await deleteFile(file, place);
      closeScreen();
    }, `The file ${name} was not deleted.`);

  return {
    /** For the text field of this name. */
    field: (name: keyof Draft) => ({
      value: shown[name],
      onChangeText: (text: string) => edit({ [name]: text }),
      error: wasSubmitted ? errors[name] : undefined,
    }),
    target: shown.place,
    isChanged,
    update,
    isUpdating: isSaving,
    remove,
    isDeleting: deleting.isSaving,
  };
}
