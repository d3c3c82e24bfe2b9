/**
 * What survives a restart and is no secret: one entry a field of the state's `store`, as EDN text. Entry
 * names are spelt with hyphens, the state's fields in camel case; only this file knows of both.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { readEdn, writeEdn } from '@/lib/edn';
import { logger } from '@/lib/log';
import { camelCase, hyphenated, mapKeysDeep } from '@/lib/spelling';
import { addCrashBreadcrumb, captureException } from './crash';

const log = logger('abodely-mobile.redesign.events');

/** Their maps are spelt with hyphens, too. All other maps keep the spelling of the backend's fields. */
const HYPHENATED_MAPS = new Set(['auth']);
/** Lies beside the entries of the state and is read by its owner. */
const SVG_CACHE = 'svg-cache';

/** The value of a stored text; null for one that cannot be read. */
function readStoredValue(text: string | null | undefined): unknown {
  if (!text) return null;
  try {
    return readEdn(text);
  } catch {
    return null;
  }
}

/** Every entry by its field of the state. Fails only when the store cannot be listed. */
export async function readAllStoredValues(): Promise<Record<string, unknown>> {
  const names = (await AsyncStorage.getAllKeys()).filter(name => name !== SVG_CACHE);
  const entries = await Promise.all(
    names.map(async name => {
      try {
        const value = readStoredValue(await AsyncStorage.getItem(name));
        return [[camelCase(name), HYPHENATED_MAPS.has(name) ? mapKeysDeep(value, camelCase) : value]];
      } catch (error) {
        log.info('[ERROR] Local storage error', name, error);
        return [];
      }
    }),
  );
  return Object.fromEntries(entries.flat());
}

/** Writes one field of the state. Nobody waits for it; a failure is reported. */
export async function storeLocally(field: string, value: unknown): Promise<void> {
  const name = hyphenated(field);
  const text = writeEdn(HYPHENATED_MAPS.has(name) ? mapKeysDeep(value, hyphenated) : value);
  addCrashBreadcrumb({
    message: 'Storing local data',
    category: 'localStorage',
    data: { key: name, value: text },
  });
  await write(name, text);
}

/** The remote icons downloaded so far: SVG text by file name. */
export const readSvgCache = async () =>
  readStoredValue(await AsyncStorage.getItem(SVG_CACHE)) as Record<string, string> | null;
export const writeSvgCache = (icons: Record<string, string>) => write(SVG_CACHE, writeEdn(icons));

async function write(name: string, text: string): Promise<void> {
  try {
    await AsyncStorage.setItem(name, text);
  } catch (error) {
    captureException(error, { extra: { type: 'local-storage-error' } });
  }
}
