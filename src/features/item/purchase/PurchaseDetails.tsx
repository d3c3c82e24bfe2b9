/*
 * Renders nothing, whatever section props it is given.
 */
import type { SectionProps } from '../types';

export const PurchaseDetails = (_: SectionProps) => null;
