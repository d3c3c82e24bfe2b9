/*
 * Keeps the text of the latest tap in a module variable, outside React, so that any story can
 * report a tap without a context or props. LatestTap subscribes to it and shows the text.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, Text } from '@/ui';

let latest = '';
const listeners = new Set<() => void>();
const watch = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const show = (what: string) => {
  latest = what;
  for (const listener of listeners) listener();
};

/** A placeholder for the action of a control: it shows for a moment what was tapped. */
export const tell = (what: string) => () => show(what);

export function LatestTap() {
  const what = useSyncExternalStore(watch, () => latest);
  // Without a dependency list, this runs after each render: the old timer is cleared first, so a
  // new text gets its full two seconds.
  useEffect(() => {
    const timer = setTimeout(() => show(''), 2000);
    return () => clearTimeout(timer);
  });
  if (!what) return null;
  return (
    <View pointerEvents="none" style={styles.notice}>
      <Text color={colors.onInk}>Tapped: {what}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: 15, backgroundColor: colors.ink },
});
