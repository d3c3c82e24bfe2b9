/**
 * Stores the fields of `state.store` on the phone, so that they survive a restart. Each field is one entry,
 * as EDN text. The field `emailFieldValue`, for example, is the entry `email-field-value`. Secrets are stored
 * elsewhere (`keystore.ts`).
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { readEdn, writeEdn } from '@/lib/edn';
import { logger } from '@/lib/log';
import { camelCase, hyphenated, mapKeysDeep } from '@/lib/spelling';
import { addCrashBreadcrumb, captureException } from './crash';

const log = logger('abodely-mobile.redesign.events');

/**
 * Entries whose values are objects with hyphenated keys: `authToken` is stored as `auth-token`. The values of
 * all other entries are stored unchanged.
 */
const HYPHENATED_MAPS = new Set(['auth']);
/** The entry with the downloaded icons. It is not part of the state: see `readSvgCache`. */
const SVG_CACHE = 'svg-cache';

/** Parses a stored text. Returns null if the text is missing or malformed. */
function readStoredValue(text: string | null | undefined): unknown {
  if (!text) return null;
  try {
    return readEdn(text);
  } catch {
    return null;
  }
}

/** Returns all stored fields of `state.store`. If an entry cannot be read, its field is left out. */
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

/** Writes one field of the state. Never rejects: a failure goes to the crash reports. */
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
