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

/** Opens a picker or the phone's camera. If chosen files are missing from the result, a message says why. */
export async function pickFiles(picker: () => Promise<Picked>): Promise<PickedFile[]> {
  try {
    const { files, isRefused, note } = await picker();
    if (isRefused) setFlag('isCameraRefused', true);
    if (note) dispatch(['modal', note]);
    return files;
  } catch (error) {
    captureException(error);
    dispatch(['modal', 'This file could not be opened.']);
    return [];
  }
}
