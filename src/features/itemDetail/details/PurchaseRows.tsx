import type { Item, Warranty } from '@/backend';
import { warrantyCondition, warrantySummary } from '@/features/items/warranty';
import { useProviders } from '@/features/providers/useProviders';
import { filledParts } from '@/features/purchase/purchaseData';
import { formatLongDate } from '@/lib/dates';
import { navigateToRoute, type RouteParams } from '@/routes';
import { useSub } from '@/store';
import { DataRow } from './DataRow';

type FieldKey = NonNullable<RouteParams['purchase-details-edit']['fieldKey']>;

/** When it was bought, who installed it, and how long its maker answers for it. A press opens the editor. */
export function PurchaseRows({ item }: { item: Item }) {
  const { purchase, installation, manufacturerWarranty, extendedWarranty } = filledParts(item);
  const { warrantyState } = item;
  const home = useSub('surroundings', item.uuid)?.home.uuid;
  const { providers } = useProviders(installation?.installer ? home : undefined);
  const installer = providers?.find(({ id }) => id === installation?.installer?.id);
  const installerName =
    installer?.companyName || [installer?.firstName, installer?.lastName].join(' ').trim();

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
      <DataRow label="PURCHASE DATE" {...rowOf(formatLongDate(purchase?.date), 'purchaseDate')} />
      <DataRow label="INSTALLATION DATE" {...rowOf(formatLongDate(installation?.date), 'installationDate')} />
      <DataRow
        label="INSTALLED BY"
        {...rowOf(installerName, 'installer')}
        {...(installation?.installer && !providers && nameToCome)}
      />
      <DataRow
        label="MANUFACTURER WARRANTY"
        {...warrantyRowOf(manufacturerWarranty, 'manufacturerWarranty')}
      />
      <DataRow label="EXTENDED WARRANTY" {...warrantyRowOf(extendedWarranty, 'extendedWarranty')} />
      {!manufacturerWarranty && warrantyState?.duration?.value != null && (
        <DataRow
          label="TYPICAL MANUFACTURER WARRANTY"
          value={warrantyText(warrantyState)}
          condition={warrantyCondition(warrantyState)}
        />
      )}
    </>
  );
}

/** Somebody is set, but the list that tells who is not there yet. */
const nameToCome = { isAddable: false, hasArrow: true };

function warrantyText(warranty: Parameters<typeof warrantySummary>[0]): string | undefined {
  const summary = warrantySummary(warranty);
  return summary?.isForLife ? 'LIFETIME' : summary?.duration;
}
