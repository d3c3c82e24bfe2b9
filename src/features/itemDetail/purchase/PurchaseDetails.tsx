import type { SectionProps } from '../types';

/** To come: where the item was bought, and for how much. */
export const PurchaseDetails = (_: SectionProps) => null;
