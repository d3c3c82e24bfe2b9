import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardGrid, type GridCell, useCardsPerRow } from '@/ui';
import { gridRows } from '@/ui/gridRows';
import type { Hit } from './hits';

interface HitGridProps {
  hits: readonly Hit[];
  card: (hit: Hit, cell: GridCell) => ReactNode;
  lastCard?: ReactNode;
  /** Below the cards: why there are none. */
  footer?: ReactElement | false;
}

/** Any number of cards, of which only those in view are drawn. */
export function HitGrid({ hits, card, lastCard, footer }: HitGridProps) {
  const rows = gridRows(hits, useCardsPerRow(15));
  const { bottom } = useSafeAreaInsets();
  return (
    <FlatList
      data={rows}
      keyExtractor={({ from }) => String(from)}
      renderItem={({ item: { items, from, isLast } }) => (
        <CardGrid
          collection={items}
          rowFrom={from}
          horizontalPadding={15}
          card={card}
          lastCard={isLast && lastCard}
        />
      )}
      ListFooterComponent={footer || null}
      initialNumToRender={6}
      maxToRenderPerBatch={3}
      windowSize={3}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={[styles.grid, { paddingBottom: bottom + 15 }]}
    />
  );
}

const styles = StyleSheet.create({ grid: { paddingHorizontal: 15, paddingTop: 2 } });
