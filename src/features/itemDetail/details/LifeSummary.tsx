/*
 * Shows the remaining life of an item as a headline, a bar and a tooltip. `expectedLifeSummary`
 * supplies all three, so the text and the bar rest on the same calculation. The bar fills as life
 * is used up, not as it remains.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { lifeBarGradient } from '@/config';
import { expectedLifeSummary } from '@/features/items/life';
import { colors, Text } from '@/ui';
import { InfoTooltip } from '../feedback/InfoTooltip';

/** How much of its useful life the item has left. */
export function LifeSummary({ item }: { item: Item }) {
  const { headline, explanation, progress } = expectedLifeSummary(item);
  return (
    <View style={styles.summary}>
      <View style={styles.life}>
        <Text kind="probaMediumText" size={13}>
          {headline}
        </Text>
        <LifeBar progress={progress} />
      </View>
      <InfoTooltip content={explanation} />
    </View>
  );
}

/** The colour gradient spans the whole bar, but shows only on the part of the useful life that is over. */
function LifeBar({ progress }: { progress: number }) {
  // `progress` is a percentage and may exceed 100 for an item past its expected life; 120 fills
  // the bar just as 100 does.
  const shown = Math.min(100, progress);
  // The gradient's width is relative to the filled part. At 25, that part is 25% of the track and
  // the gradient 10,000 / 25 = 400% of it, which is the whole track; the rest is clipped. The
  // check for a value above 0 also prevents a division by zero.
  return (
    <View style={styles.track} role="progressbar" aria-valuenow={Math.round(shown)}>
      {shown > 0 && (
        <View style={[styles.over, { width: `${shown}%` }]}>
          <LinearGradient
            colors={lifeBarGradient}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={{ height: '100%', width: `${10_000 / shown}%` }}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 7 },
  life: { flex: 1, gap: 8 },
  track: {
    height: 9,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.outline,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  over: { height: '100%', overflow: 'hidden' },
});
