/** Where, when and for how much an item was bought, who installed it, and its warranties. */
import type { Item } from '@/backend';
import { finishedAmount } from '@/lib/money';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { trimmed } from '@/lib/text';

const partNames = ['purchase', 'installation', 'manufacturerWarranty', 'extendedWarranty'] as const;
export type PartName = (typeof partNames)[number];
export type WarrantyName = Extract<PartName, `${string}Warranty`>;

/** The four parts as an item or its form holds them, or just the fields that change. */
export type PurchaseData = { [Name in PartName]?: Partial<NonNullable<Item[Name]>> | null };

/** `changes` laid over `data`, field by field. */
export function withChanges(data: PurchaseData, changes: PurchaseData = {}): PurchaseData {
  const parts = partNames.map(name => [
    name,
    changes[name] ? { ...data[name], ...changes[name] } : data[name],
  ]);
  return Object.fromEntries(parts);
}

/** Fields that say nothing by themselves, or that the backend works out. */
const noValues = ['__typename', 'durationBasis', 'unit', 'expiration', 'expirationDate', 'expirationPeriod'];

function hasValue(field: unknown): boolean {
  if (field && typeof field === 'object')
    return Object.entries(field).some(([name, inner]) => !noValues.includes(name) && hasValue(inner));
  return field != null && field !== false && field !== '';
}

/** A part without any value counts as absent. */
export function filledParts(data: PurchaseData): PurchaseData {
  return Object.fromEntries(partNames.flatMap(name => (hasValue(data[name]) ? [[name, data[name]]] : [])));
}

/** Without signs and separators; null for a text without an amount. */
const amount = (text: string | null | undefined) => finishedAmount(text) || null;

/** What is saved of a form. An empty part is null where that clears the item's, and otherwise left out. */
export function partsToSave(form: PurchaseData, item: PurchaseData): PurchaseData {
  const { purchase, extendedWarranty: extended, ...others } = stripTypenameKeys(form);
  const filled = filledParts({
    ...others,
    purchase: purchase && {
      ...trimmed(purchase),
      store: purchase.store && trimmed(purchase.store),
      price: amount(purchase.price),
      salesTax: amount(purchase.salesTax),
      shippingFee: amount(purchase.shippingFee),
    },
    extendedWarranty: extended && {
      ...trimmed(extended),
      premium: amount(extended.premium),
      deductible: amount(extended.deductible),
    },
  });
  const cleared = Object.fromEntries(Object.keys(filledParts(item)).map(name => [name, null]));
  return { ...cleared, ...filled };
}
