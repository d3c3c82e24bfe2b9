/** A warranty is a duration, counted from its basis. */
import type { Enum } from '@/backend';
import type { Condition } from '@/features/items/condition';
import { warrantySummary } from '@/features/items/warranty';
import { type CalendarDate, type DateParts, formatDateParts } from '@/lib/dates';
import { formatDurationValue, timeUnitLabel } from '@/lib/durations';
import type { PurchaseChanges, PurchaseData, WarrantyName } from './purchaseData';

export type WarrantyBasis = Enum<'WarrantyDurationBasis'>;
export type EnteredWarranty = NonNullable<PurchaseData['extendedWarranty']>;

/** "Lifetime", "3 months"; empty without either. */
export const warrantyLengthText = (warranty: EnteredWarranty | null | undefined) =>
  warranty?.isForLife ? 'Lifetime' : formatDurationValue(warranty?.duration ?? {});

/** What a warranty of each basis counts from. */
export const basisLabels: Record<WarrantyBasis, string> = {
  fromPurchase: 'PURCHASE DATE',
  fromInstallation: 'INSTALLATION DATE',
  fromExpiration: 'MANUFACTURER WARRANTY',
  fromStartDate: 'WARRANTY START DATE',
};

/** The backend may come to know more bases. */
export function warrantyBasisOf(warranty: EnteredWarranty | null | undefined): WarrantyBasis {
  const basis = warranty?.durationBasis;
  return basis && basis in basisLabels ? basis : 'fromPurchase';
}

/** Nothing for a warranty that counts from the end of another. */
export function basisDate(data: PurchaseData, name: WarrantyName): DateParts | null | undefined {
  const dates = {
    fromPurchase: data.purchase?.date,
    fromInstallation: data.installation?.date,
    fromExpiration: undefined,
    fromStartDate: data[name]?.startDate,
  };
  return dates[warrantyBasisOf(data[name])];
}

/** The change that sets that date: purchase and installation have only one, whichever screen picks it. */
export function basisDateChange(
  basis: WarrantyBasis,
  name: WarrantyName,
  date: CalendarDate | null,
): PurchaseData {
  if (basis === 'fromStartDate') return { [name]: { startDate: date } };
  return basis === 'fromInstallation' ? { installation: { date } } : { purchase: { date } };
}

/**
 * What it counts from is not known. A lifetime warranty counts from nothing, and has no end to count from, whatever
 * duration it was saved with.
 */
export function lacksStartDate(data: PurchaseData, name: WarrantyName): boolean {
  if (data[name]?.isForLife) return false;
  if (warrantyBasisOf(data[name]) !== 'fromExpiration') return !formatDateParts(basisDate(data, name));
  const { isForLife, duration } = data.manufacturerWarranty ?? {};
  return isForLife === true || duration?.value == null;
}

export const cannotFollowLifetimeText =
  "A lifetime warranty never ends, so the extended warranty can't start after it. Please choose another start.";

/** Asks for what a save lacks to count the warranty from that is `done`, or an extended one that it lets follow the other. */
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
  /** The last day, or what it takes to know it. Nothing for a lifetime warranty. */
  value?: string;
  status?: { text: string; condition: Condition };
}

/** When a saved warranty ends; nothing for one without a length. */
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
  // It follows the manufacturer's, which may lack a date of its own.
  if (basis === 'fromExpiration' && lacksStartDate(data, 'manufacturerWarranty'))
    return { value: `MISSING ${basisLabels[warrantyBasisOf(data.manufacturerWarranty)]}` };
}
