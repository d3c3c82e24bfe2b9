import { loadAsync } from 'expo-font';

/** Registers font files under the names of their families. */
export const addFonts = (files: Record<string, number>): Promise<void> => loadAsync(files);
