import { useState } from 'react';
import type { Picked, PickedFile } from '@/device/pictures';
import { changesSince } from '@/lib/changesSince';
import { pickFiles } from '@/state/pickFiles';
import type { Place } from '@/state/places';
import { dispatch, useSub } from '@/store';
import { useReceivedValue } from '../receivedValues';

/** Only files from the document picker have no `type`. */
export const isDocument = (file: PickedFile) => file.type === undefined;

interface Texts {
  title?: string;
  description?: string;
}

/**
 * The files in a form, with their title and description. `failed` contains files that an earlier form could
 * not add: this form starts with them.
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
    // With several files, the form hides the title and the description. The user may have entered these texts
    // for a file that was removed since. Drop them, so that they are not saved with all new files.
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
    /** Until the user enters a title, this is the name of the picked document. */
    title: texts.title ?? files.find(isDocument)?.name,
    setTitle: (title: string) => setTexts(now => ({ ...now, title })),
    description: texts.description,
    setDescription: (description: string) => setTexts(now => ({ ...now, description })),
  };
}
