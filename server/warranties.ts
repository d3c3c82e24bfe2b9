import { modelOf, tagOf } from './catalogue';
import { now } from './clock';
import {
  addPeriod,
  calendarDate,
  dayOf,
  daysBetween,
  isOnCalendar,
  monthsBetween,
  startOfDay,
  yearsAndMonths,
} from './dates';
import { Refusal } from './refusal';
import type { Item, Period, Warranty } from './store';

const kindOf = (item: Item) => (modelOf(item.model)?.tag ?? tagOf(item.tag))?.kind;

const manufactureDateOf = (item: Item) => dayOf(item.manufactureDate && { ...item.manufactureDate, day: 1 });

/** Refuses dates and durations that are so extreme that the backend could not calculate with them later. */
export function checkDates(item: Item) {
  const warranties = [item.manufacturerWarranty, item.extendedWarranty].flatMap(warranty => warranty ?? []);
  if (warranties.some(({ duration }) => duration?.value && !isOnCalendar(addPeriod(now(), duration)))) {
    throw new Refusal(400, 'This warranty is too long.');
  }
  const entered = [
    item.purchase?.date,
    item.installation?.date,
    ...warranties.map(({ startDate }) => startDate),
  ];
  if ([manufactureDateOf(item), ...entered.map(dayOf)].some(day => day && !isOnCalendar(day))) {
    throw new Refusal(400, 'Please enter a valid date.');
  }
}

/** The time until a date, in several units. Negative if the date has passed. */
function timeLeft(until: Date | undefined) {
  if (!until) return { expirationDate: null, expirationPeriod: null, expiration: null };
  const today = startOfDay(now());
  const [days, months] = [daysBetween(today, until), monthsBetween(today, until)];
  return {
    expirationDate: calendarDate(until),
    expirationPeriod: (Math.abs(days) < 60
      ? { unit: 'days', value: days }
      : { unit: 'months', value: months }) as Period,
    expiration: { days, months, years: Math.trunc(months / 12) },
  };
}

function startOf(item: Item, warranty: Warranty): Date | undefined {
  switch (warranty.durationBasis) {
    case 'fromInstallation':
      return dayOf(item.installation?.date);
    case 'fromStartDate':
      return dayOf(warranty.startDate);
    case 'fromExpiration':
      // An extended warranty can start when the maker's warranty ends. If the maker's warranty itself has
      // this setting, it gets no start date: the calculation would go on forever.
      return item.manufacturerWarranty && item.manufacturerWarranty !== warranty
        ? endOf(item, item.manufacturerWarranty)
        : undefined;
    default:
      return dayOf(item.purchase?.date);
  }
}

function endOf(item: Item, warranty: Warranty): Date | undefined {
  const start = startOf(item, warranty);
  return start && warranty.duration?.value ? addPeriod(start, warranty.duration) : undefined;
}

export function warrantyOf(item: Item, which: 'manufacturerWarranty' | 'extendedWarranty') {
  const warranty = item[which];
  return warranty && { ...warranty, ...timeLeft(warranty.isForLife ? undefined : endOf(item, warranty)) };
}

/** Whether a warranty is in its last three months or, if it is shorter than a year, in its last 30 days. */
function endsSoon(end: Date, { unit, value }: Period) {
  const today = startOfDay(now());
  if (end <= today) return false;
  if (unit === 'years') return monthsBetween(today, end) < 3;
  return daysBetween(today, end) < (unit === 'months' && value >= 12 ? 90 : 30);
}

const stateOf = (end: Date | undefined, duration: Period) => {
  if (!end) return 'unknown';
  if (endsSoon(end, duration)) return 'neutral';
  return end <= startOfDay(now()) ? 'negative' : 'positive';
};

/**
 * The state of an item's warranty. If the user has entered two warranties, the one that ends soon counts, or
 * else the one that ends last. If the user has entered none with an end date, this assumes the usual warranty
 * for this kind of product. It starts on the date of purchase, or else on the date of manufacture.
 */
export function warrantyState(item: Item) {
  const entered = [item.extendedWarranty, item.manufacturerWarranty].flatMap(warranty => {
    const end = warranty && !warranty.isForLife ? endOf(item, warranty) : undefined;
    return warranty?.duration && end ? [{ warranty, duration: warranty.duration, end }] : [];
  });
  const deciding =
    entered.find(({ end, duration }) => endsSoon(end, duration)) ??
    entered.sort((one, other) => other.end.getTime() - one.end.getTime())[0];
  if (deciding) {
    const { warranty, duration, end } = deciding;
    const { durationBasis } = warranty;
    return { state: stateOf(end, duration), approximate: false, duration, durationBasis, ...timeLeft(end) };
  }
  const years = kindOf(item)?.warranty;
  const duration: Period | null = years ? { unit: 'years', value: years } : null;
  const start = dayOf(item.purchase?.date) ?? manufactureDateOf(item);
  const end = start && duration ? addPeriod(start, duration) : undefined;
  const isForLife = item.manufacturerWarranty?.isForLife || item.extendedWarranty?.isForLife;
  return {
    state: isForLife ? 'positive' : duration ? stateOf(end, duration) : 'unknown',
    approximate: true,
    duration,
    durationBasis: null,
    ...timeLeft(end),
  };
}

const ageInMonths = (item: Item) => {
  const manufactureDate = manufactureDateOf(item);
  return manufactureDate ? Math.max(0, monthsBetween(manufactureDate, now())) : undefined;
};

export function ageOf(item: Item) {
  const months = ageInMonths(item);
  return months === undefined ? null : yearsAndMonths(months);
}

export function lifeElapsed(item: Item) {
  const [months, life] = [ageInMonths(item), kindOf(item)?.life];
  return months === undefined || !life ? null : Math.round((months / (life[1] * 12)) * 1000) / 10;
}

export function lifeRemaining(item: Item) {
  const [months, life] = [ageInMonths(item), kindOf(item)?.life];
  if (months === undefined || !life) return null;
  const remaining = (years: number) => yearsAndMonths(Math.max(0, years * 12 - months));
  return { min: remaining(life[0]), max: remaining(life[1]) };
}
