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
/**
 * The four parts of an item's purchase data. All fields are optional, as this type is also used for changes,
 * which contain only the changed fields.
 */
export type PurchaseData = { [Name in PartName]?: Fields<NonNullable<Item[Name]>> | null };

/**
 * The user's changes, with keys such as "purchase.price". Each field is changed separately, since another
 * member may be changing the others. Only a warranty's `duration` and `isForLife` are changed together, as
 * one field named `length`.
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

/** The item's purchase data with `changes` applied. */
export function withChanges(item: PurchaseData, changes: PurchaseChanges = {}): PurchaseData {
  const parts = partNames.map(name => [name, item[name]]);
  const data: PurchaseData = stripTypenameKeys(Object.fromEntries(parts));
  for (const [path, value] of Object.entries(changes).flatMap(withoutLength))
    setAt(data, path.split('.'), value);
  return data;
}

/** Fields that don't count as data: the user did not enter them, or they say nothing alone, like `unit`. */
const noValues = ['__typename', 'durationBasis', 'unit', 'expiration', 'expirationDate', 'expirationPeriod'];

function hasValue(field: unknown): boolean {
  if (field && typeof field === 'object')
    return Object.entries(field).some(([name, inner]) => !noValues.includes(name) && hasValue(inner));
  return field != null && field !== false && field !== '';
}

/** Leaves out the parts that have no value in any field. */
export function nonEmptyParts(data: PurchaseData): PurchaseData {
  return Object.fromEntries(partNames.flatMap(name => (hasValue(data[name]) ? [[name, data[name]]] : [])));
}

const amounts = ['price', 'salesTax', 'shippingFee', 'premium', 'deductible'];

/**
 * Prepares the typed values for the backend: amounts lose their currency signs and separators, and empty
 * texts become null.
 */
const finishedChanges = (changes: PurchaseChanges): PurchaseChanges =>
  Object.fromEntries(Object.entries(changes).map(finished));

function finished([path, value]: [string, unknown]): [string, unknown] {
  const isAmount = amounts.some(field => path.endsWith(`.${field}`));
  const text = isAmount ? normalizeAmount(value as string | null) : value;
  const final = typeof text === 'string' ? text.trim() : text;
  return [path, final === '' ? null : final];
}

/**
 * Clears a part by setting each of its fields to null. If the part itself were null, the backend could keep
 * its old data.
 */
const emptied = (part: object) => ({
  ...Object.fromEntries(Object.keys(part).map(field => [field, null])),
  ...('store' in part && { store: { name: null, location: null } }),
});

export const defaultDuration = { unit: 'years', value: 1 } as const;

/**
 * The changed parts of the purchase data, each with all its fields. `useDefaultDurationFor` names a warranty
 * for which the user has accepted the suggested duration. That duration is saved only if no other member has
 * entered one in the meantime.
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
    // A start date only makes sense with the basis `fromStartDate`. The form keeps the date while the user
    // tries other choices, so clear it here.
    const isTouched = `${name}.durationBasis` in changes || `${name}.startDate` in changes;
    if (isTouched && warranty.durationBasis !== 'fromStartDate') warranty.startDate = null;
  }
  const isChanged = (name: PartName) => Object.keys(changes).some(path => path.startsWith(`${name}.`));
  const filled = nonEmptyParts(data);
  return Object.fromEntries(
    partNames.filter(isChanged).map(name => [name, filled[name] ?? emptied(data[name] ?? {})]),
  );
}
