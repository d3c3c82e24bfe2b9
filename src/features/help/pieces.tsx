/** Components that several screens of the help center share. */
import type { ReactNode } from 'react';
import { FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Item } from '@/backend';
import { pictureNameOfTag } from '@/features/items/kinds';
import { assetDisplayName } from '@/features/items/names';
import { colors, FormScrollView, isSmallScreen, RemoteImage, Text, Touchable } from '@/ui';
import { pictureSource } from '@/ui/pictures';

/** A caption that the item's name completes: "START A REPAIR FOR", "Dishwasher". */
export function ItemHeading({ caption, item }: { caption: string; item: Item }) {
  const { primaryImage, tag } = item;
  const picture = primaryImage?.imageLink || primaryImage?.link || pictureSource(pictureNameOfTag(tag));
  return (
    <View style={styles.heading}>
      <Text kind="sectionLabelText" size={10}>
        {caption}
      </Text>
      <View style={styles.item}>
        {picture !== undefined && <RemoteImage source={picture} width={52} height={52} />}
        <Text kind="probaMediumText" size={16} numberOfLines={1} style={styles.name}>
          {assetDisplayName(item)}
        </Text>
      </View>
    </View>
  );
}

/** The title of a screen, in large, light type. */
export const Title = ({ text }: { text: string }) => (
  <Text kind="probaLightText" size={30} role="heading" style={styles.title}>
    {text}
  </Text>
);

/**
 * A page with a button at the bottom. It has no side margins, so that a text field can fill the whole width.
 * Other children bring their own margins.
 */
export function ButtonPage({
  button,
  isWhite,
  children,
}: {
  button: ReactNode;
  isWhite?: boolean;
  children: ReactNode;
}) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FormScrollView
      style={[styles.page, isWhite && styles.white]}
      contentContainerStyle={[styles.tall, { paddingBottom: 15 + bottom }]}
    >
      {children}
      <View style={styles.foot}>{button}</View>
    </FormScrollView>
  );
}

/** A list of cards below a header with a text field. Cards can be tapped while the keyboard is open. */
export function SearchResultList<T>(props: FlatListProps<T>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FlatList
      {...props}
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={{ paddingBottom: 15 + bottom }}
    />
  );
}

interface CountAndOrderProps<O> {
  count: string;
  /** These are also the texts that the user sees. */
  orders: readonly O[];
  chosen: O;
  onChoose: (order: O) => void;
}

export const CountAndSortOrder = <O extends string>({
  count,
  orders,
  chosen,
  onChoose,
}: CountAndOrderProps<O>) => (
  <View style={styles.count}>
    <Title text={count} />
    <View role="radiogroup" style={styles.orders}>
      <Text kind="sectionLabelText" size={10}>
        SORT BY
      </Text>
      {orders.map(order => (
        <Touchable
          key={order}
          role="radio"
          aria-checked={order === chosen}
          onPress={() => onChoose(order)}
          style={styles.order}
        >
          <Text
            kind="probaMediumText"
            size={isSmallScreen ? 12 : 13}
            style={[styles.orderText, order === chosen && styles.chosen]}
          >
            {order}
          </Text>
        </Touchable>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  heading: { marginHorizontal: 15, marginTop: 25, marginBottom: 15, gap: 10 },
  item: {
    height: 63,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 10,
    borderRadius: 3,
    backgroundColor: colors.surface,
  },
  name: { flex: 1 },
  title: { lineHeight: 35 },
  page: { flex: 1, backgroundColor: colors.ground },
  white: { backgroundColor: colors.surface },
  tall: { flexGrow: 1 },
  foot: { flexGrow: 1, justifyContent: 'flex-end', marginHorizontal: 15, paddingTop: 25 },
  count: { marginHorizontal: 15, marginTop: 20 },
  orders: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  order: { paddingVertical: 14 },
  orderText: { letterSpacing: 0.75 },
  chosen: { textDecorationLine: 'underline' },
});
