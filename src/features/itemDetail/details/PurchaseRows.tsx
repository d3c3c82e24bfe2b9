import type { Item, Warranty } from '@/backend';
import { warrantyCondition, warrantySummary } from '@/features/items/warranty';
import { nonEmptyParts } from '@/features/purchase/purchaseData';
import { useInstaller } from '@/features/purchase/useInstaller';
import { formatLongDate } from '@/lib/dates';
import { fullName } from '@/lib/text';
import { navigateToRoute, type RouteParams } from '@/routes';
import { ItemDetailRow } from './ItemDetailRow';

type FieldKey = NonNullable<RouteParams['purchase-details-edit']['fieldKey']>;

/**
 * The purchase and installation dates, the installer, and the warranties. A tap on a row opens the
 * form to edit it.
 */
export function PurchaseRows({ item }: { item: Item }) {
  const { purchase, installation, manufacturerWarranty, extendedWarranty } = nonEmptyParts(item);
  const typical = typicalWarranty(item);
  const { installer, isLoading } = useInstaller(item.uuid, item);
  const installerName = installer?.companyName || fullName(installer ?? {});

  const toEditor = (fieldKey: FieldKey) => () =>
    navigateToRoute('purchase-details-edit', { item: item.uuid, fieldKey });
  const rowOf = (value: string | undefined, fieldKey: FieldKey) => ({
    value: value?.toUpperCase(),
    isAddable: !value,
    hasArrow: !!value,
    onPress: toEditor(fieldKey),
  });
  const warrantyRowOf = (warranty: Partial<Warranty> | null | undefined, fieldKey: FieldKey) => ({
    ...rowOf(warrantyText(warranty), fieldKey),
    condition: warrantyCondition(warranty),
    hasArrow: !!warranty,
  });

  return (
    <>
      <ItemDetailRow label="PURCHASE DATE" {...rowOf(formatLongDate(purchase?.date), 'purchaseDate')} />
      <ItemDetailRow
        label="INSTALLATION DATE"
        {...rowOf(formatLongDate(installation?.date), 'installationDate')}
      />
      <ItemDetailRow
        label="INSTALLED BY"
        {...rowOf(installerName, 'installer')}
        {...(isLoading && { isAddable: false, hasArrow: true })}
      />
      <ItemDetailRow
        label="MANUFACTURER WARRANTY"
        {...warrantyRowOf(manufacturerWarranty, 'manufacturerWarranty')}
      />
      <ItemDetailRow label="EXTENDED WARRANTY" {...warrantyRowOf(extendedWarranty, 'extendedWarranty')} />
      {typical && (
        <ItemDetailRow
          label="TYPICAL MANUFACTURER WARRANTY"
          value={warrantyText(typical)}
          condition={warrantyCondition(typical)}
        />
      )}
    </>
  );
}

/**
 * The typical warranty of such an item. Undefined if the user has entered the length
 * of the manufacturer's warranty.
 */
function typicalWarranty({ warrantyState: state, manufacturerWarranty, extendedWarranty }: Item) {
  const text = warrantyText(state);
  // `warrantyState` usually describes the typical warranty. But if only the extended warranty has an end
  // date, `warrantyState` describes the extended one.
  const isExtended = !state?.approximate && text === warrantyText(extendedWarranty);
  return text && !isExtended && !warrantyText(manufacturerWarranty) ? state : undefined;
}

function warrantyText(warranty: Parameters<typeof warrantySummary>[0]): string | undefined {
  const summary = warrantySummary(warranty);
  return summary?.isForLife ? 'LIFETIME' : summary?.duration;
}
