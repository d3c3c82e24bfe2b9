/*
 * Draws a 9-point dot in the colour of a condition; a radius of half the size makes it round.
 */
import { View } from 'react-native';
import { type Condition, conditionColors } from '@/features/items/condition';

const size = 9;

export const ConditionCircle = ({ condition }: { condition: Condition }) => (
  <View
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      backgroundColor: conditionColors[condition],
    }}
  />
);
