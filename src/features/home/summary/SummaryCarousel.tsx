import { useDeferredValue, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useToday } from '@/features/tasks/useToday';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { colors, hitSlopFor, SvgIcon, shadowCardStyle, Text, Touchable } from '@/ui';
import type { HomeScroll } from '../useHomeScroll';
import { PageDots } from './PageDots';
import { SummaryCard } from './SummaryCard';
import {
  type SummaryEntry,
  type SummaryKey,
  summaryCount,
  summarySections,
  summaryTexts,
  useHomeSummary,
  uuidOf,
} from './sections';

type Slide = [key: SummaryKey, entries: readonly SummaryEntry[]];

/** Shows the items that need attention, and those last viewed or added, with one page for each reason. */
export function SummaryCarousel({ scroll }: { scroll: HomeScroll }) {
  // Deferred, so that the home's groups render first. The user notices no delay, as the carousel opens a
  // second later in any case.
  const summary = useDeferredValue(useHomeSummary());
  const slides = (Object.keys(summarySections) as SummaryKey[])
    .map((key): Slide => [key, summary?.[key] ?? []])
    .filter(([, entries]) => entries.length > 0);
  const height = slides.some(([, entries]) => entries.length > 1) ? 240 : 160;
  const opening = useOpening(summary && (slides.length > 0 ? height + dotsHeight : 0), scroll);

  const [page, setPage] = useState(0);
  const { width } = useWindowDimensions();
  return (
    <Animated.View style={[styles.container, opening]}>
      <View style={styles.lowerGround} />
      {slides.length > 0 && (
        <View style={[styles.content, { height: height + dotsHeight }]}>
          <ScrollView
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={100}
            onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
              // While another screen covers this one, browsers report a scroll to the first page, with a
              // width of 0. Ignore this event, or the dots would mark the wrong page afterwards.
              if (layoutMeasurement.width > 0) setPage(Math.round(contentOffset.x / width));
            }}
            style={{ height, flexGrow: 0 }}
          >
            {slides.map(slide => (
              <View key={slide[0]} style={[styles.page, { width, height }]}>
                <SlideCard slide={slide} />
              </View>
            ))}
          </ScrollView>
          {slides.length > 1 && <PageDots count={slides.length} active={Math.min(page, slides.length - 1)} />}
        </View>
      )}
    </Animated.View>
  );
}

const dotsHeight = 20;

/**
 * Animates the height of the carousel. `height` is undefined until the summary has loaded. A second later,
 * the carousel opens. If the user has scrolled past the carousel by then, it opens when they scroll back: the
 * content in view must not move.
 */
function useOpening(height: number | undefined, { offset, headerHeight }: HomeScroll) {
  const targetHeight = useSharedValue(0);
  const shownHeight = useSharedValue(0);
  useEffect(() => {
    const atOnce = withTiming(height ?? 0, { duration: 0 });
    targetHeight.set(height === undefined ? 0 : withDelay(height ? 1000 : 500, atOnce));
  }, [height, targetHeight]);
  useAnimatedReaction(
    () => (offset.get() > headerHeight.get() ? undefined : targetHeight.get()),
    (now, before) => {
      if (now !== undefined && now !== before) shownHeight.set(withTiming(now, { duration: 300 }));
    },
  );
  return useAnimatedStyle(() => ({ height: shownHeight.get() }));
}

const SlideCard = ({ slide: [key, entries] }: { slide: Slide }) => {
  const { icon, slideTitle } = summaryTexts(key);
  const count = summaryCount(key, entries, useSub('tasks-timeline'), useToday());
  return (
    <View style={styles.card}>
      <View style={styles.title}>
        {icon && (
          <View style={styles.icon}>
            <SvgIcon name={icon} width={40} height={40} />
          </View>
        )}
        <Text kind="probaSemiboldText" size={14} numberOfLines={1} style={styles.titleText}>
          {slideTitle(count)}
        </Text>
      </View>
      {entries.slice(0, 2).map(entry => (
        <SummaryCard key={uuidOf(entry)} section={key} entry={entry} />
      ))}
      {entries.length > 1 && (
        <Touchable
          onPress={() => navigateToRoute('summary-details', { sectionKey: key })}
          hitSlop={hitSlopFor(100, 36)}
          style={styles.viewAll}
        >
          <Text kind="probaSemiboldText" size={13} color={colors.link}>
            VIEW ALL
          </Text>
        </Touchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  // Absolute, so that the content keeps its full height while the container opens.
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
  // Grey from about the middle down: the card lies half on the gradient and half on the page.
  lowerGround: {
    position: 'absolute',
    top: '45%',
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: colors.ground,
  },
  page: { paddingHorizontal: 15, paddingTop: 16 },
  card: { ...shadowCardStyle, paddingHorizontal: 15, paddingVertical: 6 },
  title: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 10 },
  titleText: { flex: 1, letterSpacing: 0.5 },
  icon: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  viewAll: { alignSelf: 'center', paddingHorizontal: 20, paddingVertical: 10 },
});
