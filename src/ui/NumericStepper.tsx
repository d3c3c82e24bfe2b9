import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainTextInput } from './PlainTextInput';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, hitSlopFor } from './theme';

export interface NumericStepperProps {
  /** What the number is, read out on phones. */
  words?: string;
  startFrom?: number;
  allowNegative?: boolean;
  onChange: (value: number) => void;
  /** Shows "N/A" until the first change. */
  noDefaultValue?: boolean;
}

/** A whole number with "-" and "+" beside it. Keeps its number by itself. */
export function NumericStepper({
  words,
  startFrom = 0,
  allowNegative,
  onChange,
  noDefaultValue,
}: NumericStepperProps) {
  const [value, setValue] = useState(noDefaultValue ? null : startFrom);
  /** An emptied field or a lone minus, on the way to a number. */
  const [beginning, setBeginning] = useState<string | null>(null);

  const change = (next: number) => {
    const allowed = allowNegative ? next : Math.max(0, next);
    setValue(allowed);
    setBeginning(null);
    onChange(allowed);
  };
  const type = (text: string) => {
    const typed = text.replace(notChosen, '');
    change(Number.parseInt(typed, 10) || 0);
    if (typed === '' || (typed === '-' && allowNegative)) setBeginning(typed);
  };

  return (
    <View style={styles.row}>
      <Sign sign="-" words="Less" onPress={() => change((value ?? 0) - 1)} />
      <PlainTextInput
        kind="probaSemiboldText"
        words={words}
        value={beginning ?? (value === null ? notChosen : String(value))}
        onChangeText={type}
        onBlur={() => setBeginning(null)}
        keyboardType="number-pad"
        selectTextOnFocus
        style={styles.number}
      />
      <Sign sign="+" words="More" onPress={() => change((value ?? 0) + 1)} />
    </View>
  );
}

const notChosen = 'N/A';

const Sign = ({ sign, ...props }: { sign: string; words: string; onPress: () => void }) => (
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
    textAlign: 'center',
  },
});
