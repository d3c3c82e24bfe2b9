import { daysAndMonthsSince, parseUtcDate } from '@/lib/dates';
import { counted } from '@/lib/text';

const prior = (count: number, unit: string) => `${counted(count, unit)} prior`;

/** How long ago a task was completed, such as "3 weeks prior". Empty after 20 years. */
export function completionLabel(completion: string | null, now: number): string {
  const date = parseUtcDate(completion);
  if (!date) return '';
  const { days, months } = daysAndMonthsSince(date, now);
  // Below 0 if the phone's clock is behind the backend's.
  if (days <= 0) return 'Today';
  if (days === 1) return 'Yesterday';
  if (days <= 7) return prior(days, 'day');
  if (days < 35) return prior(Math.floor(days / 7), 'week');
  if (months <= 12) return prior(months, 'month');
  return months < 20 * 12 ? prior(Math.floor(months / 12), 'year') : '';
}
