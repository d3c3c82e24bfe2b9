/*
 * Draws a file, link or note as a small tile, with or without a delete button. A preview image
 * fills the tile and carries a caption bar. Otherwise the tile shows the photo itself or an icon,
 * chosen from the category and the media type. The deletable version wraps the same card and
 * blocks its taps.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnyFile } from '@/backend/entities';
import { colors, hitSlopFor, Picture, PictureTile, RemoteImage, Text, Touchable, tileCardStyle } from '@/ui';
import type { PictureName } from '@/ui/pictures';

/** The fields of a file, link or note that the cards show. */
export type ContentOfCard = Omit<AnyFile, 'id' | 'uuid' | 'parent'>;

interface ContentCardProps {
  content: ContentOfCard;
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * A file, link or note as a tile. Without a preview image, the tile shows an icon or, for a photo, the photo
 * itself.
 */
export function ContentCard({ content, ...props }: ContentCardProps) {
  // `||` and not `??`: an empty thumbnail address also falls back to the larger image, and if both
  // are empty the tile shows an icon.
  const preview = content.thumbnailLink || content.imageLink;
  if (!preview) {
    return (
      <PictureTile {...props} title={content.title}>
        <KindOfFile content={content} />
      </PictureTile>
    );
  }
  // A nameplate has a fixed caption, whatever its title. For the others an empty title is skipped
  // like a missing one, so the bar is never blank.
  const caption =
    content.category === 'nameplate' ? 'Product Label' : content.title || content.description || 'untitled';
  return (
    <Touchable {...props} style={[styles.card, props.style]}>
      <RemoteImage source={preview} width="100%" height={94} fit="cover" radius={3} />
      <View style={styles.captionBar}>
        <Text kind="probaMediumText" size={10} color={colors.surface} numberOfLines={1}>
          {caption}
        </Text>
      </View>
    </Touchable>
  );
}

/**
 * A category that is not listed here gets the note icon.
 */
const kindPictures: Partial<Record<string, PictureName>> = {
  note: 'file-note',
  receipt: 'file-receipt',
  video: 'file-video',
  document: 'file-document',
};

/**
 * The media type can overrule the category: a receipt of type 'video/mp4' gets the video icon. A
 * PDF receipt gets the receipt icon, while a receipt without a media type is taken for a photo. An
 * image without a link cannot be drawn and gets the note icon.
 */
function KindOfFile({ content: { category, link, mediaType } }: { content: ContentOfCard }) {
  const isVideo = mediaType?.startsWith('video');
  const isPicture =
    category === 'image' ||
    category === 'nameplate' ||
    (category === 'receipt' && !isVideo && mediaType !== 'application/pdf');
  return isPicture && link ? (
    <RemoteImage source={link} width={100} height={65.5} />
  ) : (
    <Picture
      name={kindPictures[(isVideo ? 'video' : category) ?? ''] ?? 'file-note'}
      width={100}
      height={65.5}
    />
  );
}

/**
 * `onPress` is left out because the card inside receives no touches.
 */
interface DeletableContentCardProps extends Omit<ContentCardProps, 'onPress'> {
  onDelete: () => void;
  /** Disables and dims the delete button. */
  disabled?: boolean;
}

/** A file's card with a delete button in its corner. Only the button reacts to taps. */
export const DeletableContentCard = ({ onDelete, disabled, ...props }: DeletableContentCardProps) => (
  <View>
    <View pointerEvents="none">
      <ContentCard {...props} />
    </View>
    <Touchable
      accessibilityLabel={`Delete ${props.content.title || props.content.category}`}
      onPress={onDelete}
      disabled={disabled}
      hitSlop={hitSlopFor(24)}
      style={styles.delete}
    >
      <Picture name="card-delete" style={disabled && styles.dimmed} />
    </Touchable>
  </View>
);

/**
 * The card is as high as its image, 94, and the caption bar lies over the image's lower edge. The
 * bar's lower corners repeat the image's radius of 3.
 */
const styles = StyleSheet.create({
  card: {
    ...tileCardStyle,
    height: 94,
    flexShrink: 1,
    justifyContent: 'center',
    marginBottom: 10,
  },
  captionBar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    padding: 6,
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
    borderBottomLeftRadius: 3,
    borderBottomRightRadius: 3,
  },
  delete: { position: 'absolute', top: 0, right: 0 },
  dimmed: { opacity: 0.3 },
});
