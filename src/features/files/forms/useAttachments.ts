import { useState } from 'react';
import type { Picked, PickedFile } from '@/device/pictures';
import { pickFiles } from '@/state/pickFiles';
import type { Place } from '@/state/places';
import { dispatch, useSub } from '@/store';
import { useHandedOver } from '../editFile';

/** The document picker is the only one that tells no type. */
export const isDocument = (file: PickedFile) => file.type === undefined;

/**
 * The files of one form, and their title. They end with the screen; only what could not be added reaches the next form
 * of this kind for the same place, as `failed`.
 */
export function useAttachments(form: string, place: Place | undefined) {
  const waiting = useSub('failed-files', form, place?.uuid);
  const [failed] = useState(waiting);
  const [files, setFiles] = useState(failed?.files ?? []);
  const [typedTitle, setTitle] = useState(failed?.title);
  useHandedOver('captured', file => setFiles([file]));

  const pick = async (picker: () => Promise<Picked>) => {
    const picked = await pickFiles(picker);
    if (picked.length === 0) return;
    setFiles(picked);
    if (picked.some(isDocument)) setTitle(typed => typed || undefined);
  };

  return {
    failed,
    files,
    pick,
    remove(gone: readonly PickedFile[]) {
      setFiles(now => now.filter(file => !gone.includes(file)));
      dispatch(['forget-failed-files', gone]);
    },
    /** A document's name stands in until the user types one. */
    title: typedTitle ?? files.find(isDocument)?.name,
    setTitle,
  };
}
