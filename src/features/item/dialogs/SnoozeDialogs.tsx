import type { DialogName, SectionProps } from '../types';

/** Puts off the item's overdue task. */
export const SnoozeDialogs = (_: SectionProps & { dialog: DialogName }) => null;
