/*
 * Checks the theme's size calculations at their limits. Functions get explicit widths, whereas the
 * values measured on import need a newly loaded module for each case.
 */
import type { Dimensions, Platform } from 'react-native';
import { metricsOf, portraitWidth85, tabletGridItemSizing, tileWidth } from '../metrics';

// Both limits are strict: 330 is no longer small and 600 not yet wide. Wide screens halve the
// scale: 768 / 375 / 2 = 1.024.
test.each([
  [329, { isSmallScreen: true, isWideScreen: false }],
  [330, { isSmallScreen: false, isWideScreen: false }],
  [600, { isSmallScreen: false, isWideScreen: false }],
  [768, { isSmallScreen: false, isWideScreen: true, screenScale: 1.024 }],
])('the kind of screen for a window %d wide', (width, expected) => {
  expect(metricsOf(width)).toMatchObject(expected);
});

test.each([
  ['ios', { width: 844, height: 390 }, { windowWidth: 390, windowHeight: 844, isWideScreen: false }],
  ['android', { width: 800, height: 360 }, { windowWidth: 360, windowHeight: 800, isTablet: false }],
  ['android', { width: 1280, height: 800 }, { windowWidth: 1280, windowHeight: 800, isTablet: true }],
  ['web', { width: 844, height: 390 }, { windowWidth: 844, windowHeight: 390, isWideScreen: true }],
] as const)('the sizes when the app opens on %s in a window of %j', (system, size, expected) => {
  // `metrics` measures while it loads, so the platform and window must be replaced before the
  // `require`, on the `react-native` instance of the same isolated registry.
  jest.isolateModules(() => {
    const native = require('react-native') as { Platform: typeof Platform; Dimensions: typeof Dimensions };
    jest.replaceProperty(native.Platform, 'OS', system);
    jest.spyOn(native.Dimensions, 'get').mockReturnValue({ ...size, scale: 1, fontScale: 1 });
    expect(require('../metrics')).toMatchObject(expected);
  });
});

// For 768 with padding 15, 738 remain: five cards of 147.6 + 3 / 5 - 2 = 146.2.
test('grids fill the given width', () => {
  expect(tileWidth(376)).toBe(110);
  expect(portraitWidth85(true, { width: 1024, height: 800 })).toBe(680);
  expect(tabletGridItemSizing(768, 15)).toEqual({ itemsPerRow: 5, itemWidth: expect.closeTo(146.2) });
  expect(tabletGridItemSizing(768)).toEqual({ itemsPerRow: 6, itemWidth: 126 });
  expect(tabletGridItemSizing(1024, 15)).toEqual({ itemsPerRow: 7, itemWidth: 140 });
});
