/*
 * Renders a checkbox, a switch with a text, and a radio button as controlled inputs. They keep no
 * state: they draw the value from their props and report a tap through a callback, so the parent
 * has to pass the new value back. Only the switch reports the new value itself; for the other two,
 * the parent has to work it out.
 */
import { StyleSheet, Switch, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, hitSlopFor } from './theme';

interface CheckboxProps {
  isChecked: boolean;
  onCheck: () => void;
  /** What the user agrees to by checking the box. Read by the screen reader on phones. */
  spokenLabel: string;
}
/**
 * The 36 for the hit slop is the size of the touchable view: the box of 26 points plus 5 points of
 * padding on each side. Change it together with those styles.
 */
export const Checkbox = ({ isChecked, onCheck, spokenLabel }: CheckboxProps) => (
  <Touchable
    accessibilityLabel="component-checkbox"
    spokenLabel={spokenLabel}
    role="checkbox"
    aria-checked={isChecked}
    onPress={onCheck}
    hitSlop={hitSlopFor(36)}
    style={styles.checkbox}
  >
    <View style={styles.checkboxBox}>{isChecked && <Picture name="done" />}</View>
  </Touchable>
);

interface SwitchRowProps {
  label: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  style?: LayoutStyle;
}
export const SwitchRow = ({ label, isOn, onChange, style }: SwitchRowProps) => (
  <View style={[styles.switchRow, style]}>
    <Switch
      accessibilityLabel={label}
      value={isOn}
      trackColor={{ false: colors.secondaryText, true: colors.accent }}
      onValueChange={onChange}
    />
    <Text kind="bodySemiboldText">{label}</Text>
  </View>
);

interface RadioCircleProps {
  label: string;
  isActive: boolean;
  /**
   * Also called if this choice is already active. The component knows nothing of the other
   * choices, so the parent must keep just one of them active.
   */
  onPress: () => void;
}

/** A radio button for choices that are whole sentences. */
export const RadioCircle = ({ label, isActive, onPress }: RadioCircleProps) => (
  <Touchable role="radio" aria-checked={isActive} onPress={onPress} style={styles.circleRow}>
    <View style={styles.circle}>
      <Animated.View style={[styles.circleDot, scaling, { transform: [{ scale: isActive ? 1 : 0 }] }]} />
    </View>
    <Text size={20} style={styles.sentence}>
      {label}
    </Text>
  </Touchable>
);
/**
 * The dot stays mounted and only its scale changes between 0 and 1. If it were rendered only while
 * active, it would have no earlier scale to start from, and could not shrink away.
 */
const scaling: CSSTransitionProperties = {
  transitionProperty: 'transform',
  transitionDuration: 100,
  transitionTimingFunction: 'linear',
};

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
  switchRow: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 10 },
  circleRow: { flexDirection: 'row', gap: 12 },
  circle: {
    width: 20,
    height: 20,
    marginTop: 3,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colors.outline,
    backgroundColor: colors.surface,
    alignItems: 'center',
    justifyContent: 'center',
  },
  circleDot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.link },
  sentence: { flex: 1 },
});
