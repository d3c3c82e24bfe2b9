/** What other screens hand to the file form below them: the cameras what they took, `add-to` the chosen place. */
import type { Photo, PickedFile } from '@/device/pictures';
import { setFormField } from '@/state/generic';
import type { Place } from '@/state/places';

export interface EditFileForm {
  /** Until the form has taken it. */
  captured?: PickedFile;
  place?: Place;
}

declare module '@/state' {
  interface Forms {
    editFile: EditFileForm;
  }
}

export const attachPhoto = (photo: Photo) =>
  setFormField('editFile', 'captured', { ...photo, type: 'image' });

export const attachVideo = ({ uri, name }: { uri: string; name: string }) =>
  setFormField('editFile', 'captured', { uri, name, type: 'video' });
