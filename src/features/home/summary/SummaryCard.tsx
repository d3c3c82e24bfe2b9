import { StyleSheet, View } from 'react-native';
import type { GroupedItem } from '@/backend';
import { pictureNameOfTag } from '@/features/items/kinds';
import { assetDisplayName } from '@/features/items/names';
import { isRecallAwaitingUser } from '@/features/items/status';
import { homeSummaryAssetFallbackTitle } from '@/features/items/statusSummary';
import type { Uuid } from '@/lib/ids';
import { navigateToAsset } from '@/routes';
import { useSub } from '@/store';
import { colors, Picture, RemoteImage, Text, Touchable } from '@/ui';
import type { AttentionItem, SummaryEntry, SummaryKey } from './sections';

/** Shows one item of the summary. A tap opens the item. */
export const SummaryCard = ({ section, entry }: { section: SummaryKey; entry: SummaryEntry }) =>
  typeof entry === 'string' ? <RecentCard uuid={entry} /> : <StatusCard section={section} item={entry} />;

function StatusCard({ section, item }: { section: SummaryKey; item: AttentionItem }) {
  const known = useSub('get-asset-data', item.uuid);
  // The summary query returns only the titles of recalls. Their status is known once the user has opened the
  // item's screen. From then on, the card prefers a recall that the user has not dealt with yet.
  const openRecall = item.recalls?.find(isRecallAwaitingUser) ?? item.recalls?.[0];
  return (
    <Card
      uuid={item.uuid}
      name={assetDisplayName(item) || fallbackTitle(known)}
      description={section === 'recalls' ? openRecall?.title : undefined}
      image={item.primaryImage?.link}
      tag={known?.tag}
    />
  );
}

function RecentCard({ uuid }: { uuid: Uuid }) {
  const item = useSub('get-asset-data', uuid);
  // The home's lists have an item's model number only if the model is in the catalogue. A number that the
  // user typed is found in `surroundings`.
  const typedNumber = useSub('surroundings', uuid)?.item?.modelNumber;
  const modelNumber = item?.model?.number ?? typedNumber;
  return (
    <Card
      uuid={uuid}
      name={assetDisplayName(item && { ...item, modelNumber }) || fallbackTitle(item)}
      image={item?.primaryImage?.imageLink}
      tag={item?.tag}
    />
  );
}

const fallbackTitle = (item?: GroupedItem) =>
  homeSummaryAssetFallbackTitle(item && { alertStatus: item.alertStatus });

interface CardProps {
  uuid: Uuid;
  name: string;
  description?: string | null;
  image?: string | null;
  /** The kind of item. An item without a photo shows the picture of its kind. */
  tag?: Parameters<typeof pictureNameOfTag>[0];
}

function Card({ uuid, name, description, image, tag }: CardProps) {
  const kind = pictureNameOfTag(tag);
  return (
    <Touchable onPress={() => navigateToAsset(uuid)} style={styles.card}>
      <View style={styles.thumbnail}>
        {image ? (
          <RemoteImage source={image} width={50} height={50} fit="cover" radius={3} />
        ) : (
          kind && <Picture name={kind} size={50} />
        )}
      </View>
      <View style={styles.texts}>
        <Text size={17} numberOfLines={1}>
          {name}
        </Text>
        {description && (
          <Text kind="probaLightText" size={14} color={colors.secondaryText} numberOfLines={1}>
            {description}
          </Text>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { height: 62, flexDirection: 'row', alignItems: 'center', gap: 12 },
  thumbnail: { width: 50, height: 50 },
  texts: { flex: 1, gap: 2 },
});
