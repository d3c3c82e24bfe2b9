import { StyleSheet, View } from 'react-native';
import { Picture } from './Picture';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors } from './theme';

interface CheckboxProps {
  isChecked: boolean;
  onCheck: () => void;
}
export const Checkbox = ({ isChecked, onCheck }: CheckboxProps) => (
  <Touchable
    accessibilityLabel="component-checkbox"
    role="checkbox"
    aria-checked={isChecked}
    onPress={onCheck}
    style={styles.checkbox}
  >
    <View style={styles.checkboxBox}>{isChecked && <Picture name="done" />}</View>
  </Touchable>
);

interface RadioButtonProps {
  label: string;
  isActive: boolean;
  onPress: () => void;
}
export const RadioButton = ({ label, isActive, onPress }: RadioButtonProps) => (
  <Touchable role="radio" aria-checked={isActive} onPress={onPress} style={styles.radio}>
    <View style={styles.radioRing}>{isActive && <View style={styles.radioDot} />}</View>
    <Text size={20}>{label}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  checkbox: { padding: 5, marginRight: 15 },
  checkboxBox: {
    width: 26,
    height: 26,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: colors.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
  radio: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  radioRing: {
    width: 15,
    height: 15,
    marginRight: 10,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.outline,
    backgroundColor: colors.surface,
    alignItems: 'center',
    justifyContent: 'center',
  },
  radioDot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.secondaryText },
});
