/*
 * Collects edits to one file in `useRecordForm` and saves or deletes the file on request. Typed
 * texts and a place chosen on another screen are both edits, and nothing is sent before `update`
 * runs. Saving and deleting share the file's queue, so they run one after the other. A saved file
 * goes into the route's parameters, from which `useShownFile` takes the file and place to show.
 */
import { useState } from 'react';
import { type AnyFile, isRecordDeleted } from '@/backend';
import { explainIfDeleted } from '@/features/properties/explainIfDeleted';
import { useCloseScreen, useIfOnTop, useSetRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { useRecordForm } from '@/state/useRecordForm';
import { useSave } from '@/state/useSave';
import { dispatch, readSub } from '@/store';
import { deleteFile } from '../deleteFile';
import { quotedNameOfFile, saveQueueOfFile, uuidOfFile } from '../file';
import { useReceivedValue } from '../receivedValues';
import { type Draft, draftOf, errorsOf } from './rules';
import { type EditedFile, updateFile } from './updateFile';

/** The state of a file's edit form, with the functions that save the changes or delete the file. */
export function useFileEditor(file: AnyFile, place: Place, onDone: () => void) {
  const uuid = uuidOfFile(file);
  const saveQueue = saveQueueOfFile(file);
  const { formValues, edit, isChanged, isSaving, submit } = useRecordForm<EditedFile>(
    saveQueue,
    { ...draftOf(file), place },
    'Your changes were not saved.',
  );
  // Errors are worked out on every render but shown only after the first attempt to save, so a
  // form that was just opened shows none.
  const [wasSubmitted, setSubmitted] = useState(false);
  useReceivedValue('place', chosen => edit({ place: chosen }));
  const deleting = useSave('The file was not deleted.', saveQueue);
  const setParams = useSetRouteParams<'files-detail'>();
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  const errors = errorsOf(file, formValues);
  const name = quotedNameOfFile(file);
  const subject = {
    name,
    // A function, so the deletion is looked up when it is called and not when the form was
    // rendered.
    isDeleted: () => isRecordDeleted('Content', uuid),
    onDeleted() {
      dispatch(['file-deleted', { file, place }]);
      closeScreen();
    },
  };

  function update() {
    setSubmitted(true);
    if (Object.keys(errors).length > 0) return;
    submit(
      async changes => {
        // Read when the save runs, which can be later than the tap if the queue holds an earlier
        // change.
        const home = readSub('surroundings', place.uuid)?.home;
        // The parameters change only after the update has succeeded. If it fails, the await throws
        // and the screen keeps the old file and place.
        setParams(await explainIfDeleted(subject, home, updateFile(file, place, changes)));
      },
      // If the user is choosing another place by now, the form stays open to receive the choice.
      () => ifOnTop(onDone),
      `Your changes to ${name} were not saved.`,
    );
  }

  const remove = () =>
    deleting.save(async () => {
      // The screen closes only after the deletion has succeeded, so a failure leaves the user on
      // the file.
      await deleteFile(file, place);
      closeScreen();
    }, `The file ${name} was not deleted.`);

  return {
    /** Returns the props of the text field with this name. */
    field: (name: keyof Draft) => ({
      value: formValues[name],
      onChangeText: (text: string) => edit({ [name]: text }),
      error: wasSubmitted ? errors[name] : undefined,
    }),
    target: formValues.place,
    isChanged,
    update,
    isUpdating: isSaving,
    remove,
    isDeleting: deleting.isSaving,
  };
}
