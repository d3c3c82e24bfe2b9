/** Components for the screens that open from the rows of a task's editor. */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goBack } from '@/routes';
import {
  ButtonBar,
  colors,
  formWidthStyle,
  Picture,
  PrimaryButton,
  RemoteImage,
  shadowCardStyle,
  Text,
  TextButton,
  Touchable,
  textStyles,
} from '@/ui';
import type { PictureName } from '@/ui/pictures';
import type { Period } from './form';

interface ChoicePageProps {
  doneLabel: string;
  /** If absent, DONE only closes the screen. That is enough if each tap has already changed the form. */
  onDone?: () => void;
  isGrey?: boolean;
  /**
   * Applies to the scrolled content, not to the button bar. It comes after the form width, so it
   * can override it.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The button bar is outside the scroll view, so DONE stays in place while the content scrolls. A
 * caller that passes `onDone` replaces `goBack` and has to close the screen itself.
 */
export function ChoicePage({ doneLabel, onDone = goBack, isGrey, style, children }: ChoicePageProps) {
  return (
    <View style={[styles.page, isGrey && styles.grey]}>
      <ScrollView contentContainerStyle={[formWidthStyle, style]}>{children}</ScrollView>
      <ButtonBar style={formWidthStyle}>
        <PrimaryButton content="DONE" accessibilityLabel={doneLabel} onPress={onDone} />
      </ButtonBar>
    </View>
  );
}

interface OptionsProps<T> {
  /** The start of each option's accessibility label. */
  prefix: string;
  /**
   * Each label must be unique in its list: it is the React key and also ends the accessibility
   * label, as in "task-edit-select-" + "Weeks".
   */
  options: readonly (readonly [label: string, value: T])[];
  /**
   * Compared with `===`, so an object would match only if it is the same instance as the option's
   * value.
   */
  chosen: T;
  onChoose: (value: T) => void;
}

/**
 * Returns a bare array of rows, so the parent decides on the layout around them. If `chosen`
 * equals none of the values, no row is checked.
 */
export const Options = <const T,>({ prefix, options, chosen, onChoose }: OptionsProps<T>) =>
  options.map(([label, value]) => (
    <Touchable
      key={label}
      role="radio"
      aria-checked={value === chosen}
      accessibilityLabel={prefix + label}
      onPress={() => onChoose(value)}
      style={styles.option}
    >
      <View style={styles.optionMark}>{value === chosen && <Picture name="check" />}</View>
      <Text kind="probaSemiboldText" size={17}>
        {label}
      </Text>
    </Touchable>
  ));

interface PeriodChoiceProps extends Pick<OptionsProps<Period['unit'] | null>, 'prefix' | 'options'> {
  /** The text before the number, such as "Every". */
  lead: string;
  /** The start of the accessibility labels of the buttons "-" and "+". */
  stepperLabel: string;
  /**
   * Null and undefined look the same: the number shows 1, and the option with the value null is
   * checked.
   */
  period: Period | null | undefined;
  /**
   * Gets the whole new period, or null. The new value shows up only once the parent passes it back
   * as `period`.
   */
  onChange: (period: Period | null) => void;
}

/** Lets the user choose a number and its unit, such as "2 weeks", or no value. */
export function PeriodChoice({ lead, stepperLabel, period, onChange, ...options }: PeriodChoiceProps) {
  // The number is lost with the period: after 3 weeks and then "Never", a tap on "Weeks" gives 1
  // week.
  const value = period?.value ?? 1;
  // `next` is the number after the tap. At 1, the minus button gets 0 and is disabled, which keeps
  // the value at 1 or more. Without a period there is no unit to combine with the number, so a tap
  // changes nothing.
  const stepButton = (text: string, name: string, next: number) => (
    <TextButton
      text={text}
      accessibilityLabel={`${stepperLabel}-${name}`}
      spokenLabel={next < value ? 'Less' : 'More'}
      disabled={next < 1}
      onPress={() => period && onChange({ unit: period.unit, value: next })}
      textStyle={styles.sign}
      disabledTextStyle={{ ...styles.sign, color: colors.fill }}
    />
  );
  // A tap on another unit keeps the number, so 3 days become 3 weeks. Null is passed on as it is
  // and clears the period.
  return (
    <>
      <View style={styles.stepper}>
        <Text kind="probaSemiboldText" size={17} style={styles.fill}>
          {lead}
        </Text>
        {stepButton('-', 'minus', value - 1)}
        <Text kind="probaSemiboldText" size={24} align="center" style={styles.number}>
          {value}
        </Text>
        {stepButton('+', 'plus', value + 1)}
      </View>
      <Options
        {...options}
        chosen={period?.unit ?? null}
        onChoose={unit => onChange(unit && { unit, value })}
      />
    </>
  );
}

interface PickCardProps {
  title: string | null | undefined;
  imageLink?: string | null;
  /** Shown if there is no image. */
  fallback: PictureName;
  /**
   * The card doesn't flip this itself. The caller changes its list in `onPress` and passes the new
   * state.
   */
  isPicked: boolean;
  accessibilityLabel: string;
  onPress: () => void;
}

/** A part or an instruction. A tap adds it to the task, or removes it. */
export const PickCard = ({ title, imageLink, fallback, isPicked, ...props }: PickCardProps) => (
  <Touchable {...props} role="checkbox" aria-checked={isPicked} style={styles.pick}>
    <View style={styles.pickMark}>{isPicked && <Picture name="check" />}</View>
    <View style={styles.card}>
      {imageLink ? (
        <RemoteImage source={imageLink} width={50} height={50} fit="cover" />
      ) : (
        <Picture name={fallback} size={50} />
      )}
      <Text kind="cardCaptionText" align="left" numberOfLines={2} style={styles.fill}>
        {title}
      </Text>
    </View>
  </Touchable>
);

/**
 * `as const` keeps the literal types, such as 'row', which the style types require once these
 * objects are spread into the sheet.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const;
const ruled = { ...row, borderBottomWidth: 1, borderColor: colors.outline } as const;

/**
 * Some sizes belong together. The stepper's left padding of 40 equals the width of `optionMark`,
 * so the lead text lines up with the option labels. Both mark columns have a fixed width, so
 * nothing shifts when a check appears. A card of 60 in a row of 65 leaves a gap of 5 between
 * cards.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  grey: { backgroundColor: colors.ground },
  fill: { flex: 1 },
  option: { ...ruled, height: 48 },
  optionMark: { width: 40, alignItems: 'center' },
  stepper: { ...ruled, paddingLeft: 40, paddingRight: 15, paddingVertical: 10 },
  sign: { ...textStyles.bodyRegularText, fontSize: 40, color: colors.link },
  number: { minWidth: 44 },
  pick: { ...row, height: 65 },
  pickMark: { width: 30 },
  card: { ...shadowCardStyle, ...row, flex: 1, height: 60, paddingHorizontal: 5, gap: 5 },
});
