import { Asset } from 'expo-asset';
import { logger } from '@/lib/log';
import { pictureSources } from './pictures';
import { loadFonts } from './theme';

const log = logger('abodely-mobile.redesign.precache');

/** Loads fonts and pictures ahead of their first use. Only the fonts are waited for; it never fails. */
export async function precacheAssets(): Promise<void> {
  const fonts = loadFonts();
  // Several names share a picture.
  for (const source of new Set(Object.values(pictureSources)))
    Asset.fromModule(source as number)
      .downloadAsync()
      .catch(() => {});
  try {
    await fonts;
  } catch (error) {
    log.info('[ERROR] Pre-cache error', error);
  }
}
