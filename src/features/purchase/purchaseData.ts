/** Where, when and for how much an item was bought, who installed it, and its warranties. */
import type { Item } from '@/backend';
import { normalizeAmount } from '@/lib/money';
import { setAt } from '@/lib/paths';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';

const partNames = ['purchase', 'installation', 'manufacturerWarranty', 'extendedWarranty'] as const;
type PartName = (typeof partNames)[number];
export type WarrantyName = Extract<PartName, `${string}Warranty`>;

type Fields<Part> = {
  [Field in keyof Part]?: Field extends 'store' ? Fields<Part[Field]> | null : Part[Field];
};
/** The four parts as an item or its form holds them, or just the fields that change. */
export type PurchaseData = { [Name in PartName]?: Fields<NonNullable<Item[Name]>> | null };

/**
 * What a person has changed, by "part.field": each field for itself, as somebody else may be changing the next. Only a
 * warranty's `duration` and `isForLife` go together, as its "length".
 */
export type PurchaseChanges = Record<string, unknown>;

const partsWithFields: readonly string[] = [...partNames, 'store'];

export const flattenPurchaseData = (data: object, path = ''): PurchaseChanges =>
  Object.fromEntries(
    Object.entries(data).flatMap(([name, value]) =>
      partsWithFields.includes(name)
        ? Object.entries(flattenPurchaseData(withLength(value ?? {}), `${path}${name}.`))
        : [[path + name, value]],
    ),
  );

type Length = Pick<NonNullable<PurchaseData['extendedWarranty']>, 'duration' | 'isForLife'>;
const noLength: Length = { duration: null, isForLife: false };

function withLength(part: Length): object {
  if (!('duration' in part)) return part;
  const { duration, isForLife, ...others } = part;
  const hasLength = isForLife || duration?.value != null;
  return { ...others, length: hasLength ? { duration, isForLife: isForLife === true } : null };
}

const withoutLength = ([path, value]: [string, unknown]): [string, unknown][] =>
  path.endsWith('.length')
    ? Object.entries(value ?? noLength).map(([field, part]) => [path.replace(/length$/, field), part])
    : [[path, value]];

/** `changes` laid over an item's data. */
export function withChanges(item: PurchaseData, changes: PurchaseChanges = {}): PurchaseData {
  const parts = partNames.map(name => [name, item[name]]);
  const data: PurchaseData = stripTypenameKeys(Object.fromEntries(parts));
  for (const [path, value] of Object.entries(changes).flatMap(withoutLength))
    setAt(data, path.split('.'), value);
  return data;
}

/** Fields that say nothing by themselves, or that the backend works out. */
const noValues = ['__typename', 'durationBasis', 'unit', 'expiration', 'expirationDate', 'expirationPeriod'];

function hasValue(field: unknown): boolean {
  if (field && typeof field === 'object')
    return Object.entries(field).some(([name, inner]) => !noValues.includes(name) && hasValue(inner));
  return field != null && field !== false && field !== '';
}

/** A part without any value counts as absent. */
export function nonEmptyParts(data: PurchaseData): PurchaseData {
  return Object.fromEntries(partNames.flatMap(name => (hasValue(data[name]) ? [[name, data[name]]] : [])));
}

const amounts = ['price', 'salesTax', 'shippingFee', 'premium', 'deductible'];

/** What was typed, as it is sent: amounts go without signs and separators. */
const finishedChanges = (changes: PurchaseChanges): PurchaseChanges =>
  Object.fromEntries(Object.entries(changes).map(finished));

function finished([path, value]: [string, unknown]): [string, unknown] {
  const isAmount = amounts.some(field => path.endsWith(`.${field}`));
  const text = isAmount ? normalizeAmount(value as string | null) : value;
  const final = typeof text === 'string' ? text.trim() : text;
  return [path, final === '' ? null : final];
}

/** All fields without a value. For a part that is null itself, the backend may keep what it has. */
const emptied = (part: object) => ({
  ...Object.fromEntries(Object.keys(part).map(field => [field, null])),
  ...('store' in part && { store: { name: null, location: null } }),
});

export const defaultDuration = { unit: 'years', value: 1 } as const;

/**
 * The parts that were changed, each as a whole. `usual` names the warranty for whose length the usual one stands in: what
 * somebody else has entered meanwhile stays.
 */
export function partsToSave(
  item: PurchaseData,
  entered: PurchaseChanges,
  useDefaultDurationFor?: WarrantyName,
): PurchaseData {
  const changes = finishedChanges(entered);
  if (useDefaultDurationFor) {
    delete changes[`${useDefaultDurationFor}.length`];
    if (item[useDefaultDurationFor]?.duration?.value == null)
      changes[`${useDefaultDurationFor}.duration`] = defaultDuration;
  }
  const data = withChanges(item, changes);
  for (const name of ['manufacturerWarranty', 'extendedWarranty'] as const) {
    const warranty = data[name];
    if (!warranty) continue;
    warranty.durationBasis ??= 'fromPurchase';
    // The form keeps a start date while other bases are tried.
    const isTouched = `${name}.durationBasis` in changes || `${name}.startDate` in changes;
    if (isTouched && warranty.durationBasis !== 'fromStartDate') warranty.startDate = null;
  }
  const isChanged = (name: PartName) => Object.keys(changes).some(path => path.startsWith(`${name}.`));
  const filled = nonEmptyParts(data);
  return Object.fromEntries(
    partNames.filter(isChanged).map(name => [name, filled[name] ?? emptied(data[name] ?? {})]),
  );
}
