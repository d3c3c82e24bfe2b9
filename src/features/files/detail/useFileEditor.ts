import { useState } from 'react';
import type { AnyFile } from '@/backend';
import { isEqual } from '@/lib/isEqual';
import { useCloseScreen, useSetRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { useSave } from '@/state/useSave';
import { deleteFile } from '../deleteFile';
import { useHandedOver } from '../editFile';
import { uuidOfFile } from '../file';
import { type Draft, draftOf, errorsOf } from './rules';
import { updateFile } from './updateFile';

/** What is being changed of a file, and the two ways in which that ends at the backend. */
export function useFileEditor(file: AnyFile, place: Place, onDone: () => void) {
  const [changes, setChanges] = useState<Partial<Draft>>({});
  const [wasSubmitted, setSubmitted] = useState(false);
  const [chosen, choose] = useState<Place>();
  useHandedOver('place', choose);
  const uuid = uuidOfFile(file);
  const updating = useSave('Your changes were not saved.', `update-file-${uuid}`);
  const deleting = useSave('The file was not deleted.', `delete-file-${uuid}`);
  const setParams = useSetRouteParams<'files-detail'>();
  const closeScreen = useCloseScreen();
  const draft = { ...draftOf(file), ...changes };
  const target = chosen ?? place;
  const errors = errorsOf(file, draft);

  function update() {
    setSubmitted(true);
    if (Object.keys(errors).length > 0) return;
    updating.save(async () => {
      setParams(await updateFile(file, place, changes, chosen));
      onDone();
    });
  }

  const remove = () =>
    deleting.save(async () => {
      await deleteFile(file, place);
      closeScreen();
    });

  return {
    /** For the text field of this name. */
    field: (name: keyof Draft) => ({
      value: draft[name],
      onChangeText: (text: string) => setChanges(before => ({ ...before, [name]: text })),
      error: wasSubmitted ? errors[name] : undefined,
    }),
    target,
    isChanged: target.uuid !== place.uuid || !isEqual(draft, draftOf(file)),
    update,
    isUpdating: updating.isSaving,
    remove,
    isDeleting: deleting.isSaving,
  };
}
