/*
 * Searches the records of the homes that `useHomesToSearch` returns. An empty search shows the
 * category tiles. Any other text shows the results, or a loading notice as long as there are no
 * homes to search.
 */
import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { offers } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { colors, NothingFound, Pending, SearchField, SwitchRow } from '@/ui';
import { HitCard, openHit } from './HitCard';
import { HitGrid } from './HitGrid';
import { filterHits, type Hit, hitsOfHomes } from './hits';
import { SearchCategoryTiles } from './SearchCategoryTiles';
import { useHomesToSearch } from './useHomesToSearch';

/**
 * Hits are ordered by kind, with items first and tasks last. If 100 items match, no other kind is
 * shown.
 */
const MOST_HITS = 100;

/** Finds items, files, providers and tasks by any of their words. */
export function SearchScreen() {
  const [text, setText] = useState('');
  const [isAll, setAll] = useState(false);
  const { homes, isLoading, load } = useHomesToSearch(isAll);
  // Runs on every render, so also for each typed letter. The hits of a list are cached, so only
  // the joining is repeated. An empty array still counts as loaded here, and leads to `Results`.
  const everything = homes && hitsOfHomes(homes);
  // Keeps typing smooth: the field shows each letter at once, the results follow a little later.
  const searched = useDeferredValue(text);
  const isEmpty = text === '';
  // Depends on `isEmpty`, not on the text: typing "door" logs one event, not four. Clearing the
  // field and typing again logs another.
  useEffect(() => {
    if (isEmpty) logAnalyticsEvent('files_screen_searched');
  }, [isEmpty]);

  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <SearchField value={text} onChangeText={setText} isOnGreyPage />
        {offers.severalHomes && <AllHomesSwitch isOn={isAll} onChange={setAll} />}
      </View>
      {searched === '' ? (
        <SearchCategoryTiles />
      ) : everything ? (
        <Results everything={everything} text={searched} isLoading={isLoading} />
      ) : (
        <Pending isLoading={isLoading} what="search" onRetry={load} />
      )}
    </View>
  );
}

/**
 * Files are logged as `item` and providers as `service`, so these names are not simply the kinds.
 */
const openedEvents = { item: 'item', file: 'item', provider: 'service', task: 'task' };

function Results({ everything, text, isLoading }: { everything: Hit[]; text: string; isLoading: boolean }) {
  // No hits while homes are still loading is not a final answer, so the footer below waits for
  // `isLoading` to end.
  const hits = filterHits(everything, text, MOST_HITS);
  return (
    <HitGrid
      hits={hits}
      searchText={text}
      card={(hit, { style }) => (
        <HitCard
          hit={hit}
          isTall
          onPress={() => {
            logAnalyticsEvent(`files_screen_open_result_${openedEvents[hit.kind]}`);
            openHit(hit);
          }}
          style={style}
        />
      )}
      footer={hits.length === 0 && !isLoading && <NothingFound />}
    />
  );
}

const AllHomesSwitch = ({ isOn, onChange }: { isOn: boolean; onChange: (isOn: boolean) => void }) => (
  <SwitchRow
    label="All Properties"
    isOn={isOn}
    onChange={value => {
      logAnalyticsEvent('files_screen_searching_all_properties');
      onChange(value);
    }}
  />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  top: { padding: 15, gap: 5 },
});
