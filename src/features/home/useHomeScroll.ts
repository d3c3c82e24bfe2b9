import { type RefObject, useEffect } from 'react';
import { type FlatList, Platform } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { useIsScreenInFront } from '@/routes';

/**
 * `offset` is how far the home screen is scrolled. From `headerHeight` on, the large header is out of view.
 * The header, the title and the updates row animate directly with these values, so scrolling does not
 * re-render them.
 */
export function useHomeScroll() {
  const offset = useSharedValue(0);
  const headerHeight = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(event => {
    offset.set(event.contentOffset.y);
  });
  return { offset, headerHeight, onScroll };
}

export type HomeScroll = Pick<ReturnType<typeof useHomeScroll>, 'offset' | 'headerHeight'>;

/**
 * Reads the scroll position again when the screen is back in front. Browsers hide a screen that another one
 * covers. If its list was still scrolling, they report the position 0, and do not correct it later.
 */
export function useResyncScrollOffset(list: RefObject<FlatList | null>, { offset }: HomeScroll): void {
  const isInFront = useIsScreenInFront();
  useEffect(() => {
    if (Platform.OS === 'web' && isInFront) offset.set(list.current?.getScrollableNode().scrollTop ?? 0);
  }, [isInFront, list, offset]);
}
