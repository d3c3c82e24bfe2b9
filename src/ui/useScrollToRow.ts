import { useCallback, useRef } from 'react';
import type { FlatList, View } from 'react-native';

/** Scroll views have it on all platforms; their types do not say so. */
export interface HasInnerView {
  getInnerViewRef: () => View;
}

/**
 * Brings a row of a long list to the top. The list takes `list` and `onScrollToIndexFailed`, each row's view
 * `refOf(key)`. `coveredHeight` tells how much of the list's top lies under something else.
 */
export function useScrollToRow(rows: readonly { key: string }[], coveredHeight = () => 0) {
  const list = useRef<FlatList>(null);
  const rowViews = useRef(new Map<string, View>());

  const refOf = useCallback(
    (key: string) => (view: View) => {
      rowViews.current.set(key, view);
      return () => {
        rowViews.current.delete(key);
      };
    },
    [],
  );
  // The list itself knows only where a row stood when it was drawn: in browsers it does not notice that
  // rows above grew since.
  const approach = (key: string, animated: boolean, attempts: number) => {
    const view = rowViews.current.get(key);
    const content = (
      list.current?.getScrollResponder() as HasInnerView | null | undefined
    )?.getInnerViewRef();
    if (view && content) {
      view.measureLayout(content, (_x, y) =>
        list.current?.scrollToOffset({ offset: y - coveredHeight(), animated }),
      );
      return;
    }
    const index = rows.findIndex(row => row.key === key);
    if (index < 0 || attempts === 0) return;
    // Too far below to be drawn: go near, then look again.
    list.current?.scrollToIndex({ index, animated: false });
    setTimeout(() => approach(key, animated, attempts - 1), 100);
  };
  return {
    list,
    refOf,
    scrollTo: (key: string, animated = true) => approach(key, animated, 20),
    onScrollToIndexFailed: (row: { index: number; averageItemLength: number }) =>
      list.current?.scrollToOffset({ offset: row.index * row.averageItemLength, animated: false }),
  };
}
