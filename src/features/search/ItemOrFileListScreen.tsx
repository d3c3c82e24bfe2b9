/*
 * Shows the list that the route parameter `contentCategory` names, with a search field above it
 * and a card for adding a record. The typed text reaches `filterHits` through a deferred copy, and
 * the matches fill the grid. Hits that are there already show at once, while the footer reports on
 * loading until `isLoaded` is true.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToRoute, useRouteParams } from '@/routes';
import { AddCard, colors, NothingFound, Pending, SearchField } from '@/ui';
import { HitCard, openHit } from './HitCard';
import { HitGrid } from './HitGrid';
import { filterHits } from './hits';
import { contentLists, type ItemOrFileList } from './itemOrFileLists';
import { useItemOrFileList } from './useItemOrFileList';

/** All files of one kind in the home, or all its items. */
export function ItemOrFileListScreen() {
  const { contentCategory } = useRouteParams('files-contents');
  // Undefined for a category without a list. The page then shows a message instead of a grid.
  const list = contentLists.get(contentCategory);
  return (
    <View style={styles.page}>
      {list ? <Contents name={contentCategory} list={list} /> : <NothingFound />}
    </View>
  );
}

function Contents({ name, list }: { name: string; list: ItemOrFileList }) {
  const [text, setText] = useState('');
  // The filter and the grid both use this copy, so the grid scrolls to the top together with the
  // new results, not before them.
  const searched = useDeferredValue(text);
  const { allHits, isLoaded, isLoading, load } = useItemOrFileList(list);
  // Without a limit, so that the full list can be browsed.
  const hits = filterHits(allHits, searched);
  const isOfItems = name === 'items';
  const add = () =>
    isOfItems
      ? navigateToRoute('add', { addItem: true })
      : navigateToRoute('files-edit', { addCategory: name });

  return (
    <>
      <SearchField value={text} onChangeText={setText} isOnGreyPage style={styles.search} />
      <HitGrid
        hits={hits}
        searchText={searched}
        card={(hit, { style }) => (
          <HitCard
            hit={hit}
            fileLabel={`asset-add-file-${name}`}
            onPress={() => openHit(hit)}
            style={style}
          />
        )}
        lastCard={
          <AddCard
            size={isOfItems ? 'large' : 'small'}
            tone="quiet"
            label={list.addLabel}
            accessibilityLabel="asset-add-item-button"
            onPress={add}
          />
        }
        footer={!isLoaded && <Pending isLoading={isLoading} what="list" onRetry={load} />}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  search: { margin: 15 },
});
