/**
 * Rules for the warranties that the user enters. The duration of a warranty is counted from its basis, such
 * as the purchase date.
 */
import type { Enum } from '@/backend';
import type { Condition } from '@/features/items/condition';
import { warrantySummary } from '@/features/items/warranty';
import { type CalendarDate, type DateParts, formatDateParts } from '@/lib/dates';
import { formatDurationValue, timeUnitLabel } from '@/lib/durations';
import type { PurchaseChanges, PurchaseData, WarrantyName } from './purchaseData';

export type WarrantyBasis = Enum<'WarrantyDurationBasis'>;
export type EnteredWarranty = NonNullable<PurchaseData['extendedWarranty']>;

/** Such as "Lifetime" or "3 months". Empty if the warranty has no length. */
export const warrantyLengthText = (warranty: EnteredWarranty | null | undefined) =>
  warranty?.isForLife ? 'Lifetime' : formatDurationValue(warranty?.duration ?? {});

/** The label of each possible start of a warranty. */
export const basisLabels: Record<WarrantyBasis, string> = {
  fromPurchase: 'PURCHASE DATE',
  fromInstallation: 'INSTALLATION DATE',
  fromExpiration: 'MANUFACTURER WARRANTY',
  fromStartDate: 'WARRANTY START DATE',
};

/** A basis that is missing, or that this version of the app does not know, counts as `fromPurchase`. */
export function warrantyBasisOf(warranty: EnteredWarranty | null | undefined): WarrantyBasis {
  const basis = warranty?.durationBasis;
  return basis && basis in basisLabels ? basis : 'fromPurchase';
}

/**
 * The date from which a warranty is counted. Undefined if the warranty starts when the manufacturer's
 * warranty ends.
 */
export function basisDate(data: PurchaseData, name: WarrantyName): DateParts | null | undefined {
  const dates = {
    fromPurchase: data.purchase?.date,
    fromInstallation: data.installation?.date,
    fromExpiration: undefined,
    fromStartDate: data[name]?.startDate,
  };
  return dates[warrantyBasisOf(data[name])];
}

/**
 * The change that sets the date from which a warranty is counted. An item has only one purchase date and one
 * installation date, so this can also change the start of the other warranty.
 */
export function basisDateChange(
  basis: WarrantyBasis,
  name: WarrantyName,
  date: CalendarDate | null,
): PurchaseData {
  if (basis === 'fromStartDate') return { [name]: { startDate: date } };
  return basis === 'fromInstallation' ? { installation: { date } } : { purchase: { date } };
}

/**
 * Whether a warranty needs a start, but has none. A lifetime warranty needs no start. An extended warranty
 * can start when the manufacturer's warranty ends. Then the start is missing if the manufacturer's warranty
 * is for life, or has no duration. The start of the manufacturer's warranty is not checked.
 */
export function lacksStartDate(data: PurchaseData, name: WarrantyName): boolean {
  if (data[name]?.isForLife) return false;
  if (warrantyBasisOf(data[name]) !== 'fromExpiration') return !formatDateParts(basisDate(data, name));
  const { isForLife, duration } = data.manufacturerWarranty ?? {};
  return isForLife === true || duration?.value == null;
}

export const cannotFollowLifetimeText =
  "A lifetime warranty never ends, so the extended warranty can't start after it. Please choose another start.";

/**
 * A message such as "Please enter the purchase date.", if the start of a warranty is missing. Checks only:
 * - the warranty on whose screen the user tapped DONE (`savedWarranty`)
 * - the extended warranty, if it starts when the manufacturer's warranty ends, and the user has changed its
 *   start or its length
 */
export function missingStartMessage(
  data: PurchaseData,
  changes: PurchaseChanges,
  savedWarranty?: WarrantyName,
): string | undefined {
  const { extendedWarranty } = data;
  const isFollowing =
    warrantyBasisOf(extendedWarranty) === 'fromExpiration' &&
    warrantyLengthText(extendedWarranty) !== '' &&
    ['extendedWarranty.length', 'extendedWarranty.durationBasis'].some(field => field in changes);
  const names = [savedWarranty, isFollowing && 'extendedWarranty'] as const;
  const name = names.find(name => name && lacksStartDate(data, name));
  if (!name) return undefined;
  const basis = warrantyBasisOf(data[name]);
  if (basis !== 'fromExpiration') return `Please enter the ${basisLabels[basis].toLowerCase()}.`;
  return data.manufacturerWarranty?.isForLife
    ? cannotFollowLifetimeText
    : 'Please enter the manufacturer warranty, or choose another start for the extended one.';
}

export interface ExpiryTexts {
  /**
   * The last day of the warranty, or a text such as "MISSING PURCHASE DATE" if that day cannot be worked out.
   * Absent for a lifetime warranty.
   */
  value?: string;
  status?: { text: string; condition: Condition };
}

/** When a saved warranty ends. Undefined if the warranty has no length. */
export function expiryTexts(
  data: PurchaseData,
  name: WarrantyName,
  now: number = Date.now(),
): ExpiryTexts | undefined {
  const warranty = data[name];
  const summary = warrantySummary(warranty, now);
  if (!summary || !warrantyLengthText(warranty)) return undefined;
  if (summary.date) {
    const { date, timeLeft: left, distanceText } = summary;
    if (!left) return { value: date, status: { text: 'Expired', condition: 'red' } };
    const time = distanceText?.toLowerCase() ?? `${left.value} ${timeUnitLabel(left.label, left.value)}`;
    return { value: date, status: { text: `${time} remaining`, condition: 'green' } };
  }
  const basis = warrantyBasisOf(warranty);
  if (lacksStartDate(data, name)) return { value: `MISSING ${basisLabels[basis]}` };
  if (summary.isForLife) return { status: { text: 'Lifetime', condition: 'green' } };
  // This warranty starts when the manufacturer's warranty ends. That end is unknown if the start of the
  // manufacturer's warranty is missing.
  if (basis === 'fromExpiration' && lacksStartDate(data, 'manufacturerWarranty'))
    return { value: `MISSING ${basisLabels[warrantyBasisOf(data.manufacturerWarranty)]}` };
}
