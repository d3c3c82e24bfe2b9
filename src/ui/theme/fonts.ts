import { Figtree_300Light } from '@expo-google-fonts/figtree/300Light';
import { Figtree_300Light_Italic } from '@expo-google-fonts/figtree/300Light_Italic';
import { Figtree_400Regular } from '@expo-google-fonts/figtree/400Regular';
import { Figtree_500Medium } from '@expo-google-fonts/figtree/500Medium';
import { Figtree_500Medium_Italic } from '@expo-google-fonts/figtree/500Medium_Italic';
import { Figtree_600SemiBold } from '@expo-google-fonts/figtree/600SemiBold';
import { Figtree_700Bold } from '@expo-google-fonts/figtree/700Bold';
import { addFonts } from './addFonts';

const fontFamilies = {
  Figtree_300Light,
  Figtree_300Light_Italic,
  Figtree_400Regular,
  Figtree_500Medium,
  Figtree_500Medium_Italic,
  Figtree_600SemiBold,
  Figtree_700Bold,
};

/** Call this at launch, before the first text renders. */
export const loadFonts = (): Promise<void> => addFonts(fontFamilies);

/**
 * Returns a value for `fontFamily`. Each weight is a font family of its own, because Android does not choose
 * a font file by `fontWeight`.
 */
const face = (name: keyof typeof fontFamilies) => name;

export const fonts = {
  light: face('Figtree_300Light'),
  lightItalic: face('Figtree_300Light_Italic'),
  regular: face('Figtree_400Regular'),
  medium: face('Figtree_500Medium'),
  mediumItalic: face('Figtree_500Medium_Italic'),
  semibold: face('Figtree_600SemiBold'),
  bold: face('Figtree_700Bold'),
};
