import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import type { FlatList, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useIsScreenInFront } from '@/routes';
import { readSub } from '@/store';
import type { HomeRow } from './rows';
import { stripHeight, updatesRowHeight } from './UpdatesBanner';
import type { HomeScroll } from './useHomeScroll';

type ScrollTo = (key: HomeRow['key'], animated: boolean) => void;

/** Brings a row of the home to the top, right below what stays there. */
export function useScrollToRow(rows: readonly HomeRow[], scroll: HomeScroll) {
  const list = useRef<FlatList>(null);
  const drawn = useRef(new Map<HomeRow['key'], View>());
  const { top } = useSafeAreaInsets();

  /** The `ref` of a row's view. */
  const refOf = useCallback(
    (key: HomeRow['key']) => (view: View) => {
      drawn.current.set(key, view);
      return () => {
        drawn.current.delete(key);
      };
    },
    [],
  );
  // The list itself knows only where a row stood when it was drawn: in browsers it does not notice that
  // rows above grew since.
  const scrollTo = (key: HomeRow['key'], animated: boolean, attempts = 5) => {
    const view = drawn.current.get(key);
    if (view) {
      const covered = top + stripHeight + (readSub('notifications-count') > 0 ? updatesRowHeight : 0);
      view.measureInWindow((_x, y) =>
        list.current?.scrollToOffset({ offset: scroll.offset.get() + y - covered, animated }),
      );
      return;
    }
    const index = rows.findIndex(row => row.key === key);
    if (index < 0 || attempts === 0) return;
    // Too far below to be drawn: go near, then look again.
    list.current?.scrollToIndex({ index, animated: false });
    setTimeout(() => scrollTo(key, animated, attempts - 1), 100);
  };
  const onScrollToIndexFailed = (row: { index: number; averageItemLength: number }) =>
    list.current?.scrollToOffset({ offset: row.index * row.averageItemLength, animated: false });
  return { list, refOf, scrollTo: scrollTo as ScrollTo, onScrollToIndexFailed };
}

/** Who does nothing by himself is shown the suggested items after a while. */
export function useSuggestionsHint(scroll: HomeScroll, rows: readonly HomeRow[], scrollTo: ScrollTo) {
  const isInFront = useIsScreenInFront();
  const show = useEffectEvent(() => {
    const hasSuggestions = rows.some(row => row.type === 'suggested-items' && row.items.length > 0);
    if (hasSuggestions && scroll.offset.get() < 20) scrollTo('suggested-items', true);
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useEffect(() => {
    timer.current = setTimeout(() => show(), 9000);
    return () => clearTimeout(timer.current);
  }, []);
  useEffect(() => {
    if (!isInFront) clearTimeout(timer.current);
  }, [isInFront]);
  return cancel;
}
