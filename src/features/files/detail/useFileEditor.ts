import { useState } from 'react';
import { type AnyFile, runMutation } from '@/backend';
import { isEqual } from '@/lib/isEqual';
import { useCloseScreen, useSetRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { useSave } from '@/state/useSave';
import { dispatch } from '@/store';
import { deleteFile } from '../deleteFile';
import { useHandedOver } from '../editFile';
import { type Draft, draftOf, errorsOf, fieldsToSend } from './rules';

/** What is being changed of a file, and the two ways in which that ends at the backend. */
export function useFileEditor(file: AnyFile, place: Place, onDone: () => void) {
  const [draft, setDraft] = useState(draftOf(file));
  const [wasSubmitted, setSubmitted] = useState(false);
  const [target, setTarget] = useState(place);
  useHandedOver('place', setTarget);
  const updating = useSave('Your changes were not saved.');
  const deleting = useSave('The file was not deleted.');
  const setParams = useSetRouteParams<'files-detail'>();
  const closeScreen = useCloseScreen();
  const errors = errorsOf(file, draft);
  const movedTo = target.uuid === place.uuid ? undefined : target;

  function update() {
    setSubmitted(true);
    if (Object.keys(errors).length > 0) return;
    updating.save(async () => {
      const fields = fieldsToSend(file, draft);
      const answer = await runMutation('mutation/content-update', {
        ...fields,
        id: file.id,
        contentedId: target.uuid,
      });
      const saved = { ...file, ...fields, ...answer.content_update?.content, id: file.id };
      dispatch(['file-changed', { file: saved, place, movedTo }]);
      setParams({ data: saved, place: target });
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
      onChangeText: (text: string) => setDraft(before => ({ ...before, [name]: text })),
      error: wasSubmitted ? errors[name] : undefined,
    }),
    target,
    isChanged: movedTo !== undefined || !isEqual(draft, draftOf(file)),
    update,
    isUpdating: updating.isSaving,
    remove,
    isDeleting: deleting.isSaving,
  };
}
