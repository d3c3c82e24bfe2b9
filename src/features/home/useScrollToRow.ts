import { useEffect, useEffectEvent, useRef } from 'react';
import type { FlatList, FlatListProps } from 'react-native';
import { useIsScreenInFront } from '@/routes';
import { readSub } from '@/store';
import type { HomeRow } from './rows';
import { stripHeight, updatesRowHeight } from './UpdatesBanner';
import type { HomeScroll } from './useHomeScroll';

type ScrollTo = (key: HomeRow['key'], animated: boolean) => void;

/** Brings a row of the home to the top, right below what stays there. */
export function useScrollToRow(rows: readonly HomeRow[]) {
  const list = useRef<FlatList>(null);
  const scrollTo: ScrollTo = (key, animated) => {
    const index = rows.findIndex(row => row.key === key);
    if (index < 0) return;
    const viewOffset = stripHeight + (readSub('notifications-count') > 0 ? updatesRowHeight : 0);
    list.current?.scrollToIndex({ index, viewPosition: 0, viewOffset, animated });
  };
  // Rows far below were never drawn, so nobody knows where they are: go near, draw, try again.
  const onScrollToIndexFailed: FlatListProps<HomeRow>['onScrollToIndexFailed'] = ({
    index,
    averageItemLength,
  }) => {
    list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
    const key = rows[index]?.key;
    if (key) setTimeout(() => scrollTo(key, false), 100);
  };
  return { list, scrollTo, onScrollToIndexFailed };
}

/** Who does not scroll by himself is shown the suggested items after a while. */
export function useSuggestionsHint(scroll: HomeScroll, rows: readonly HomeRow[], scrollTo: ScrollTo): void {
  const isInFront = useIsScreenInFront();
  const show = useEffectEvent(() => {
    const hasSuggestions = rows.some(row => row.type === 'suggested-items' && row.items.length > 0);
    if (isInFront && hasSuggestions && scroll.offset.get() < 20) scrollTo('suggested-items', true);
  });
  useEffect(() => {
    const timer = setTimeout(() => show(), 9000);
    return () => clearTimeout(timer);
  }, []);
}
