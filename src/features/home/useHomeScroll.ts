import { type RefObject, useEffect } from 'react';
import { type FlatList, Platform } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { useIsScreenInFront } from '@/routes';

/**
 * How far the home is scrolled, and how far that is when the top header is gone. Header, title and updates
 * row follow these two values by themselves: scrolling draws nothing anew.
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
 * A browser hides the screens below another one. It then tells that a scroll which was under way has ended at 0, and
 * nothing when the list is back.
 */
export function useResyncScrollOffset(list: RefObject<FlatList | null>, { offset }: HomeScroll): void {
  const isInFront = useIsScreenInFront();
  useEffect(() => {
    if (Platform.OS === 'web' && isInFront) offset.set(list.current?.getScrollableNode().scrollTop ?? 0);
  }, [isInFront, list, offset]);
}
