/** What other screens hand to the form below them: the cameras what they took, `add-to` the chosen place. */

import { useEffect, useEffectEvent, useState } from 'react';
import type { Photo, PickedFile } from '@/device/pictures';
import { useIsScreenInFront } from '@/routes';
import type { Place } from '@/state/places';
import { setFormField, useForm } from '@/state/shared';

interface EditFileForm {
  captured?: PickedFile;
  place?: Place;
}

declare module '@/state' {
  interface Forms {
    editFile: EditFileForm;
  }
}

export const returnPhotoToForm = (photo: Photo) =>
  setFormField('editFile', 'captured', { ...photo, type: 'image' });

export const returnVideoToForm = ({ uri, name }: { uri: string; name: string }) =>
  setFormField('editFile', 'captured', { uri, name, type: 'video' });

/** The form in front takes what was handed over, so no other form finds it later. */
export function useReceivedValue<K extends keyof EditFileForm>(
  field: K,
  onReceive: (value: NonNullable<EditFileForm[K]>) => void,
): void {
  const value = useForm('editFile')?.[field];
  const isInFront = useIsScreenInFront();
  // It was for a form that has closed meanwhile.
  const [leftOver] = useState(value);
  const receive = useEffectEvent(onReceive);
  useEffect(() => {
    if (!value || !isInFront) return;
    if (value !== leftOver) receive(value);
    setFormField('editFile', field, undefined);
  }, [field, value, leftOver, isInFront]);
}
