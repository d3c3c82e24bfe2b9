/*
 * Draws what `currentOffer` makes of the user's promotions: a heading above a line about shipping,
 * which names the shop only when returns are free too.
 */
import { StyleSheet, View } from 'react-native';
import { partnerShop } from '@/config';
import { borderTopStyle, Picture, Text } from '@/ui';
import { currentOffer, type Promotion } from './offers';

/**
 * The current offer of the partner's shop, which depends on how many items the user has. Renders nothing
 * without an offer.
 */
export function PromotionCard({
  promotions,
}: {
  promotions: readonly (Promotion | null)[] | null | undefined;
}) {
  // No time is passed, so each render judges the offer by the current clock, and a deadline that
  // passes shows at the next render. A missing list counts as empty and gives no offer.
  const offer = currentOffer(promotions ?? []);
  if (!offer) return null;
  return (
    <View style={styles.card}>
      <Text kind="probaMediumItalicText">{offer.heading}</Text>
      <View style={styles.line}>
        <Picture name="promo/shipping-color" />
        <Text kind="probaSemiboldText" size={13} style={styles.offer}>
          {offer.withReturns
            ? `FREE SHIPPING & FREE RETURNS AT ${partnerShop.toUpperCase()}`
            : 'FREE SHIPPING'}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...borderTopStyle, marginHorizontal: 15, paddingVertical: 20, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  offer: { flexShrink: 1 },
});
