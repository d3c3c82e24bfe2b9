/*
 * Draws the cards that fill a section: documents, notes, videos, parts, links to the partner shop
 * and placeholders. The exported content cards only choose a fallback picture, a label and the
 * sharing statuses worth an icon, then hand over to `ContentOfSection`, which does the drawing.
 * The shop cards take the same path through `PartnerCard`, with their text in place of a title.
 * The placeholders are plain views that share only the outer measurements. Nothing here keeps
 * state; taps go to the caller's `onPress`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Content } from '@/backend/entities';
import { partnerShop } from '@/config';
import { colors, labelProps, Picture, RemoteImage, Text, Touchable, tallCardStyle } from '@/ui';
import type { PictureName } from '@/ui/pictures';

/** The fields of a file, link or note that the cards show. */
export interface SectionContent extends Partial<Pick<Content, 'title' | 'thumbnailLink' | 'category'>> {
  /** The user can share content with other owners of the product. This is the status, such as "pending". */
  shareStatus?: string | null;
}

export interface SectionCardProps {
  content: SectionContent;
  /**
   * Without a handler the card is still drawn, but it is disabled.
   */
  onPress?: () => void;
  /** Makes the card grey, so that it stands out on a white page. */
  isOnWhite?: boolean;
  /**
   * Applied last, so it overrides both the normal and the grey look.
   */
  style?: StyleProp<ViewStyle>;
}

/**
 * "Oven manual" gives "Oven". A title that is null or undefined gives an empty word, so a
 * document's label is then just "document-".
 */
const firstWord = (title: string | null | undefined) => (title ?? '').split(' ', 1)[0];

/**
 * Category 'note' gets the note picture; any other category, or none, gets the document picture.
 * The picture appears only if the content has no thumbnail.
 */
export const DocumentCard = (props: SectionCardProps) => (
  <ContentOfSection
    {...props}
    accessibilityLabel={`document-${firstWord(props.content.title)}`}
    fallback={props.content.category === 'note' ? 'file-note' : 'file-document'}
    marks={['processing', 'rejected', 'pending']}
  />
);

/**
 * Clears the thumbnail in a copy of the content, so that a note always shows its fallback picture.
 * Only a rejection is marked: a note that is 'pending' or 'processing' gets no icon.
 */
export const NoteCard = ({ content, ...props }: SectionCardProps) => (
  <ContentOfSection
    {...props}
    content={{ ...content, thumbnailLink: null }}
    accessibilityLabel={`note-${firstWord(content.title)}`}
    fallback="file-note"
    marks={['rejected']}
  />
);

/**
 * 'processing' and 'pending' lead to the same icon, because `ShareStatusIcon` distinguishes only
 * rejected from not rejected.
 */
export const VideoCard = (props: SectionCardProps) => (
  <ContentOfSection {...props} fallback="file-video" marks={['processing', 'rejected', 'pending']} />
);

export const PartCard = (props: SectionCardProps) => (
  <ContentOfSection {...props} fallback="card-part" marks={['processing', 'rejected', 'pending']} />
);

/** A card that opens the list of all parts that the partner shop has for a model. */
export const PartnerPartsCard = ({ count, onPress }: { count: number; onPress: () => void }) => (
  <PartnerCard
    accessibilityLabel="encompass-card-component"
    text={count === 1 ? 'View 1 part' : `View all ${count} parts`}
    onPress={onPress}
  />
);

/**
 * The shop's name comes from the configuration. The caption has room for two lines, so a long name
 * is cut off.
 */
export const PartsSearchCard = ({ onPress }: { onPress: () => void }) => (
  <PartnerCard
    accessibilityLabel="rendo-search-tile"
    text={`Search for parts on ${partnerShop}`}
    onPress={onPress}
  />
);

/**
 * Wraps the text as the title of content that has no thumbnail or status. The card therefore
 * always shows the partner picture and never a sharing icon.
 */
const PartnerCard = ({
  text,
  ...props
}: {
  text: string;
  accessibilityLabel: string;
  onPress: () => void;
}) => <ContentOfSection {...props} content={{ title: text }} fallback="encompass-card" marks={[]} />;

interface ContentOfSectionProps extends SectionCardProps {
  accessibilityLabel?: string;
  /** Shown if there is no thumbnail. */
  fallback: PictureName;
  /** The values of `shareStatus` for which the card shows an icon. */
  marks: string[];
}

/**
 * The rest props hold the label and the press handler for the `Touchable`. A missing `shareStatus`
 * is looked up as an empty string, which none of the lists in `marks` contains, so it shows no
 * icon.
 */
function ContentOfSection({
  content: { title, thumbnailLink, category, shareStatus },
  isOnWhite,
  fallback,
  marks,
  style,
  ...props
}: ContentOfSectionProps) {
  // `disabled` follows the spread, so it depends on `onPress` alone. Thumbnail and fallback both
  // take a height of 94, which keeps the divider and caption level across neighbouring cards.
  return (
    <Touchable {...props} disabled={!props.onPress} style={[styles.card, isOnWhite && styles.grey, style]}>
      {thumbnailLink ? (
        <RemoteImage
          source={thumbnailLink}
          width="100%"
          height={94}
          fit="cover"
          isTopAligned={category === 'document'}
          style={styles.thumbnail}
        />
      ) : (
        <View style={styles.picture}>
          <Picture name={fallback} />
        </View>
      )}
      <View style={styles.divider} />
      <Caption>{title}</Caption>
      {marks.includes(shareStatus ?? '') && <ShareStatusIcon isRejected={shareStatus === 'rejected'} />}
    </Touchable>
  );
}

/** Marks shared content that is still being reviewed, or that was rejected. */
const ShareStatusIcon = ({ isRejected }: { isRejected: boolean }) => (
  <View
    accessible
    {...(isRejected
      ? labelProps('shared-item-rejected-tooltip', 'Not shared')
      : labelProps('shared-item-processing-tooltip', 'Being reviewed'))}
    style={styles.mark}
  >
    <Picture name={isRejected ? 'share-content-tooltip-reject' : 'share-content-tooltip-processing'} />
  </View>
);

/**
 * Limits titles to two lines, because the cards have a fixed height.
 */
const Caption = ({ children }: { children: ReactNode }) => (
  <Text kind="cardCaptionText" numberOfLines={2} style={styles.caption}>
    {children}
  </Text>
);

/**
 * Cannot be tapped. It has the dashed frame that `ProcessingCard` uses too.
 */
export const EmptySectionCard = ({ icon, label }: { icon: PictureName; label: string }) => (
  <View style={styles.empty}>
    <Picture name={icon} size={52} style={styles.faded} />
    <Text kind="cardCaptionText" color={colors.secondaryText} numberOfLines={2}>
      {label}
    </Text>
  </View>
);

/** The placeholder in a section while the backend is still looking for more content. */
export const ProcessingCard = () => (
  <View style={styles.empty}>
    <Picture name="card-processing" size={30} />
    <Text kind="probaMediumText" size={16} color={colors.secondaryText}>
      Processing
    </Text>
  </View>
);

/**
 * Shared by cards and placeholders so that they line up in a row. With its margins, each takes up
 * 158 by 172 points: 150 + 2 × 4 and 152 + 2 × 10.
 */
const frame = { width: 150, height: 152, marginHorizontal: 4, marginVertical: 10 } as const;

/**
 * `frame` comes after `tallCardStyle`, so its size and margins win. The height in `picture` must
 * stay equal to that of the `RemoteImage` above. `mark` is positioned absolutely, so an icon does
 * not shift the caption.
 */
const styles = StyleSheet.create({
  card: { ...tallCardStyle, ...frame },
  grey: { backgroundColor: colors.ground },
  thumbnail: { borderTopLeftRadius: 3, borderTopRightRadius: 3 } as object,
  picture: { height: 94, justifyContent: 'center' },
  divider: { width: 75, height: 1, backgroundColor: colors.hairline },
  caption: { marginTop: 6 },
  mark: { position: 'absolute', top: 5, right: 5 },
  empty: {
    ...frame,
    gap: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    borderRadius: 3,
  },
  faded: { opacity: 0.6 },
});
