import { useState } from 'react';
import { type AnyFile, isGone } from '@/backend';
import { unlessSubjectLost } from '@/features/properties/unlessLost';
import { useCloseScreen, useSetRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { useEdits } from '@/state/useEdits';
import { useSave } from '@/state/useSave';
import { dispatch, readSub } from '@/store';
import { deleteFile } from '../deleteFile';
import { useHandedOver } from '../editFile';
import { uuidOfFile } from '../file';
import { type Draft, draftOf, errorsOf } from './rules';
import { type EditedFile, updateFile } from './updateFile';

/** What is being changed of a file, and the two ways in which that ends at the backend. */
export function useFileEditor(file: AnyFile, place: Place, onDone: () => void) {
  const { shown, edit, isChanged, changesToSend, settle } = useEdits<EditedFile>({ ...draftOf(file), place });
  const [wasSubmitted, setSubmitted] = useState(false);
  useHandedOver('place', chosen => edit({ place: chosen }));
  const uuid = uuidOfFile(file);
  const updating = useSave('Your changes were not saved.', `update-file-${uuid}`);
  const deleting = useSave('The file was not deleted.', `delete-file-${uuid}`);
  const setParams = useSetRouteParams<'files-detail'>();
  const closeScreen = useCloseScreen();
  const errors = errorsOf(file, shown);
  const name = `"${file.title || file.category}"`;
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
    const changes = changesToSend();
    updating.save(async () => {
      const home = readSub('surroundings', place.uuid)?.home;
      setParams(await unlessSubjectLost(subject, home, updateFile(file, place, changes)));
      if (settle()) onDone();
    }, `Your changes of ${name} were not saved.`);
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
    isUpdating: updating.isSaving,
    remove,
    isDeleting: deleting.isSaving,
  };
}
