import { colors } from '@/ui/theme';

/** What the coloured circle beside a row says: how much is left of a life or a warranty. */
export type Condition = 'unknown' | 'red' | 'yellow' | 'green';

export const conditionColors: Record<Condition, string> = {
  unknown: colors.outline,
  red: colors.alarm,
  yellow: colors.attention,
  green: colors.good,
};
