/*
 * Shows a number stepper and a unit dropdown for a warranty's duration, without the stepper for a
 * lifetime warranty. The parent owns the warranty: both controls go through `choose`, which
 * reports `duration` and `isForLife` together so that they can't contradict each other. Only the
 * last number is kept here, because a lifetime has no duration to hold it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toSentenceCase } from '@/lib/text';
import { colors, DropdownField, NumericStepper, Text } from '@/ui';
import type { EnteredWarranty } from './warrantyRules';

const units = ['years', 'months', 'days', 'lifetime'] as const;
type Unit = (typeof units)[number];

interface DurationFieldProps {
  warranty: EnteredWarranty | null | undefined;
  onChange: (fields: Pick<EnteredWarranty, 'duration' | 'isForLife'>) => void;
}

/**
 * Enters a number of years, months or days, or a lifetime. The number is kept if the user switches to
 * "Lifetime" and back.
 */
export function DurationField({ warranty, onChange }: DurationFieldProps) {
  const { duration, isForLife } = warranty ?? {};
  const [lastValue, setLastValue] = useState(1);
  // Switching from 5 years to Lifetime remembers 5 and reports a null duration. Choosing months
  // afterwards then gives 5 months. A warranty that starts as a lifetime gives 1.
  const value = duration?.value ?? lastValue;
  // `isForLife` wins over a stored unit, and a missing or unknown unit is shown as years.
  const unit = isForLife ? 'lifetime' : (units.find(known => known === duration?.unit) ?? 'years');
  const choose = (unit: Unit, value: number) => {
    setLastValue(value);
    onChange(
      unit === 'lifetime'
        ? { isForLife: true, duration: null }
        : { isForLife: false, duration: { unit, value } },
    );
  };
  return (
    <View style={styles.field}>
      <Text size={13} color={colors.secondaryText}>
        WARRANTY DURATION
      </Text>
      <View style={styles.row}>
        {!isForLife && (
          <View style={styles.half}>
            <NumericStepper
              spokenLabel="Warranty duration"
              value={value}
              onChange={value => choose(unit, value)}
            />
          </View>
        )}
        <View style={styles.half}>
          <DropdownField
            accessibilityLabel="warranty-duration-unit"
            data={units}
            value={unit}
            nameOf={toSentenceCase}
            onChange={unit => choose(unit, value)}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { padding: 15 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 15 },
  half: { flex: 1 },
});
