/*
 * Turns the `sectionKey` of the route into a list of that section's entries and into the header's
 * title. The type of the parameter allows any string, so the screen and the title each check it
 * with `isSummarySection` before they look anything up. An unknown key gives an empty page titled
 * "ITEMS".
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRouteParams } from '@/routes';
import { colors, shadowCardStyle } from '@/ui';
import { SummaryCard } from './SummaryCard';
import { isSummarySection, summaryTexts, useHomeSummary, uuidOf } from './sections';

/** Lists all items of one section of the home's summary. */
export function SummaryDetailsScreen() {
  const { sectionKey } = useRouteParams('summary-details');
  const summary = useHomeSummary();
  const { bottom } = useSafeAreaInsets();
  // Stays below the hooks, which must run on every render. It also narrows `sectionKey` to a
  // `SummaryKey` for the code below.
  if (!isSummarySection(sectionKey)) return <View style={styles.page} />;
  return (
    <FlatList
      data={summary?.[sectionKey]}
      keyExtractor={uuidOf}
      renderItem={({ item }) => (
        <View style={styles.card}>
          <SummaryCard section={sectionKey} entry={item} />
        </View>
      )}
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}
    />
  );
}

export const summaryDetailsTitle = ({ sectionKey }: { sectionKey: string }) =>
  isSummarySection(sectionKey) ? summaryTexts(sectionKey).screenTitle : 'ITEMS';

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { padding: 15, gap: 10 },
  card: { ...shadowCardStyle, paddingHorizontal: 12, paddingVertical: 6 },
});
