import { useCallback, useRef } from 'react';
import type { FlatList, View } from 'react-native';

/** Scroll views have this method on all platforms, but their types do not include it. */
export interface HasInnerView {
  getInnerViewRef: () => View;
}

/**
 * Scrolls a row of a long list to the top. Pass `list` and `onScrollToIndexFailed` to the list, and
 * `refOf(key)` as the ref of each row's view. If something covers the top of the list, such as a fixed
 * header, `coveredHeight` returns its height.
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
  // Measures the row's view instead of asking the list for the row's position. In browsers, the list does not
  // notice when the rows above grow.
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
    // The row is too far below to be rendered yet. Scroll near it, then try again.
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
