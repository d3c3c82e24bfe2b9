import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';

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
