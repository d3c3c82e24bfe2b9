import { Dimensions, type Insets, Platform, type ScaledSize } from 'react-native';

/*
 * These values are measured once, when the splash screen first uses the theme. They stay the same when the
 * window is rotated or resized. Whatever has to follow the window uses `useWindowDimensions` and the
 * functions below.
 */
const atStart = Dimensions.get('window');
const shortSide = Math.min(atStart.width, atStart.height);
/** The app locks phones to portrait at launch, so the short side is the width. */
const isPhone = Platform.OS !== 'web' && shortSide < 600;
export const windowWidth = isPhone ? shortSide : atStart.width;
export const windowHeight = isPhone ? Math.max(atStart.width, atStart.height) : atStart.height;
export const { isSmallScreen, isWideScreen, screenScale } = metricsOf(windowWidth);
/** In the browser a wide window counts as a tablet. */
export const isTablet =
  Platform.OS === 'ios' ? Platform.isPad : Platform.OS === 'android' ? !isPhone : isWideScreen;

export function metricsOf(width: number) {
  const isWide = width > 600;
  return { isSmallScreen: width < 330, isWideScreen: isWide, screenScale: width / 375 / (isWide ? 2 : 1) };
}

/** The width of one of three cards in a row. */
export const tileWidth = (width = Dimensions.get('window').width): number => (width - 30 - 16) / 3;
export const defaultTileWidth = tileWidth(windowWidth);

/** 85 % of the width that the window has in portrait. */
export const portraitWidth85 = (
  isLandscape: boolean,
  { width, height }: Pick<ScaledSize, 'width' | 'height'> = Dimensions.get('window'),
): number => (isLandscape ? height : width) * 0.85;

/** Calculates how many cards fit in a row of a grid on tablets, and how wide each card is. */
export function tabletGridItemSizing(width: number, horizontalPadding = 0) {
  const inner = width - 2 * horizontalPadding;
  const itemsPerRow = Math.max(1, Math.trunc(inner / 128));
  return { itemWidth: inner / itemsPerRow + (inner % itemsPerRow) / itemsPerRow - 2, itemsPerRow };
}

/**
 * Enlarges the area in which a small control reacts to taps to 44 × 44 points. This works only on phones, and
 * only inside the control's parent view.
 */
export function hitSlopFor(width: number, height = width): Insets {
  const missing = (side: number) => Math.max(0, (44 - side) / 2);
  return { left: missing(width), right: missing(width), top: missing(height), bottom: missing(height) };
}
