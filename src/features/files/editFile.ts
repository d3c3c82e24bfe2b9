/** The file that a user is adding. The cameras put it here, the screen that opened them shows and saves it. */
import type { Photo } from '@/device/pictures';
import { setFormField } from '@/state/generic';

export interface EditFileForm {
  /** Where the file lies on the device; several photos at once are a list. */
  fileLink?: string | string[];
  /** What is known of the photos, in the same order. */
  imageInfo?: Photo[];
  videoAdded?: boolean;
  /** The video's name with its extension, which a browser's address lacks. */
  videoName?: string;
}

declare module '@/state' {
  interface Forms {
    editFile: EditFileForm;
  }
}

export function attachPhoto(photo: Photo): void {
  setFormField('editFile', 'fileLink', [photo.uri]);
  setFormField('editFile', 'imageInfo', [{ ...photo, type: 'image' }]);
  setFormField('editFile', 'videoAdded', false);
}

export function attachVideo({ uri, name }: { uri: string; name: string }): void {
  setFormField('editFile', 'fileLink', uri);
  setFormField('editFile', 'videoAdded', true);
  setFormField('editFile', 'videoName', name);
}
