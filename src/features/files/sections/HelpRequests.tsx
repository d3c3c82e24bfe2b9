/*
 * Lets a user ask for content that an item lacks, by e-mail or in a support chat, as a card or as
 * a row. The components keep no state: a tap dispatches a store event that carries the item or the
 * request, and the listeners of that event do the rest. The card for the chat first passes through
 * `chatOrSignIn`. Both rows share `RequestRow` for their layout.
 */
import { StyleSheet, View } from 'react-native';
import { chatOrSignIn } from '@/features/support/contactSupport';
import type { ItemChatRequest, ItemInQuestion, RequestedContent } from '@/features/support/helpRequests';
import { dispatch } from '@/store';
import { colors, Picture, rowCardStyle, Text, Touchable, tallCardStyle } from '@/ui';
import type { PictureName } from '@/ui/pictures';

/**
 * The last card among an item's parts, documents or videos. If one is missing, the user can request it by
 * e-mail.
 */
export const HelpRequestEmailCard = ({
  requested,
  item,
}: {
  /**
   * Also selects the caption: 'item-parts' asks "Looking for more help?", the other two values ask
   * "Can’t find what you’re looking for?".
   */
  requested: 'item-parts' | 'documents' | 'videos';
  item: ItemInQuestion;
}) => (
  <Touchable onPress={() => dispatch(['request-help-by-email', requested, item])} style={styles.card}>
    <Text kind="cardCaptionText">
      {requested === 'item-parts' ? 'Looking for more help?' : 'Can’t find what you’re looking for?'} Send us
      an email.
    </Text>
    <Picture name="card-email" />
  </Touchable>
);

/** Replaces `HelpRequestEmailCard` in builds that have a support chat: a tap opens the chat. */
export const HelpRequestChatCard = (request: ItemChatRequest) => (
  <Touchable
    onPress={() => chatOrSignIn(() => dispatch(['request-item-help-in-chat', request]))}
    style={styles.card}
  >
    <Picture name="intercom-magnifier" />
    <Text kind="cardCaptionText">Missing something?</Text>
    <View style={styles.line} />
    <Text kind="cardCaptionText" color={colors.link}>
      Let us know
    </Text>
  </Touchable>
);

/**
 * Sends 'parts', which `HelpRequestEmailCard` cannot send, under the same event name. Whoever
 * handles the event must therefore expect both 'parts' and 'item-parts'.
 */
export const PartsRequestEmailRow = ({ item }: { item: ItemInQuestion }) => (
  <RequestRow
    accessibilityLabel="task-part-email-btn"
    picture="card-email"
    text="Looking for more help? Send us an email."
    onPress={() => dispatch(['request-help-by-email', 'parts', item])}
  />
);

export const PartsRequestChatRow = ({
  requested,
  item,
}: {
  /**
   * Goes into the event unchanged and does not affect the text of the row.
   */
  requested: RequestedContent;
  item: ItemInQuestion;
}) => (
  <RequestRow
    accessibilityLabel="task-part-intercom-btn"
    picture="intercom"
    text="Can’t find what you’re looking for? Let us help!"
    isGrey
    onPress={() => dispatch(['request-help-in-chat', requested, item])}
  />
);

interface RequestRowProps {
  accessibilityLabel: string;
  picture: PictureName;
  text: string;
  isGrey?: boolean;
  onPress: () => void;
}

/**
 * `accessibilityLabel` and `onPress` reach the `Touchable` through the rest props. A prop added to
 * `RequestRowProps` ends up there too, unless it is destructured here.
 */
const RequestRow = ({ picture, text, isGrey, ...props }: RequestRowProps) => (
  <Touchable {...props} style={[styles.row, isGrey && styles.grey]}>
    <Picture name={picture} size={52} />
    <View style={styles.text}>
      <Text kind="probaMediumText" size={14} numberOfLines={2}>
        {text}
      </Text>
    </View>
  </Touchable>
);

/**
 * The shared card styles are spread first, so that the keys after them win. In `card`, the gap of
 * 12 and the margin of -4 on `line` leave 8 points above and below the line.
 */
const styles = StyleSheet.create({
  card: {
    ...tallCardStyle,
    width: 150,
    height: 152,
    marginHorizontal: 4,
    marginVertical: 10,
    paddingHorizontal: 8,
    justifyContent: 'center',
    gap: 12,
  },
  line: { width: 75, height: 1, marginVertical: -4, backgroundColor: colors.hairline },
  row: {
    ...rowCardStyle,
    flexBasis: 'auto',
    height: 63,
    marginBottom: 10,
    paddingHorizontal: 5,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  grey: { backgroundColor: colors.ground },
  text: { flex: 1 },
});
