/*
 * Shows the box that identifies an item, with one row for each text, the label photo beside the
 * lower rows, and the feedback question at the bottom. Values come straight from `item`. A missing
 * value turns its row into a way to add it, which calls `actions.edit` with the name of the field,
 * so the form knows what to ask for.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { assetAlertStatus } from '@/features/items/status';
import { formatMonthAndYear } from '@/lib/dates';
import { borderedBoxStyle, borderTopStyle, colors, RemoteImage, raisedShadowStyle, Touchable } from '@/ui';
import { labelPhotoOf } from '../carousel/slides';
import type { ItemActions } from '../types';
import { CopyRow } from './CopyRow';
import { EditPencil } from './EditPencil';
import { ItemDetailRow } from './ItemDetailRow';

interface ItemIdentityProps {
  item: Item;
  feedback: ReactNode;
  actions: ItemActions;
}

/**
 * The item's brand, model, serial number and manufacturing date, with the photo of its label. A tap on a text
 * copies it, except for the date.
 */
export function ItemIdentity({ item, feedback, actions }: ItemIdentityProps) {
  // Undefined if the item has no label photo. The photo is also left out if it has no link.
  const label = labelPhotoOf(item);
  // Both conditions must hold. A missing value then reads PROCESSING instead of staying empty, but
  // the user can still add it.
  const isProcessing =
    assetAlertStatus(item) === 'status/processing' && item.transcriptionStatus === 'pending';
  // Builds the props that the three copyable rows share, so the value shown and the field opened
  // for editing cannot differ.
  const copyRow = (field: 'manufacturerName' | 'modelNumber' | 'serialNumber') => ({
    value: item[field],
    isProcessing,
    onAdd: () => actions.edit(field),
  });
  // Undefined if there is no date to format. The row then offers ADD and opens the form; with a
  // date it has no `onPress` and does not react to taps.
  const made = formatMonthAndYear(item.manufactureDate)?.toUpperCase();

  return (
    <View style={styles.box}>
      <View style={styles.names}>
        <CopyRow label="BRAND" {...copyRow('manufacturerName')} style={styles.name} />
        <CopyRow label="MODEL" {...copyRow('modelNumber')} style={styles.name} />
      </View>
      <View style={styles.columns}>
        <View style={styles.texts}>
          <CopyRow label="SERIAL NUMBER" {...copyRow('serialNumber')} />
          <ItemDetailRow
            label="MANUFACTURING DATE"
            value={made ?? (isProcessing ? 'PROCESSING' : undefined)}
            isAddable={!made}
            onPress={made ? undefined : () => actions.edit('manufactureDate')}
          />
        </View>
        {label?.link && (
          <Touchable accessibilityLabel="Product Label" onPress={actions.showLabelPhoto} style={styles.label}>
            <RemoteImage source={label.link} width={75} height={75} fit="cover" radius={4} />
          </Touchable>
        )}
      </View>
      <EditPencil onPress={() => actions.edit('nickname')} style={styles.pencil} />
      {feedback && <View style={styles.feedback}>{feedback}</View>}
    </View>
  );
}

/**
 * The right padding of `names` keeps the texts clear of the pencil, which lies over the top right
 * corner.
 */
const styles = StyleSheet.create({
  box: { ...borderedBoxStyle, borderRadius: 4, padding: 15, backgroundColor: colors.ground },
  names: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, paddingRight: 30 },
  name: { minWidth: '40%', flexShrink: 1 },
  columns: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  texts: { flex: 1 },
  label: { borderRadius: 4, backgroundColor: colors.surface, ...raisedShadowStyle },
  pencil: { position: 'absolute', top: 5, right: 5 },
  feedback: { ...borderTopStyle, marginTop: 10, paddingTop: 10 },
});
