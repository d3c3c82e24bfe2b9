import type { CalendarDate, Period, PeriodUnit } from './store';

const day = 86_400_000;

/** Midnight UTC of a calendar date. Undefined if the day, month or year is missing. */
export function dayOf(date: Partial<CalendarDate> | null | undefined) {
  return date?.year && date.month && date.day
    ? new Date(Date.UTC(date.year, date.month - 1, date.day))
    : undefined;
}

export const calendarDate = (date: Date): CalendarDate => ({
  day: date.getUTCDate(),
  month: date.getUTCMonth() + 1,
  year: date.getUTCFullYear(),
});

/**
 * Whether the year is between 1 and 9999. Dates far outside this range are invalid in JavaScript, so they can
 * neither be calculated with nor sent to the app.
 */
export const isOnCalendar = (date: Date) => date.getUTCFullYear() >= 1 && date.getUTCFullYear() <= 9999;

export const startOfDay = (date: Date) => new Date(Math.floor(date.getTime() / day) * day);

const milliseconds: Partial<Record<PeriodUnit, number>> = {
  minutes: 60_000,
  hours: 3_600_000,
  days: day,
  weeks: 7 * day,
};

/** Adds the period to the date, `times` times. One month after January 31 is the last day of February. */
export function addPeriod(date: Date, { unit, value }: Period, times = 1): Date {
  const length = milliseconds[unit];
  if (length) return new Date(date.getTime() + length * value * times);
  const months = value * times * (unit === 'years' ? 12 : 1);
  const result = new Date(date);
  result.setUTCDate(1);
  result.setUTCMonth(result.getUTCMonth() + months);
  const lastDay = new Date(Date.UTC(result.getUTCFullYear(), result.getUTCMonth() + 1, 0)).getUTCDate();
  result.setUTCDate(Math.min(date.getUTCDate(), lastDay));
  return result;
}

export const daysBetween = (from: Date, to: Date) => Math.trunc((to.getTime() - from.getTime()) / day);

/** The number of whole months between two dates. Negative if `to` is earlier than `from`. */
export function monthsBetween(from: Date, to: Date): number {
  if (to < from) return -monthsBetween(to, from);
  let months = (to.getUTCFullYear() - from.getUTCFullYear()) * 12 + to.getUTCMonth() - from.getUTCMonth();
  while (months > 0 && addPeriod(from, { unit: 'months', value: months }) > to) months -= 1;
  return months;
}

export const yearsAndMonths = (months: number) => ({
  years: Math.trunc(months / 12),
  months: months % 12,
  days: 0,
});
