import { type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardGrid, type GridCell, searchResultListProps, useCardsPerRow } from '@/ui';
import { gridRowsWithAddCard } from '@/ui/gridRowsWithAddCard';
import type { Hit } from './hits';

interface HitGridProps {
  hits: readonly Hit[];
  /** The text that found these hits. When it changes, the grid scrolls back to the top. */
  searchText: string;
  card: (hit: Hit, cell: GridCell) => ReactNode;
  lastCard?: ReactNode;
  /** Shown below the cards, for example to say that nothing was found. */
  footer?: ReactElement | false;
}

/** A grid for any number of cards. Only those in or near the visible part are rendered. */
export function HitGrid({ hits, searchText, card, lastCard, footer }: HitGridProps) {
  const rows = gridRowsWithAddCard(hits, useCardsPerRow(15));
  const { bottom } = useSafeAreaInsets();
  const list = useRef<FlatList>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new search text triggers the scroll
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [searchText]);
  return (
    <FlatList
      ref={list}
      data={rows}
      keyExtractor={({ from }) => String(from)}
      renderItem={({ item: { items, from, isLast } }) => (
        <CardGrid
          collection={items}
          rowStartIndex={from}
          horizontalPadding={15}
          card={card}
          lastCard={isLast && lastCard}
        />
      )}
      ListFooterComponent={footer || null}
      initialNumToRender={6}
      maxToRenderPerBatch={3}
      windowSize={3}
      {...searchResultListProps}
      contentContainerStyle={[styles.grid, { paddingBottom: bottom + 15 }]}
    />
  );
}

const styles = StyleSheet.create({ grid: { paddingHorizontal: 15, paddingTop: 2 } });
