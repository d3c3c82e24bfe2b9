import { useState } from 'react';
import type { Picked, PickedFile } from '@/device/pictures';
import { changesSince } from '@/lib/changesSince';
import { pickFiles } from '@/state/pickFiles';
import type { Place } from '@/state/places';
import { dispatch, useSub } from '@/store';
import { useReceivedValue } from '../receivedValues';

/** The document picker is the only one that tells no type. */
export const isDocument = (file: PickedFile) => file.type === undefined;

interface Texts {
  title?: string;
  description?: string;
}

/**
 * The files of one form, and their texts. They end with the screen; only what could not be added reaches the next form
 * of this kind for the same place, as `failed`.
 */
export function useAttachments(formKind: string, place: Place | undefined) {
  const waiting = useSub('failed-files', formKind, place?.uuid);
  const [failed] = useState(waiting);
  const [files, setFiles] = useState(failed?.files ?? []);
  const [texts, setTexts] = useState<Texts>({ title: failed?.title, description: failed?.description });
  const [textsOfRemoved, setTextsOfRemoved] = useState<Texts>({});
  useReceivedValue('captured', file => setFiles([file]));

  const pick = async (picker: () => Promise<Picked>) => {
    const picked = await pickFiles(picker);
    if (picked.length === 0) return;
    setFiles(picked);
    if (picked.some(isDocument)) setTexts(now => ({ ...now, title: now.title || undefined }));
    // The form of several files shows no texts: those of another one would reach them all unseen.
    if (picked.length > 1) setTexts(now => changesSince(now, [textsOfRemoved]));
  };

  return {
    failed,
    files,
    pick,
    remove(removedFiles: readonly PickedFile[]) {
      setFiles(now => now.filter(file => !removedFiles.includes(file)));
      setTextsOfRemoved(texts);
      dispatch(['forget-failed-files', removedFiles]);
    },
    /** A document's name stands in until the user types one. */
    title: texts.title ?? files.find(isDocument)?.name,
    setTitle: (title: string) => setTexts(now => ({ ...now, title })),
    description: texts.description,
    setDescription: (description: string) => setTexts(now => ({ ...now, description })),
  };
}
