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

/** Whole dollars, and the gap before the unit. A cost of 0 is one that the technician does not tell. */
export const startingCostText = (cents: number | null | undefined): string | undefined =>
  cents && cents > 0 ? `$${Math.round(cents / 100)}  ` : undefined;

/** Of the United States or of Canada, with nothing left to type. */
export const isWholeZipCode = (text: string) => /^(\d{5}(-?\d{4})?|[a-z]\d[a-z] ?\d[a-z]\d)$/i.test(text);
