import {
  type DateParts,
  formatDateParts,
  toCalendarDate,
  wholeDaysUntil,
  wholeMonthsSince,
  wholeMonthsUntil,
} from '@/lib/dates';
import { type Duration, timeUnitLabel } from '@/lib/durations';
import type { Condition } from './condition';

/** A warranty that the user entered, or the typical warranty of such an item. */
export interface Warranty {
  isForLife?: boolean | null;
  /** The full length of the warranty. */
  duration?: Duration | null;
  expirationDate?: DateParts | null;
  /** The time that is left, negative once the warranty has expired. */
  expirationPeriod?: Duration | null;
  /** The time that is left, given three times: in whole days, in whole months, and in whole years. */
  expiration?: { days?: number | null; months?: number | null; years?: number | null } | null;
}
type MaybeWarranty = Warranty | null | undefined;

const isExpired = (warranty: Warranty) => (warranty.expirationPeriod?.value ?? 0) < 0;
const countText = (value: number, unit: string | null | undefined) =>
  `${value} ${timeUnitLabel(unit, value).toUpperCase()}`;

/**
 * The time until the date, or since the date if `expired`, such as "1 YEAR 2 MONTHS". Undefined if
 * less than a month.
 */
export function expiryDistanceText(
  expirationDate: DateParts | null | undefined,
  expired: boolean,
  now: number = Date.now(),
): string | undefined {
  const date = toCalendarDate(expirationDate);
  if (!date) return undefined;
  const months = expired ? wholeMonthsSince(date, now) : wholeMonthsUntil(date, now);
  const parts: [number, string][] = [
    [Math.floor(months / 12), 'years'],
    [months % 12, 'months'],
  ];
  return (
    parts
      .filter(([count]) => count > 0)
      .map(([count, unit]) => countText(count, unit))
      .join(' ') || undefined
  );
}

/** The texts that describe a warranty on the item's screen. */
export function warrantySummary(warranty: MaybeWarranty, now: number = Date.now()) {
  if (!warranty) return undefined;
  if (warranty.isForLife) return { isForLife: true as const };

  const { duration, expirationDate: date, expirationPeriod: left } = warranty;
  const expired = isExpired(warranty);
  const distance = expiryDistanceText(date, expired, now);
  const expiresIn = left?.value != null && `(EXPIRES IN ${distance ?? countText(left.value, left.unit)})`;
  const remark = expired ? '(LIKELY EXPIRED)' : expiresIn;
  return {
    isForLife: false as const,
    /** Such as "3/5/2024". Undefined if the end of the warranty is not known. */
    date: formatDateParts(date),
    /** Such as "2 YEARS (EXPIRES IN 1 YEAR 2 MONTHS)". */
    duration:
      duration?.value != null
        ? [countText(duration.value, duration.unit), remark].filter(Boolean).join(' ')
        : undefined,
    timeLeft: expired ? undefined : { label: left?.unit, value: left?.value },
    distanceText: distance,
  };
}

const unitMillis: Partial<Record<string, number>> = {
  minutes: 60_000,
  hours: 3_600_000,
  days: 86_400_000,
  weeks: 604_800_000,
  months: 2_592_000_000,
  years: 31_536_000_000,
};
const periodToMillis = (period: Duration | null | undefined) =>
  (unitMillis[period?.unit ?? ''] ?? Number.NaN) * (period?.value ?? Number.NaN);

export function warrantyCondition(warranty: MaybeWarranty): Condition {
  if (!warranty) return 'unknown';
  if (warranty.isForLife) return 'green';
  if (isExpired(warranty)) return 'red';
  const shareLeft = (periodToMillis(warranty.expirationPeriod) / periodToMillis(warranty.duration)) * 100;
  if (!Number.isFinite(shareLeft)) return 'unknown';
  if (shareLeft === 0) return 'red';
  return shareLeft <= 25 ? 'yellow' : 'green';
}

/** Undefined if the warranty is over according to the backend. */
function timeLeftUntil(
  expiration: Warranty['expiration'],
  expirationDate: DateParts | null | undefined,
  now: number = Date.now(),
): { days: number; months: number } | undefined {
  const date = toCalendarDate(expirationDate);
  const { days, months, years } = expiration ?? {};
  if (!date || !days || days < 0 || (months ?? 0) < 0 || (years ?? 0) < 0) return undefined;
  return { days: wholeDaysUntil(date, now), months: wholeMonthsUntil(date, now) };
}

/** The whole days left if the warranty is about to run out, otherwise undefined. Can be 0 on the last day. */
export function warrantyExpiringSoonDays(
  warranty: MaybeWarranty,
  now: number = Date.now(),
): number | undefined {
  const left = timeLeftUntil(warranty?.expiration, warranty?.expirationDate, now);
  if (!left) return undefined;
  const { unit, value } = warranty?.duration ?? {};
  const isSoon =
    (unit === 'days' && left.days < 30) ||
    (unit === 'months' && left.days < ((value ?? 0) >= 12 ? 90 : 30)) ||
    (unit === 'years' && left.months < 3);
  return isSoon ? left.days : undefined;
}

export const warrantiesWithType = <Extended extends object, Manufacturer extends object>(item: {
  extendedWarranty?: Extended | null;
  manufacturerWarranty?: Manufacturer | null;
}) => ({
  extended: item.extendedWarranty && { ...item.extendedWarranty, warrantyType: 'extended' as const },
  manufacturer: item.manufacturerWarranty && {
    ...item.manufacturerWarranty,
    warrantyType: 'manufacturer' as const,
  },
});
