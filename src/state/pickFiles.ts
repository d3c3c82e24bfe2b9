import { ifStillSignedIn, isUnsent } from '@/backend';
import { captureException } from '@/device/crash';
import type { Picked, PickedFile } from '@/device/pictures';
import { dispatch } from '@/store';
import { setFlag } from './shared';

declare module './index' {
  interface Flags {
    /** Shows a dialog that leads to the phone's settings, where the user can allow the camera. */
    isCameraRefused: boolean;
  }
}

/**
 * Opens a picker or the phone's camera. If chosen files are missing from the result, a message says why. The
 * result is empty if the user has signed out in the meantime.
 */
export async function pickFiles(picker: () => Promise<Picked>): Promise<PickedFile[]> {
  try {
    const { files, isRefused, note } = await ifStillSignedIn(picker());
    if (isRefused) setFlag('isCameraRefused', true);
    if (note) dispatch(['modal', note]);
    return files;
  } catch (error) {
    if (isUnsent(error)) return [];
    captureException(error);
    dispatch(['modal', 'This file could not be opened.']);
    return [];
  }
}
