/** Values that a screen returns to the form below it, such as a photo from the camera or a chosen place. */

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

/**
 * Calls `onReceive` with a value that another screen has returned. Only the form in front receives the value,
 * which is then cleared so that no other form finds it later.
 */
export function useReceivedValue<K extends keyof EditFileForm>(
  field: K,
  onReceive: (value: NonNullable<EditFileForm[K]>) => void,
): void {
  const value = useForm('editFile')?.[field];
  const isInFront = useIsScreenInFront();
  // A value that was there before this form opened was meant for another form, which has closed. Ignore it.
  const [leftOver] = useState(value);
  const receive = useEffectEvent(onReceive);
  useEffect(() => {
    if (!value || !isInFront) return;
    if (value !== leftOver) receive(value);
    setFormField('editFile', field, undefined);
  }, [field, value, leftOver, isInFront]);
}
