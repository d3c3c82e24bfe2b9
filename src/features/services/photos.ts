import { captureException } from '@/device/crash';
import { type Picked, type PickedFile, pickImageFromLibrary, takePhotoWithCamera } from '@/device/pictures';
import type { Flags } from '@/state';
import { dispatch } from '@/store';

interface PhotoChoice {
  /** The flag that shows the choice between camera and library: it closes first. */
  toggleKey: keyof Flags;
  /** Not called when the user backs out or refuses the permission. */
  success: (photo: PickedFile) => void;
  error?: (error: unknown) => void;
}

async function choose(pick: () => Promise<Picked>, { toggleKey, success, error }: PhotoChoice) {
  dispatch(['toggle', toggleKey, false]);
  try {
    const [photo] = (await pick()).files;
    if (photo) success(photo);
  } catch (e) {
    (error ?? captureException)(e);
  }
}

export const takePhotoWithPermission = (choice: PhotoChoice) => choose(takePhotoWithCamera, choice);
export const pickPhotoFromLibrary = (choice: PhotoChoice) => choose(pickImageFromLibrary, choice);
