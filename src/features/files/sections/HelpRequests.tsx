import { StyleSheet, View } from 'react-native';
import type { ItemInQuestion, SoughtContent } from '@/features/support/helpRequests';
import { dispatch } from '@/store';
import { colors, Picture, rowCardStyle, Text, Touchable, tallCardStyle } from '@/ui';
import type { PictureName } from '@/ui/pictures';

/** Among the documents or videos of an item: asks the support team for what is missing. */
export const HelpRequestEmailCard = ({
  sought,
  item,
}: {
  sought: 'documents' | 'videos';
  item: ItemInQuestion;
}) => (
  <Touchable onPress={() => dispatch(['request-help-by-email', sought, item])} style={styles.card}>
    <Text kind="cardCaptionText">Can’t find what you’re looking for? Send us an email.</Text>
    <Picture name="card-email" />
  </Touchable>
);

export const PartsRequestEmailRow = ({ item }: { item: ItemInQuestion }) => (
  <RequestRow
    accessibilityLabel="task-part-email-btn"
    picture="card-email"
    text="Looking for more help? Send us an email."
    onPress={() => dispatch(['request-help-by-email', 'parts', item])}
  />
);

export const PartsRequestChatRow = ({ sought, item }: { sought: SoughtContent; item: ItemInQuestion }) => (
  <RequestRow
    accessibilityLabel="task-part-intercom-btn"
    picture="intercom"
    text="Can’t find what you’re looking for? Let us help!"
    isGrey
    onPress={() => dispatch(['request-help-in-chat', sought, item])}
  />
);

interface RequestRowProps {
  accessibilityLabel: string;
  picture: PictureName;
  text: string;
  isGrey?: boolean;
  onPress: () => void;
}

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
