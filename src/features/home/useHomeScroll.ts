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
 * Browsers hide a screen while another one covers it. If the hidden list was still scrolling, the browser
 * reports the position 0, and never corrects it. So this reads the position again when the screen is back in
 * front.
 */
export function useResyncScrollOffset(list: RefObject<FlatList | null>, { offset }: HomeScroll): void {
  const isInFront = useIsScreenInFront();
  useEffect(() => {
    if (Platform.OS === 'web' && isInFront) offset.set(list.current?.getScrollableNode().scrollTop ?? 0);
  }, [isInFront, list, offset]);
}
