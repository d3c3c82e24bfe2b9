import { loadAsync } from 'expo-font';

/** Makes font files known under the names of their families. */
export const addFonts = (files: Record<string, number>): Promise<void> => loadAsync(files);
