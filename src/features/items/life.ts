import { type DateParts, toCalendarDate, wholeMonthsSince } from '@/lib/dates';
import { type Duration, formatAgeText, timeUnitLabel } from '@/lib/durations';
import { pluralizeWord } from '@/lib/text';
import type { Condition } from './condition';
import { assetDisplayName } from './names';

interface TimeSpan {
  years?: number | null;
  months?: number | null;
}
/** The fields of an item that show how much of its useful life is over. */
interface ItemLife {
  age?: TimeSpan | null;
  manufactureDate?: DateParts | null;
  /** May exceed 100. Absent until the item's age is known: unknown, not 0. */
  expectedLifeElapsedPercentage?: number | null;
  expectedLifeRemaining?: { max?: TimeSpan | null } | null;
  model?: { expectedLife?: { min?: Duration | null; max?: Duration | null } | null } | null;
}

const monthsPer: Partial<Record<string, number>> = { years: 12, months: 1, days: 1 / 30 };

export function ageText({ age, manufactureDate }: ItemLife, now: number): string {
  const made = toCalendarDate({ ...manufactureDate, day: 1 });
  const isNew = made && wholeMonthsSince(made, now) === 0;
  return formatAgeText(age ?? {}) || (isNew ? 'LESS THAN 1 MONTH OLD' : 'MISSING MANUFACTURING DATE ABOVE');
}

/** Compares the item's age with the longest useful life that its model is expected to have. */
export function ageCondition({ age, model }: ItemLife): Condition {
  const months = 12 * (age?.years ?? 0) + (age?.months ?? 0);
  const longest = model?.expectedLife?.max;
  const expectedMonths = (longest?.value ?? 0) * (monthsPer[longest?.unit ?? ''] ?? 0);
  if (months <= 0 || expectedMonths <= 0) return 'unknown';
  const ratio = months / expectedMonths;
  return ratio >= 1 ? 'red' : ratio >= 0.8 ? 'yellow' : 'green';
}

export function lifeCondition({ expectedLifeElapsedPercentage: elapsed }: ItemLife): Condition {
  if (elapsed == null) return 'unknown';
  return elapsed >= 80 ? 'red' : elapsed >= 60 ? 'yellow' : 'green';
}

/** The texts on the item's screen about the useful life that is left. */
export function expectedLifeSummary(item: ItemLife & Parameters<typeof assetDisplayName>[0]): {
  headline: string;
  explanation: string;
  /** How much of the useful life is over, in percent. */
  progress: number;
} {
  const elapsed = item.expectedLifeElapsedPercentage;
  if (elapsed == null) {
    const text = item.manufactureDate ? 'NO DATA AVAILABLE' : 'MISSING MANUFACTURING DATE ABOVE';
    return { headline: text, explanation: text, progress: 0 };
  }
  const { years, months } = item.expectedLifeRemaining?.max ?? {};
  const [count, unit] = years && years > 0 ? [years, 'years'] : [months ?? 0, 'months'];
  const remaining = `${count} ${timeUnitLabel(unit, count)}`;
  const headline = `${elapsed >= 100 ? '0 YEARS' : remaining.toUpperCase()} OF USE LEFT`;

  const { min, max } = item.model?.expectedLife ?? {};
  if (!min || !max) return { headline, explanation: headline, progress: elapsed };
  const range = `${min.value}${min.unit === max.unit ? '' : ` ${min.unit}`} to ${max.value} ${max.unit}`;
  const name = item.tagName ? pluralizeWord(item.tagName) : assetDisplayName(item);
  const left = count > 0 ? ` You have ${remaining} left. ` : '';
  return {
    headline,
    explanation: `${name} tend to become less efficient after ${range} of age.${left}`,
    progress: elapsed,
  };
}
