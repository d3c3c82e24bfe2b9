/**
 * The app uses three kinds of date:
 * - A moment (`createdAt`, `completed`) is an ISO 8601 text. Its day depends on the phone's time zone.
 * - A due date (`due`) is also an ISO 8601 text, but only its day in UTC counts.
 * - A calendar date (purchase, warranty) is `{ year, month, day }`.
 * "Today" is always the day that the phone's clock shows.
 */

/** `month` counts from 1. */
export interface CalendarDate {
  year: number;
  month: number;
  day: number;
}
/** A calendar date as forms and answers hold it: parts may be missing. */
export type DateParts = { [Part in keyof CalendarDate]?: number | string | null };

const dayLength = 86_400_000;
export const monthNames = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];
const twoDigits = (n: number) => String(n).padStart(2, '0');

// The pattern checks the month, because the JavaScript engine of phones (Hermes) does not: there,
// `new Date('2026-25-12')` is a day in January 2028.
const isoDateTime = /^\d{4}-(?:0[1-9]|1[0-2])-\d\d(T\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)?)?$/;
/** Reads a date-time without a time zone as UTC. JavaScript itself would read it as local time. */
export function parseUtcDate(text: string | null | undefined): Date | undefined {
  const form = isoDateTime.exec(text ?? '');
  if (!form) return undefined;
  const date = new Date(form[1] && !form[4] ? `${text}Z` : (text as string));
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** The current day on the phone's calendar, or the day of another moment. */
export function today(moment: Date | number = Date.now()): CalendarDate {
  const date = new Date(moment);
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/** The date's day in UTC. For a due date this is the day that the user picked, in every time zone. */
export const utcDay = (date: Date): CalendarDate => ({
  year: date.getUTCFullYear(),
  month: date.getUTCMonth() + 1,
  day: date.getUTCDate(),
});

const utcMidnight = ({ year, month, day }: CalendarDate) => Date.UTC(year, month - 1, day);
const localMidnight = ({ year, month, day }: CalendarDate) => new Date(year, month - 1, day).getTime();

/** Days from today to the date's day in UTC; negative if that day has passed. */
export const daysFromToday = (date: Date, now: number = Date.now()) =>
  Math.floor(date.getTime() / dayLength) - utcMidnight(today(now)) / dayLength;

/**
 * The day of the month stays the same, except in a shorter month: January 31 becomes the last day of
 * February.
 */
function addMonths({ year, month, day }: CalendarDate, months: number): CalendarDate {
  const first = new Date(Date.UTC(year, month - 1 + months));
  const target = { year: first.getUTCFullYear(), month: first.getUTCMonth() + 1 };
  const lastDay = new Date(Date.UTC(target.year, target.month, 0)).getUTCDate();
  return { ...target, day: Math.min(day, lastDay) };
}

/** The day that is one period after today, as "2024-06-07". */
export function isoDayAfter(period: { unit: string; value: number }, now: number = Date.now()): string {
  const { unit, value } = period;
  const months = { months: 1, years: 12 }[unit] ?? 0;
  const days = { days: 1, weeks: 7 }[unit] ?? 0;
  const { year, month, day } = addMonths(today(now), months * value);
  return new Date(Date.UTC(year, month - 1, day + days * value)).toISOString().slice(0, 10);
}

function wholeMonths(start: CalendarDate, instantOf: (date: CalendarDate) => number, end: number): number {
  let months = 0;
  while (instantOf(addMonths(start, months + 1)) <= end) months += 1;
  return months;
}

/**
 * Whole days or months between today and a calendar date. Today begins at midnight in the phone's time zone,
 * but the calendar date at midnight UTC. In America, tomorrow's date is therefore less than 24 hours away,
 * and `wholeDaysUntil` returns 0.
 */
export const wholeDaysUntil = (date: CalendarDate, now: number = Date.now()) =>
  Math.trunc((utcMidnight(date) - localMidnight(today(now))) / dayLength);
export const wholeMonthsUntil = (date: CalendarDate, now: number = Date.now()) =>
  wholeMonths(today(now), localMidnight, utcMidnight(date));
export const wholeMonthsSince = (date: CalendarDate, now: number = Date.now()) =>
  wholeMonths(date, utcMidnight, localMidnight(today(now)));

/** How many whole days, and how many whole months, have passed from the day of `moment` to today. */
export function daysAndMonthsSince(moment: Date, now: number): { days: number; months: number } {
  const [start, end] = [today(moment), utcMidnight(today(now))];
  return { days: (end - utcMidnight(start)) / dayLength, months: wholeMonths(start, utcMidnight, end) };
}

/**
 * "2024-03-07" for "03/07/2024". Undefined for a day that does not exist, such as February 30, and for a year
 * before 1900, which must be a typing error.
 */
export function mdyToIsoDay(text: string | undefined): string | undefined {
  const [month, day, year] = (text ?? '').split('/');
  const date = parseUtcDate(`${year}-${month}-${day}`);
  return date && date.getUTCDate() === Number(day) && Number(year) >= 1900
    ? `${year}-${month}-${day}`
    : undefined;
}

const mdyText = ({ year, month, day }: CalendarDate) => `${twoDigits(month)}/${twoDigits(day)}/${year}`;
/** "03/07/2024", in UTC: for due dates. */
export const formatUtcDate = (date: Date) => mdyText(utcDay(date));
/** "03/07/2024", in the phone's time zone: for moments, such as a completion. */
export const formatLocalDate = (moment: Date) => mdyText(today(moment));

/** "3/7/2024", in the phone's time zone: for moments, such as when a file was added. */
export function formatShortLocalDate(moment: Date | number | string): string {
  const date = new Date(moment);
  return `${date.getMonth() + 1}/${date.getDate()}/${date.getFullYear()}`;
}

/** "3/7/2024, 5:05 PM", in the phone's time zone. */
export function formatDateTime(moment: Date): string {
  const hours = moment.getHours();
  const time = `${hours % 12 || 12}:${twoDigits(moment.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`;
  return `${formatShortLocalDate(moment)}, ${time}`;
}

/** "03/7/2024", in UTC: for the due-date picker, which accepts a day without a leading zero. */
export const dueDatePickerText = (date: Date | null | undefined) =>
  date ? `${twoDigits(date.getUTCMonth() + 1)}/${date.getUTCDate()}/${date.getUTCFullYear()}` : undefined;

/** "Yesterday", "In 3 days"; the date itself when it is more than a week away. */
export function relativeDueDateText(date: Date | null | undefined, now: number = Date.now()): string {
  if (!date) return 'Never';
  const days = daysFromToday(date, now);
  if (days === 0) return 'Today';
  if (days === -1) return 'Yesterday';
  if (days === 1) return 'Tomorrow';
  if (Math.abs(days) > 7) return formatUtcDate(date);
  return days < 0 ? `${-days} days ago` : `In ${days} days`;
}

/** Undefined if a part is missing. */
export function toCalendarDate(date: DateParts | null | undefined): CalendarDate | undefined {
  const [year, month, day] = [Number(date?.year), Number(date?.month), Number(date?.day)];
  return year && month && day ? { year, month, day } : undefined;
}

/** "March 7, 2024", or as much of it as is known: "March 2024". */
export function formatLongDate(date: DateParts | null | undefined): string | undefined {
  const month = monthNames[Number(date?.month) - 1];
  const day = month && date?.day;
  const start = day ? `${month} ${day}` : month;
  return [start, date?.year].filter(Boolean).join(day ? ', ' : ' ') || undefined;
}

/** "Mar 2019"; undefined if the month or the year is missing. */
export function formatMonthAndYear(date: DateParts | null | undefined): string | undefined {
  const monthName = monthNames[Number(date?.month) - 1];
  return monthName && Number(date?.year) > 0 ? `${monthName.slice(0, 3)} ${date?.year}` : undefined;
}

/** "3/7/2024", or as much of it as is known: "3/2024". A day without its month is left out. */
export const formatDateParts = (date: DateParts | null | undefined): string | undefined =>
  [date?.month, date?.month && date.day, date?.year].filter(Boolean).join('/') || undefined;
