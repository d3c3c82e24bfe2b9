import { Asset } from 'expo-asset';
import { logger } from '@/lib/log';
import { pictureSources } from './pictures';
import { loadFonts } from './theme';

const log = logger('abodely-mobile.redesign.precache');

/**
 * Pictures are loaded only after this delay, so that the first screen has network and processor to itself.
 */
const delayMs = 5000;

/**
 * Loads fonts and pictures before they are needed. The promise waits only for the fonts, and never rejects.
 */
export async function precacheAssets(): Promise<void> {
  try {
    await loadFonts();
  } catch (error) {
    log.info('[ERROR] Pre-cache error', error);
  }
  setTimeout(precachePictures, delayMs);
}

/** Loads one picture after the other, so that a request made by the user waits for one picture at most. */
async function precachePictures(): Promise<void> {
  // Some pictures have several names. The `Set` contains each picture only once.
  for (const source of new Set(Object.values(pictureSources)))
    await Asset.fromModule(source as number)
      .downloadAsync()
      .catch(() => {}); // a picture that failed is loaded again when it is shown
}
