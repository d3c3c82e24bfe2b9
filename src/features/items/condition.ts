import { colors } from '@/ui/theme';

/** How much is left of an item's useful life or of a warranty. Shown as a coloured circle. */
export type Condition = 'unknown' | 'red' | 'yellow' | 'green';

export const conditionColors: Record<Condition, string> = {
  unknown: colors.outline,
  red: colors.alarm,
  yellow: colors.attention,
  green: colors.good,
};
