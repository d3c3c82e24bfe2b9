/*
 * Draws a sideways scrolling bar of tabs and reports a press on an inactive one through onSelect.
 * Each tab's layout is recorded when it is measured, and show uses that record to scroll the tab
 * near the middle. This happens on a press and also by timer, once the screen is in front and the
 * active group has a tab. Which tab is active depends on the props alone.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Group } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useIsScreenInFront } from '@/routes';
import { colors, Text, Touchable, windowHeight } from '@/ui';

type Tab = Pick<Group, 'id' | 'name'>;

interface GroupTabBarProps {
  groups: readonly Tab[];
  activeId: Uuid;
  onSelect: (group: Tab) => void;
}

/** One tab for each group of the home. */
export function GroupTabBar({ groups, activeId, onSelect }: GroupTabBarProps) {
  const { width } = useWindowDimensions();
  const bar = useRef<ScrollView>(null);
  const tabs = useRef(new Map<Uuid, LayoutRectangle>());
  const show = (id: Uuid) => {
    const tab = tabs.current.get(id);
    // Puts the tab's left edge 20 left of the centre. With a width of 400 and a tab at 500, the
    // bar scrolls to 320 and the tab starts at 180. A tab that isn't measured yet is skipped.
    if (tab) bar.current?.scrollTo({ x: tab.x - width / 2 + 20 });
  };

  // Ends the automatic scrolling for as long as the bar is mounted; later on, only a press
  // scrolls.
  const hasArrived = useRef(false);
  const wasCovered = useRef(false);
  // Reads the activeId of the latest render when a timer fires, so a change of tab doesn't have to
  // restart the effect.
  const showActive = useEffectEvent(() => show(activeId));
  const isInFront = useIsScreenInFront();
  // A new group has no tab until the home's groups are reloaded.
  const hasTab = groups.some(({ id }) => id === activeId);
  useEffect(() => {
    if (!isInFront) wasCovered.current = true;
    if (!isInFront || !hasTab || hasArrived.current) return;
    // If another screen was opened while the bar was scrolling to the active tab, the bar may have stopped
    // halfway. So scroll again.
    if (wasCovered.current) showActive();
    const start = setTimeout(() => showActive(), 1000);
    // Leaving after 1200 ms cancels this timer, so hasArrived stays false and the scroll is
    // repeated on return.
    const end = setTimeout(() => {
      hasArrived.current = true;
    }, 1500);
    return () => {
      clearTimeout(start);
      clearTimeout(end);
    };
  }, [isInFront, hasTab]);

  return (
    <View>
      <ScrollView
        ref={bar}
        horizontal
        showsHorizontalScrollIndicator={false}
        role="tablist"
        style={styles.bar}
        contentContainerStyle={styles.tabs}
      >
        {groups.map(group => {
          const isActive = group.id === activeId;
          return (
            <Touchable
              key={group.id}
              accessibilityLabel="group-tab-bar-label"
              role="tab"
              aria-selected={isActive}
              onLayout={({ nativeEvent: { layout } }) => {
                // In a browser, covered screens report no size. Keep the last known size.
                if (layout.width > 0) tabs.current.set(group.id, layout);
              }}
              onPress={() => {
                if (isActive) return;
                show(group.id);
                onSelect(group);
              }}
              style={[styles.tab, isActive && styles.activeTab]}
            >
              <Text color={isActive ? colors.ink : colors.secondaryText}>{group.name}</Text>
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.surface },
  tabs: { flexGrow: 1, alignItems: 'center', borderBottomWidth: 1, borderColor: colors.fill },
  tab: {
    paddingVertical: 12,
    paddingHorizontal: 15,
    marginHorizontal: windowHeight / 18,
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  activeTab: { borderColor: colors.link },
});
