/// <reference lib="dom.iterable" />
import { Asset } from 'expo-asset';

const faces = new Map<string, FontFace>();

/** Not by expo-font, which measures a hidden text in each font until it has come: that lays out the page each time. */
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
