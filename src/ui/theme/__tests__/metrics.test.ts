import { contentWidth85, metricsOf, tabletGridItemSizing, tileWidth } from '../metrics';

test.each([
  [329, { isSmallScreen: true, isWideScreen: false }],
  [330, { isSmallScreen: false, isWideScreen: false }],
  [600, { isSmallScreen: false, isWideScreen: false }],
  [768, { isSmallScreen: false, isWideScreen: true, screenScale: 1.024 }],
])('a window %d wide', (width, expected) => {
  expect(metricsOf(width)).toMatchObject(expected);
});

test('grids fill the width they are given', () => {
  expect(tileWidth(376)).toBe(110);
  expect(contentWidth85(true, { width: 1024, height: 800 })).toBe(680);
  expect(tabletGridItemSizing(768, 15)).toEqual({ itemsPerRow: 5, itemWidth: expect.closeTo(146.2) });
  expect(tabletGridItemSizing(768)).toEqual({ itemsPerRow: 6, itemWidth: 126 });
  expect(tabletGridItemSizing(1024, 15)).toEqual({ itemsPerRow: 7, itemWidth: 140 });
});
