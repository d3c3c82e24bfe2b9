/// <reference lib="dom.iterable" />
import { Asset } from 'expo-asset';

const faces = new Map<string, FontFace>();

/**
 * Does not use expo-font, which keeps measuring a hidden text until a font has loaded. Each time, the browser
 * has to lay out the page again.
 */
export async function addFonts(files: Record<string, number>): Promise<void> {
  await Promise.all(
    Object.entries(files).map(([family, file]) => {
      const face = faces.get(family) ?? new FontFace(family, `url("${Asset.fromModule(file).uri}")`);
      faces.set(family, face);
      document.fonts.add(face);
      return face.load();
    }),
  );
}
