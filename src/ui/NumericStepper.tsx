import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainTextInput } from './PlainTextInput';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, hitSlopFor } from './theme';

export interface NumericStepperProps {
  /** Says what the number means. Read by the screen reader on phones. */
  spokenLabel?: string;
  value: number;
  onChange: (value: number) => void;
}

/** A whole number, at least 0, with a "-" and a "+" button beside it. */
export function NumericStepper({ spokenLabel, value, onChange }: NumericStepperProps) {
  /** True while the field is empty because the user is replacing the number. */
  const [isEmptied, setEmptied] = useState(false);

  const change = (next: number) => {
    setEmptied(false);
    onChange(Math.max(0, next));
  };
  const type = (text: string) => {
    change(Number.parseInt(text, 10) || 0);
    setEmptied(text === '');
  };

  return (
    <View style={styles.row}>
      <StepButton sign="-" spokenLabel="Less" onPress={() => change(value - 1)} />
      <PlainTextInput
        kind="probaSemiboldText"
        spokenLabel={spokenLabel}
        value={isEmptied ? '' : String(value)}
        onChangeText={type}
        onBlur={() => setEmptied(false)}
        keyboardType="number-pad"
        maxLength={4}
        selectTextOnFocus
        style={styles.number}
      />
      <StepButton sign="+" spokenLabel="More" onPress={() => change(value + 1)} />
    </View>
  );
}

const StepButton = ({ sign, ...props }: { sign: string; spokenLabel: string; onPress: () => void }) => (
  <Touchable {...props} hitSlop={hitSlopFor(14, 36)}>
    <Text kind="bodyRegularText" size={30} color={colors.link}>
      {sign}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingTop: 15,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
  },
  number: {
    // Browsers give an input a width of its own, which pushes the plus out of a narrow row.
    flex: 1,
    minWidth: 0,
    fontSize: 20,
    paddingHorizontal: 15,
    // Android gives an input a vertical padding of its own.
    paddingVertical: 0,
    textAlign: 'center',
  },
});
