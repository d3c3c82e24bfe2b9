/*
 * Draws one item as a card of fixed height. The alert status is worked out once per render and
 * handed to both the badges and the picture, so the two agree. The transcription status goes its
 * own way, to the opposite corner. Whether the card can be tapped decides only its outer view, and
 * the content is the same in both cases. The sizes at the end are computed once, when the module
 * loads.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import {
  colors,
  defaultTileWidth,
  isSmallScreen,
  labelProps,
  Picture,
  RemoteImage,
  SvgIcon,
  Text,
  Touchable,
  tileCardStyle,
} from '@/ui';
import type { SvgIconName } from '@/ui/pictures';
import { pictureNameOfTag } from '../kinds';
import { assetDisplayName } from '../names';
import { type AssetAlertStatus, assetAlertStatus, isWarrantyEnding } from '../status';

/** The fields of an item that the card uses. If an answer lacks some of them, the card shows less. */
export type ItemOfCard = Parameters<typeof assetDisplayName>[0] &
  Parameters<typeof assetAlertStatus>[0] &
  Parameters<typeof isWarrantyEnding>[0] & {
    transcriptionStatus?: string | null;
    primaryImage?: { image?: { link?: string | null; mediaType?: string | null } | null } | null;
    tag?: { id?: string | null; uuid?: string | null } | null;
  };

export interface AssetCardProps {
  item: ItemOfCard;
  /**
   * Has no effect while `disabled` or `isBeingDeleted` is true, since the card is then a plain
   * view.
   */
  onPress?: () => void;
  /** Shows the item, but ignores taps, as in a grid whose cards can be dragged. */
  disabled?: boolean;
  /** True while the item is being deleted. The card is then faint, and ignores taps. */
  isBeingDeleted?: boolean;
  /**
   * Replaces the label that is otherwise built from the item's `tagName`.
   */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** An item in a grid: its name and picture, and badges for whatever needs attention. */
export function AssetCard({
  item,
  onPress,
  disabled,
  isBeingDeleted,
  accessibilityLabel,
  style,
}: AssetCardProps) {
  const status = assetAlertStatus(item);
  // Only the first word of the tag name is used: 'Washing Machine' gives
  // 'asset-element-array-Washing'. Without a tag name the label ends in the hyphen. Items of the
  // same kind thus share a label, so a caller that must tell cards apart has to pass its own.
  const label = accessibilityLabel ?? `asset-element-array-${item.tagName?.split(' ')[0] ?? ''}`;
  const content: ReactNode = (
    <>
      <BadgeRow status={status} isWarrantyEnding={isWarrantyEnding(item)} />
      <StatusCorner transcriptionStatus={item.transcriptionStatus} />
      <View style={styles.picture}>
        <ItemPicture item={item} status={status} />
      </View>
      <View style={styles.divider} />
      <View {...labelProps('asset-card-element')} style={styles.texts}>
        <Text kind="cardCaptionText" numberOfLines={1}>
          {assetDisplayName(item)}
        </Text>
        {item.manufacturerName ? (
          <Text size={11} color={colors.secondaryText} numberOfLines={1} align="center" style={styles.maker}>
            {item.manufacturerName}
          </Text>
        ) : null}
      </View>
    </>
  );
  // Both branches carry the same label, so a card is found by the same name whether or not it
  // takes taps. `style` comes last and can override the card's own values, even the faint opacity.
  return disabled || isBeingDeleted ? (
    <View {...labelProps(label)} style={[styles.card, isBeingDeleted && styles.faint, style]}>
      {content}
    </View>
  ) : (
    <Touchable accessibilityLabel={label} onPress={onPress} style={[styles.card, style]}>
      {content}
    </Touchable>
  );
}

/**
 * `satisfies` makes the compiler demand a badge for each alert status, so a status added to the
 * type fails here until it has an icon.
 */
const statusBadges = {
  'status/processing': 'processing-badge',
  'status/recalled': 'recalled-badge',
  'status/rejected': 'rejected-badge',
} as const satisfies Record<AssetAlertStatus, SvgIconName>;

/**
 * The row lies over the top of the card, so `pointerEvents` lets touches through to what is below.
 * The status badge comes second and thus stays at the right edge, with or without the warranty
 * badge.
 */
function BadgeRow({ status, isWarrantyEnding }: { status?: AssetAlertStatus; isWarrantyEnding: boolean }) {
  return (
    <View pointerEvents="none" style={styles.badges}>
      {isWarrantyEnding && <Badge icon="warranty-exp-badge" overlapsNext={status !== undefined} />}
      {status && <Badge icon={statusBadges[status]} />}
    </View>
  );
}

/**
 * The icon is 30 wide in a box of 20, so it sticks out by 5 on each side. Two neighbouring icons
 * therefore overlap by 10, and by 16 with the margin of -6.
 */
const Badge = ({ icon, overlapsNext }: { icon: SvgIconName; overlapsNext?: boolean }) => (
  <View style={[styles.badge, overlapsNext && styles.overlapping]}>
    <SvgIcon name={icon} width={30} height={30} />
  </View>
);

/**
 * Sits at the top left, away from the badges at the right, so both can show at once. Any other
 * transcription status, or none, draws nothing.
 */
const StatusCorner = ({ transcriptionStatus }: Pick<ItemOfCard, 'transcriptionStatus'>) =>
  transcriptionStatus === 'pending' || transcriptionStatus === 'rejected' ? (
    <Picture
      name={transcriptionStatus === 'pending' ? 'promo/processing' : 'status/rejected'}
      style={styles.corner}
    />
  ) : null;

/**
 * The first match wins: the item's own image, then the processing notice, then a picture of its
 * kind, then a grey frame. An item that is still processing therefore shows its photo if it has
 * one, and only the badge tells its status.
 */
function ItemPicture({ item, status }: { item: ItemOfCard; status?: AssetAlertStatus }) {
  const image = item.primaryImage?.image;
  if (image?.link) {
    // An SVG is drawn smaller and is not cropped by `cover`. An image without a media type is
    // treated as a photo.
    return image.mediaType === 'image/svg+xml' ? (
      <RemoteImage source={image.link} width={80} height={80} />
    ) : (
      <RemoteImage source={image.link} width={photoWidth} height={100} fit="cover" radius={3} />
    );
  }
  if (status === 'status/processing') {
    return (
      <>
        <Picture name="card-processing" />
        <Text size={10} color={colors.secondaryText} style={styles.processing}>
          Processing
        </Text>
        <Text size={10} color={colors.secondaryText}>
          24-48 Hrs.
        </Text>
      </>
    );
  }
  const kind = pictureNameOfTag(item.tag);
  return kind ? <Picture name={kind} size={80} /> : <View style={styles.emptyFrame} />;
}

const width = defaultTileWidth - (isSmallScreen ? 8 : 0);
/**
 * Leaves at least 4 on each side of a photo in a narrow card. If the default tile were 110 wide, a
 * small screen would get a card of 102 and a photo of 94, while other screens would keep the full
 * 100.
 */
const photoWidth = Math.min(100, width - 8);
/**
 * Of the card's height of 148, the picture with its margin takes 106 and the divider 6. At most 36
 * remain for the texts, which is why the name and the maker are held to one line each.
 */
const styles = StyleSheet.create({
  card: {
    ...tileCardStyle,
    width,
    height: 148,
    marginBottom: 10,
  },
  badges: {
    position: 'absolute',
    top: 4,
    left: 4,
    right: 4,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    zIndex: 1,
  },
  badge: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  overlapping: { marginRight: -6 },
  corner: { position: 'absolute', top: 4, left: 4, zIndex: 1 },
  picture: { width: '100%', height: 100, marginTop: 6, alignItems: 'center', justifyContent: 'center' },
  emptyFrame: { width: photoWidth, height: 100, borderRadius: 3, backgroundColor: colors.ground },
  processing: { marginTop: 6 },
  divider: { width: 50, height: 1, marginTop: 5, backgroundColor: colors.hairline },
  texts: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  maker: { paddingHorizontal: 2 },
  faint: { opacity: 0.4 },
});
