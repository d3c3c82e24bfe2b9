import type { ReactNode } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Group } from '@/backend/entities';
import { groupPictureKey } from '@/features/items/groupKindOfName';
import { useAnswer } from '@/state/shared';
import {
  CountBadge,
  type EntranceAnimation,
  hitSlopFor,
  isTablet,
  labelProps,
  Picture,
  RemoteImage,
  Text,
  Touchable,
  tileCardStyle,
  useEntranceAnimation,
} from '@/ui';
import { pictureSource } from '@/ui/pictures';
import { type GroupStatuses, StatusBadgeRow } from './StatusBadgeRow';

interface AssetGroupCardProps {
  group: Pick<Group, 'name'> & { id: string; primaryImage?: { imageLink?: string | null } | null };
  onPress?: () => void;
  /** Shown across the top of the card. */
  infoLabel?: ReactNode;
  /** The card's position in its list. If given, the card fades in once, and later cards wait longer. */
  entersAt?: number;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export function AssetGroupCard({
  group,
  onPress,
  infoLabel,
  entersAt,
  disabled,
  accessibilityLabel,
  style,
}: AssetGroupCardProps) {
  const entrance = useEntranceAnimation(entersAt === undefined ? undefined : entering(entersAt), group.id);
  const card = (
    <Animated.View style={[styles.card, isTablet && styles.inCell, style, entrance]}>
      {infoLabel && <View style={styles.infoLabel}>{infoLabel}</View>}
      <RemoteImage
        source={group.primaryImage?.imageLink || pictureSource(groupPictureKey(group.name))}
        width={70}
        height={70}
        style={styles.picture}
      />
      <Text kind="cardCaptionText" numberOfLines={1}>
        {group.name}
      </Text>
    </Animated.View>
  );
  return disabled ? (
    <View {...labelProps(accessibilityLabel)}>{card}</View>
  ) : (
    <Touchable accessibilityLabel={accessibilityLabel} onPress={onPress}>
      {card}
    </Touchable>
  );
}

export const DeletableAssetGroupCard = ({
  onDelete,
  ...props
}: AssetGroupCardProps & { onDelete: () => void }) => (
  <View>
    <AssetGroupCard {...props} />
    <Touchable
      accessibilityLabel={`asset-group-card-button-delete-${props.group.name}`}
      spokenLabel={`Delete ${props.group.name}`}
      hitSlop={hitSlopFor(24)}
      onPress={onDelete}
      style={styles.delete}
    >
      <Picture name="delete-black" />
    </Touchable>
  </View>
);

/** The number of items in a group, and badges for whatever needs attention. Pass it as `infoLabel`. */
export function AssetGroupCardStatusLabel({
  group,
}: {
  group: Pick<Group, 'id' | 'assets' | 'assetStatusSummary'>;
}) {
  const summary = group.assetStatusSummary;
  // The group's own summary has only tasks that are due in the next days. Tasks that are due today or overdue
  // are in the home's summary.
  const ofHome = useAnswer('property-asset-status-summary')?.data?.property?.assetStatusSummary?.task;
  const withTasks = [...(ofHome?.due?.assets ?? []), ...(ofHome?.past_due?.assets ?? [])];
  const hasAny = (items: { count?: number | null } | null | undefined) => (items?.count ?? 0) > 0;
  const statuses: GroupStatuses = {
    processing: hasAny(summary?.transcription?.pending),
    rejected: hasAny(summary?.transcription?.rejected),
    'task-due': hasAny(summary?.task?.soon_due) || withTasks.some(({ parent }) => parent?.id === group.id),
    'warranty-exp': hasAny(summary?.warranty?.neutral),
    recalled: hasAny(summary?.recall?.recalled),
  };
  return (
    <View style={styles.statusLabel}>
      <CountBadge count={group.assets?.length} />
      <View />
      <StatusBadgeRow statuses={statuses} />
    </View>
  );
}

/** The fade-in delay stops growing at this position: later cards are off the screen at first. */
const lastToWait = 20;

const entering = (index: number): EntranceAnimation => ({
  animationName: {
    from: {
      opacity: 0,
      ...(Platform.OS === 'ios' && { transform: [{ translateX: 20 }, { translateY: 20 }] }),
    },
    to: { opacity: 1, ...(Platform.OS === 'ios' && { transform: [{ translateX: 0 }, { translateY: 0 }] }) },
  },
  animationDelay: 100 + 50 * Math.min(index, lastToWait),
  animationDuration: 150,
  animationFillMode: 'backwards',
  animationTimingFunction: 'linear',
});

const styles = StyleSheet.create({
  card: { ...tileCardStyle, marginBottom: 10 },
  // On tablets, the grid sets the width of the card.
  inCell: { width: 'auto', marginHorizontal: 5 },
  infoLabel: { position: 'absolute', top: 4, left: 4, right: 4, zIndex: 1 },
  picture: { marginTop: 24, marginBottom: 12 },
  delete: { position: 'absolute', top: 0, right: 4 },
  statusLabel: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
