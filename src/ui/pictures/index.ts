/** All pictures of the app, by name. `npm run pictures` generates them. */
import { pictures, svgIcons } from 'edition-pictures';
import type { ImageRequireSource } from 'react-native';

export type PictureName = keyof typeof pictures;
export type SvgIconName = keyof typeof svgIcons;

/** For code that needs all pictures, for example to load them in advance. */
export const pictureSources: Record<PictureName, ImageRequireSource> = pictures;

export const isPictureName = (name: string): name is PictureName => Object.hasOwn(pictures, name);

/**
 * For components that take an image source; otherwise use `<Picture>`. Returns undefined if no picture has
 * this name.
 */
export function pictureSource(name: PictureName): ImageRequireSource;
export function pictureSource(name: string | undefined): ImageRequireSource | undefined;
export function pictureSource(name: string | undefined): ImageRequireSource | undefined {
  return name !== undefined && isPictureName(name) ? pictures[name] : undefined;
}

/** Returns the markup of an SVG icon, or undefined if the app has no icon of this name. */
export const svgIconText = (name: string): string | undefined =>
  Object.hasOwn(svgIcons, name) ? svgIcons[name as SvgIconName] : undefined;
export const svgIconNames = Object.keys(svgIcons) as SvgIconName[];
