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

/** An item of the summary; a press opens it. */
export const SummaryCard = ({ section, entry }: { section: SummaryKey; entry: SummaryEntry }) =>
  typeof entry === 'string' ? <RecentCard uuid={entry} /> : <StatusCard section={section} item={entry} />;

function StatusCard({ section, item }: { section: SummaryKey; item: AttentionItem }) {
  const known = useSub('get-asset-data', item.uuid);
  // Which ones are answered is known once the item was opened.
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
  // The home's groups know only the catalogue's models.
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
  /** Gives a picture to an item that has none. */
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
