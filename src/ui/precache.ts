import { Asset } from 'expo-asset';
import { logger } from '@/lib/log';
import { pictureSources } from './pictures';
import { loadFonts } from './theme';

const log = logger('abodely-mobile.redesign.precache');

/** For so long after the fonts, network and processor belong to the first screen. */
const delayMs = 5000;

/** Loads fonts and pictures ahead of their first use. Only the fonts are waited for; it never fails. */
export async function precacheAssets(): Promise<void> {
  try {
    await loadFonts();
  } catch (error) {
    log.info('[ERROR] Pre-cache error', error);
  }
  setTimeout(precachePictures, delayMs);
}

/** One after the other, so that what the user asks for meanwhile waits for one picture at most. */
async function precachePictures(): Promise<void> {
  // Several names share a picture.
  for (const source of new Set(Object.values(pictureSources)))
    await Asset.fromModule(source as number)
      .downloadAsync()
      .catch(() => {}); // it is asked for again when it is shown
}
