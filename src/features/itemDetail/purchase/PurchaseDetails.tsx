import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { nonEmptyParts } from '@/features/purchase/purchaseData';
import { expiryTexts } from '@/features/purchase/warrantyRules';
import { navigateToRoute } from '@/routes';
import { AccordionHeading, AddCard, IconButton } from '@/ui';
import { PurchaseFacts } from './PurchaseFacts';

/**
 * The section about the item's purchase. It is open if it has data. If the user opens or closes it, that
 * choice lasts until the item changes.
 */
export function PurchaseDetails({ item }: { item: Item }) {
  const data = nonEmptyParts(item);
  // A warranty that was cleared keeps its notes and its start date. These are not shown here,
  // so they don't count.
  const hasData = Boolean(
    data.purchase ||
      data.installation ||
      expiryTexts(data, 'manufacturerWarranty') ||
      expiryTexts(data, 'extendedWarranty'),
  );
  const [choice, setChoice] = useState<{ item: Item; isOpen: boolean }>();
  const isOpen = choice?.item === item ? choice.isOpen : hasData;
  const edit = () => navigateToRoute('purchase-details-edit', { item: item.uuid });
  return (
    <View style={styles.group}>
      <View style={styles.header}>
        <View style={styles.heading}>
          <AccordionHeading
            title="MY PURCHASE DETAILS"
            accessibilityLabel="purchase-details-tab"
            isOpen={isOpen}
            onPress={() => setChoice({ item, isOpen: !isOpen })}
          />
        </View>
        {isOpen && hasData && (
          <IconButton
            icon="edit"
            accessibilityLabel="purchase-details-edit-btn"
            padding={14}
            onPress={edit}
          />
        )}
      </View>
      {isOpen && hasData && <PurchaseFacts item={item.uuid} data={data} />}
      {isOpen && !hasData && (
        <AddCard size="row" label="Add" accessibilityLabel="purchase-data-add" onPress={edit} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { paddingBottom: 20 },
  header: { flexDirection: 'row', alignItems: 'center' },
  heading: { flex: 1 },
});
