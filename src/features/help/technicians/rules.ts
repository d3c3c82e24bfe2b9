import type { Professional } from '@/backend';

export const technicianOrders = ['HIGHEST RATING', 'MOST REVIEWS'] as const;
export type TechnicianOrder = (typeof technicianOrders)[number];

export function sortTechnicians<T extends Pick<Professional, 'rating' | 'numReviews'>>(
  technicians: readonly T[],
  order: TechnicianOrder,
): T[] {
  const field = order === 'MOST REVIEWS' ? 'numReviews' : 'rating';
  return [...technicians].sort((one, other) => (other[field] ?? 0) - (one[field] ?? 0));
}

/**
 * The cost in whole dollars. Ends with two spaces, as a unit such as "service call" follows. Undefined if the
 * cost is 0, which means that the technician names no price.
 */
export const startingCostText = (cents: number | null | undefined): string | undefined =>
  cents && cents > 0 ? `$${Math.round(cents / 100)}  ` : undefined;

/** Whether the text is a complete postal code of the United States or Canada. */
export const isWholeZipCode = (text: string) => /^(\d{5}(-?\d{4})?|[a-z]\d[a-z] ?\d[a-z]\d)$/i.test(text);
