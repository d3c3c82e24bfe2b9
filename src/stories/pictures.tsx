/*
 * Draws every picture and SVG icon as a labelled cell on a wrapping sheet. The cells come from the
 * picture registry, so a new entry appears by itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, editionGradient, Picture, SvgIcon, Text } from '@/ui';
import { type PictureName, pictureSources, type SvgIconName, svgIconNames } from '@/ui/pictures';

/** Whether the picture of this name is white, and so needs a dark or coloured background. */
const isLight = (name: string) =>
  /logo$|light|white$|-icon$|^nav-(ask|files|home)|^drawer-menu$|^flash|^photo-library/.test(name);

/**
 * The label keeps only what follows the last slash, so `a/b/c` reads `c`. `light` adds the
 * coloured background.
 */
const Cell = ({ name, light, children }: { name: string; light?: boolean; children: ReactNode }) => (
  <View style={styles.cell}>
    <View style={[styles.picture, light && styles.onGradient]}>{children}</View>
    <Text size={9} color={colors.secondaryText} numberOfLines={1}>
      {name.replace(/^.*\//, '')}
    </Text>
  </View>
);

/**
 * `Object.keys` is typed as `string[]`, hence the cast. Backgrounds are chosen by name alone: a
 * white picture whose name fits no pattern in `isLight` gets none.
 */
export const pictureStories = {
  Pictures: () => (
    <View style={styles.sheet}>
      {(Object.keys(pictureSources) as PictureName[]).map(name => (
        <Cell key={name} name={name} light={isLight(name)}>
          <Picture name={name} size={64} />
        </Cell>
      ))}
    </View>
  ),
  'SVG icons': () => (
    <View style={styles.sheet}>
      {svgIconNames.map((name: SvgIconName) => (
        <Cell key={name} name={name}>
          <SvgIcon name={name} width={48} height={48} />
        </Cell>
      ))}
    </View>
  ),
};

const styles = StyleSheet.create({
  sheet: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 15 },
  cell: { width: 80, alignItems: 'center', gap: 4 },
  picture: { padding: 6, borderRadius: 6 },
  onGradient: { backgroundColor: editionGradient[2] },
});
