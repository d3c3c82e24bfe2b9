/*
 * Turns a search hit of any kind into its card, and opens the screen that belongs to it. Both
 * functions branch on `hit.kind`, which also narrows the type, so each branch can read the record
 * of its own kind. A card never calls `openHit` itself: the caller passes `onPress`, and can do
 * more there, such as logging.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ContentCard } from '@/features/files/cards/ContentCard';
import { AssetCard } from '@/features/items/cards/AssetCard';
import { openItemFromList } from '@/features/items/openItemFromList';
import { ServiceProviderCard } from '@/features/providers/cards/ServiceProviderCard';
import { TaskTileCard } from '@/features/tasks/cards/TaskCard';
import { openTaskWithPlace } from '@/features/tasks/openTaskWithPlace';
import { navigateToRoute } from '@/routes';
import type { Hit } from './hits';

export function openHit(hit: Hit): void {
  if (hit.kind === 'item') openItemFromList(hit.item.id);
  else if (hit.kind === 'file') navigateToRoute('files-detail', { data: hit.file });
  else if (hit.kind === 'task') openTaskWithPlace(hit.task);
  else navigateToRoute('service-provider', { provider: hit.provider.id, home: hit.home });
}

interface HitCardProps {
  hit: Hit;
  onPress: () => void;
  /** Makes the card as tall as the card of an item, for grids that show both side by side. */
  isTall?: boolean;
  /**
   * Used for files only, as the accessibility label of the card.
   */
  fileLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export function HitCard({ hit, onPress, isTall, fileLabel, style }: HitCardProps) {
  // Shared by all cards but the item's, which ignores `isTall`. The caller's `style` comes last,
  // so it wins over the tall height.
  const tile = { onPress, style: [isTall && styles.tall, style] };
  switch (hit.kind) {
    case 'item':
      return (
        <AssetCard
          item={hit.item}
          accessibilityLabel="asset-open-item-button"
          onPress={onPress}
          style={style}
        />
      );
    case 'file':
      return <ContentCard content={hit.file} accessibilityLabel={fileLabel} {...tile} />;
    case 'provider':
      return <ServiceProviderCard provider={hit.provider} {...tile} />;
    case 'task':
      return <TaskTileCard task={hit.task} {...tile} />;
  }
}

const styles = StyleSheet.create({ tall: { height: 148, paddingBottom: 28 } });
