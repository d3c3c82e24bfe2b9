import { type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardGrid, type GridCell, searchResultListProps, useCardsPerRow } from '@/ui';
import { gridRowsWithAddCard } from '@/ui/gridRowsWithAddCard';
import type { Hit } from './hits';

interface HitGridProps {
  hits: readonly Hit[];
  /** What the hits were found by. Those of another text show from their first. */
  searchText: string;
  card: (hit: Hit, cell: GridCell) => ReactNode;
  lastCard?: ReactNode;
  /** Below the cards: why there are none. */
  footer?: ReactElement | false;
}

/** Any number of cards, of which only those in view are drawn. */
export function HitGrid({ hits, searchText, card, lastCard, footer }: HitGridProps) {
  const rows = gridRowsWithAddCard(hits, useCardsPerRow(15));
  const { bottom } = useSafeAreaInsets();
  const list = useRef<FlatList>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text is the occasion, not an input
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
