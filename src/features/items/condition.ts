/** What the coloured circle beside a row says: how much is left of a life or a warranty. */
export type Condition = 'unknown' | 'red' | 'yellow' | 'green';

export const conditionColors: Record<Condition, string> = {
  unknown: '#CCCCCC',
  red: '#EB712F',
  yellow: '#FEB63F',
  green: '#A6E867',
};
