/** Every picture of the app by name. They are drawn by `npm run pictures`. */
import { pictures, svgIcons } from 'edition-pictures';
import type { ImageRequireSource } from 'react-native';

export type PictureName = keyof typeof pictures;
export type SvgIconName = keyof typeof svgIcons;

/** For lists that load all of them ahead. */
export const pictureSources: Record<PictureName, ImageRequireSource> = pictures;

export const isPictureName = (name: string): name is PictureName => Object.hasOwn(pictures, name);

/** For views that take a source; most use `<Picture>`. Names from data may have no picture. */
export function pictureSource(name: PictureName): ImageRequireSource;
export function pictureSource(name: string | undefined): ImageRequireSource | undefined;
export function pictureSource(name: string | undefined): ImageRequireSource | undefined {
  return name !== undefined && isPictureName(name) ? pictures[name] : undefined;
}

/** The text of an SVG drawing; undefined for a name from data that has none. */
export const svgIconText = (name: string): string | undefined =>
  Object.hasOwn(svgIcons, name) ? svgIcons[name as SvgIconName] : undefined;
export const svgIconNames = Object.keys(svgIcons) as SvgIconName[];
