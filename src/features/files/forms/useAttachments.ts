import { useState } from 'react';
import type { Picked, PickedFile } from '@/device/pictures';
import { pickFiles } from '@/state/pickFiles';
import { useHandedOver } from '../editFile';

/** The document picker is the only one that tells no type. */
export const isDocument = (file: PickedFile) => file.type === undefined;

/** The files of one form, and their title. They end with the screen, so nothing reaches the next form. */
export function useAttachments() {
  const [files, setFiles] = useState<readonly PickedFile[]>([]);
  const [typedTitle, setTitle] = useState<string>();
  useHandedOver('captured', file => setFiles([file]));

  const pick = async (picker: () => Promise<Picked>) => {
    const picked = await pickFiles(picker);
    if (picked.length === 0) return;
    setFiles(picked);
    if (picked.some(isDocument)) setTitle(typed => typed || undefined);
  };

  return {
    files,
    pick,
    remove: (gone: readonly PickedFile[]) => setFiles(now => now.filter(file => !gone.includes(file))),
    /** A document's name stands in until the user types one. */
    title: typedTitle ?? files.find(isDocument)?.name,
    setTitle,
  };
}
