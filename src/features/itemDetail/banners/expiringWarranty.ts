/*
 * Writes the sentence for a warranty that is about to end, in one of two forms: a vague one from
 * the usual length, or an exact one with the days left. Both banner components call it, one for
 * the text and one just to see whether there is any.
 */
import type { Item } from '@/backend';
import { itemKindInSentence } from '@/features/items/names';
import { isWarrantyEnding } from '@/features/items/status';
import { warrantiesWithType, warrantyExpiringSoonDays } from '@/features/items/warranty';
import { toCalendarDate } from '@/lib/dates';
import { formatDurationValue } from '@/lib/durations';
import { counted } from '@/lib/text';

type WarrantedItem = Pick<
  Item,
  | 'warrantyState'
  | 'manufacturerWarranty'
  | 'extendedWarranty'
  | 'purchase'
  | 'manufacturerName'
  | 'tagName'
  | 'tag'
>;

/** The notice about a warranty that runs out soon. Undefined if none does. */
export function expiringWarrantyText(item: WarrantedItem, now: number = Date.now()): string | undefined {
  if (!isWarrantyEnding(item)) return undefined;
  const { approximate, duration } = item.warrantyState ?? {};
  const { extended, manufacturer } = warrantiesWithType(item);
  if (approximate && duration) {
    // A usual length says nothing about an item that is covered for life.
    if (extended?.isForLife || manufacturer?.isForLife) return undefined;
    const advice = toCalendarDate(item.purchase?.date)
      ? '. Enter its details for an accurate expiration.'
      : ', based on the manufacturing date.Enter a purchase date for an accurate expiration.';
    // `filter` drops a missing manufacturer, so the text reads "kettle" instead of "null kettle".
    const product = [item.manufacturerName, itemKindInSentence(item)].filter(Boolean).join(' ');
    return `Watch out, your manufacturer warranty may be expiring${advice} ${product} warranties are typically ${formatDurationValue(duration)}`;
  }
  // Extended comes first and wins even if the other also ends soon.
  for (const warranty of [extended, manufacturer]) {
    const days = warrantyExpiringSoonDays(warranty, now);
    // Compares with `undefined` because 0 days is a valid result: the last day, announced as "1
    // day".
    if (!warranty || days === undefined) continue;
    const provider = 'provider' in warranty && warranty.provider ? `from ${warranty.provider} ` : '';
    // Adds one, since the warranty still covers its last day.
    const left = counted(days + 1, 'day');
    return `Watch out, your ${formatDurationValue(warranty.duration ?? {})} ${warranty.warrantyType} warranty ${provider}expires in ${left}. If anything needs attention be sure to act now.`;
  }
}
