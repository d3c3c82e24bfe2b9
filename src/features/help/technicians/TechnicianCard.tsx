/*
 * Shows one technician as a card with the facts that help to choose, and a button that opens the
 * profile outside the app. The card keeps no state. Picture, rating, job count, price and button
 * each appear only if their value is usable, so a card can shrink to little more than the name.
 */
import { StyleSheet, View } from 'react-native';
import type { Professional } from '@/backend';
import { logAnalyticsEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
import { counted } from '@/lib/text';
import { isWebAddress } from '@/lib/uri';
import { RemoteImage, SecondaryButton, ShadowCard, Text } from '@/ui';
import { startingCostText } from './rules';
import { Stars } from './Stars';

export function TechnicianCard({ technician }: { technician: Professional }) {
  // `rating` and `similarJobsDone` are compared with null below, not tested for truth, so a 0 is
  // still shown: a rating of 0 reads "0.0" beside unfilled stars. A missing `numReviews` counts as
  // 0.
  const { serviceId, imageUrl, rating, numReviews, similarJobsDone, quote, thumbtackUrl } = technician;
  // 4950 cents become "$50" and two spaces. A missing or zero cost gives undefined, and the price
  // line then shows the unit alone, or is left out if there is no unit either.
  const cost = startingCostText(quote?.startingCost);
  return (
    <ShadowCard style={styles.card}>
      <View style={styles.row}>
        {imageUrl ? <RemoteImage source={imageUrl} width={50} height={50} radius={2} /> : null}
        <View style={styles.facts}>
          <Text kind="probaMediumText" size={16} style={styles.name}>
            {technician.businessName}
          </Text>
          {rating !== null && (
            <View style={styles.rating}>
              <Stars rating={rating} />
              <Text kind="probaBoldText" size={10} style={styles.ratingNumber}>
                {rating.toFixed(1)}
              </Text>
              <SmallFact text={counted(numReviews ?? 0, 'review').toUpperCase()} />
            </View>
          )}
          {similarJobsDone !== null && (
            <SmallFact text={`${counted(similarJobsDone, 'similar job')} done near you`} />
          )}
          {cost || quote?.costUnit ? (
            <Text kind="probaMediumText" size={16}>
              {cost}
              <Text kind="probaLightText">{quote?.costUnit}</Text>
            </Text>
          ) : null}
        </View>
      </View>
      {isWebAddress(thumbtackUrl) && (
        <SecondaryButton
          isWhite
          content="VIEW PROFILE"
          onPress={() => {
            logAnalyticsEvent('did_click_view_thumbtack_profile', { 'service-id': serviceId });
            // The button exists only if `isWebAddress` accepted the link, so a missing link or one
            // of another kind never gets here.
            openUrl(thumbtackUrl);
          }}
          style={styles.button}
        />
      )}
    </ShadowCard>
  );
}

const SmallFact = ({ text }: { text: string }) => (
  <Text kind="probaLightText" size={10}>
    {text}
  </Text>
);

/**
 * `flex: 1` in `facts` gives the column the width that the picture leaves, so a long name wraps
 * within the card.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 15, marginBottom: 10 },
  row: { flexDirection: 'row', gap: 10 },
  facts: { flex: 1, gap: 6 },
  name: { lineHeight: 19, marginBottom: 9 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  ratingNumber: { letterSpacing: 0.75 },
  button: { marginTop: 15 },
});
