import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAnswer } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import { colors, labelProps, SecondaryButton, Text } from '@/ui';
import { filters } from './feed';
import { openUpdate } from './openUpdate';
import { UpdateRow } from './UpdateRow';
import { UpdatesFilterBar } from './UpdatesFilterBar';

/** If at least this many updates are loaded, the backend may have more. */
const FULL_LIST = 99;

/** What is new about the items, tasks and questions of all homes. */
export function UpdatesScreen() {
  const updates = useSub('notifications') ?? [];
  const filter = useSub('updates-filter');
  const { bottom } = useSafeAreaInsets();
  const rows = filters[filter].apply(updates);

  return (
    <View style={styles.screen}>
      {updates.length > 0 && <UpdatesFilterBar />}
      <FlatList
        // A new key resets the list, so that it starts at the top again after a change of the filter.
        key={filter}
        data={rows}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <UpdateRow update={item} onOpen={openUpdate} />}
        ListEmptyComponent={
          <Text
            {...labelProps('no-updates-text')}
            size={20}
            color={colors.outline}
            align="center"
            style={styles.none}
          >
            No updates available.
          </Text>
        }
        ListFooterComponent={
          updates.length >= FULL_LIST ? (
            // A narrow filter may show only a few of a hundred updates, so load more at once.
            <MoreButton loadedCount={updates.length} limit={filters[filter].isNarrow ? 100 : 10} />
          ) : null
        }
        contentContainerStyle={{ paddingBottom: 50 + bottom }}
      />
    </View>
  );
}

function MoreButton({ loadedCount, limit }: { loadedCount: number; limit: number }) {
  const isLoading = useAnswer('notifications')?.loading;
  return (
    <SecondaryButton
      content="SHOW MORE UPDATES"
      isBusy={isLoading}
      disabled={isLoading}
      onPress={() => dispatch(['fetch-notifications', { loadedCount, limit }])}
      style={styles.more}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  none: { marginVertical: 30 },
  more: { marginHorizontal: 15, marginTop: 20 },
});
