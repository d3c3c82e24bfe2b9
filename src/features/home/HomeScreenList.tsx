/*
 * Renders the home screen as one virtualized list and connects it to the scroll state shared with
 * the background and the header bar. The rows come from `useHomeScreenRows`. This component draws
 * the header, the updates strip and the summary itself, since they need `scroll`, and leaves the
 * other rows to `HomeScreenRowView`. The header's layout writes `headerHeight`, and scrolling is
 * reported through `scroll.onScroll`. Scrolling to a section goes through `scrollTo`, which the
 * hooks for added content and for idle time share.
 */
import { type ReactNode, useCallback } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRevealAddedContent } from '@/features/files/useRevealAddedContent';
import { setFlag } from '@/state/shared';
import { dispatch, readSub } from '@/store';
import { colors, usePullToRefresh, useScrollToRow } from '@/ui';
import { HomeScreenRowView } from './HomeScreenRowView';
import { HomeTopHeader } from './HomeTopHeader';
import type { HomeScreenRow } from './rows';
import { SummaryCarousel } from './summary/SummaryCarousel';
import { stripHeight, UpdatesBanner, updatesRowHeight } from './UpdatesBanner';
import { useHomeScreenRows } from './useHomeScreenRows';
import { type useHomeScroll, useResyncScrollOffset } from './useHomeScroll';
import { useIdleScrollToSuggestions } from './useIdleScrollToSuggestions';

interface HomeListProps {
  scroll: ReturnType<typeof useHomeScroll>;
  isAnonymous: boolean;
}

export function HomeScreenList({ scroll, isAnonymous }: HomeListProps) {
  const rows = useHomeScreenRows();
  const { top, bottom } = useSafeAreaInsets();
  // `stickyHeight` is passed as a function, so the number of unread updates is read when it is
  // called and not fixed at render time.
  const { list, refOf, onScrollToIndexFailed, scrollTo } = useScrollToRow(rows, stickyHeight);
  useResyncScrollOffset(list, scroll);
  const refresh = usePullToRefresh(() => dispatch(['handle-home-screen-pull-to-refresh']), 3000);
  // The section's flag is set to true rather than toggled, so a section that is already open stays
  // open.
  useRevealAddedContent({
    open: section => setFlag(['propertyFiles', section], true),
    scrollTo: section => scrollTo(section, false),
  });
  // If the user does nothing for a while, the list scrolls to the suggested items. A touch prevents this.
  const cancelHint = useIdleScrollToSuggestions(scroll, rows, scrollTo);
  // If loading has failed, scrolls to the end of the list. On short screens, TRY AGAIN would otherwise be out
  // of view or covered by the add button.
  const showRetry = (_width: number, height: number) => {
    // The content height lies beyond the last possible offset, so the list stops at its end. This
    // runs on size changes, when the new rows have been laid out.
    if (rows.at(-1)?.type === 'not-loaded') list.current?.scrollToOffset({ offset: height });
  };

  // A new `renderItem` makes the list render its visible rows again, so the function changes only
  // with the values it uses.
  const renderRow = useCallback(
    ({ item }: { item: HomeScreenRow }) => {
      if (item.type === 'header')
        return (
          <CollapsingHeader scroll={scroll}>
            <HomeTopHeader isAnonymous={isAnonymous} />
          </CollapsingHeader>
        );
      if (item.type === 'updates') return <UpdatesBanner scroll={scroll} />;
      if (item.type === 'summary') return <SummaryCarousel scroll={scroll} />;
      // The ref lets the list's scroll helper find a row by its key. `collapsable={false}` keeps
      // Android from flattening the wrapper away, which would leave the ref without a native view.
      return (
        <View ref={refOf(item.key)} collapsable={false}>
          <HomeScreenRowView row={item} />
        </View>
      );
    },
    [scroll, isAnonymous, refOf],
  );
  return (
    <Animated.FlatList
      ref={list}
      data={rows}
      keyExtractor={row => row.key}
      renderItem={renderRow}
      stickyHeaderIndices={stickyRows}
      initialNumToRender={8}
      windowSize={7}
      onScroll={scroll.onScroll}
      onContentSizeChange={showRetry}
      onTouchStart={cancelHint}
      scrollEventThrottle={16}
      onScrollToIndexFailed={onScrollToIndexFailed}
      refreshControl={<RefreshControl tintColor={colors.surface} {...refresh} />}
      ListFooterComponent={<View style={[styles.footer, { height: bottom + 70 }]} />}
      ListFooterComponentStyle={styles.footer}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      style={{ marginTop: top }}
    />
  );
}

/**
 * Index 1 is the updates strip, directly after the header. If a row were inserted before it, that
 * row would stick instead.
 */
const stickyRows = [1];
/**
 * This must match what `UpdatesBanner` draws: 40 without unread updates, and 40 + 46 = 86 with
 * some.
 */
const stickyHeight = () => stripHeight + (readSub('notifications-count') > 0 ? updatesRowHeight : 0);

/** Fades out while it scrolls away: fully visible at first, then half transparent, then invisible. */
function CollapsingHeader({ scroll, children }: { scroll: HomeListProps['scroll']; children: ReactNode }) {
  const { offset, headerHeight } = scroll;
  const fading = useAnimatedStyle(() => {
    const height = headerHeight.get();
    // The input range below must ascend, so 0.9 of the height has to exceed 115. That holds above
    // 130, where it is at least 117. An unmeasured header, with height 0, also stays fully
    // visible.
    if (height <= 130) return { opacity: 1 };
    return {
      opacity: interpolate(
        offset.get(),
        [0, 100, 115, 0.9 * height, height],
        [1, 1, 0.5, 0.05, 0],
        Extrapolation.CLAMP,
      ),
    };
  });
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => headerHeight.set(nativeEvent.layout.height)}
      style={[styles.header, fading]}
    >
      {children}
    </Animated.View>
  );
}

/**
 * Content and footer both grow, so with few rows the footer fills the rest of the screen and hides
 * the gradient there.
 */
const styles = StyleSheet.create({
  header: { paddingHorizontal: 30, paddingTop: 42 },
  content: { flexGrow: 1 },
  footer: { flexGrow: 1, backgroundColor: colors.ground },
});
