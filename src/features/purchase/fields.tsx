/** The kinds of field that the purchase's screens have. */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CalendarDate, completeDate, type DateParts, formatDateParts } from '@/lib/dates';
import { finishedAmount, moneyInputFilter } from '@/lib/money';
import {
  absoluteFillStyle,
  colors,
  DatePickerModal,
  FocusHighlightTextField,
  RowArrow,
  TextButton,
  type TextFieldProps,
  Touchable,
  textStyles,
} from '@/ui';

export const AmountField = ({ value, ...props }: TextFieldProps) => (
  <FocusHighlightTextField
    {...props}
    value={moneyInputFilter(value)}
    format={moneyInputFilter}
    finish={finishedAmount}
    keyboardType="numeric"
    optional
  />
);

interface ShownFieldProps
  extends Pick<TextFieldProps, 'optional' | 'error' | 'accessibilityLabel' | 'holderRef'> {
  label: string;
  value: string | undefined;
  /** Without it the value is only told. */
  onPress?: () => void;
  /** At its right end. */
  children?: ReactNode;
}

/** Looks like the fields around it, but is not typed into. */
export function ShownField({ accessibilityLabel, onPress, children, ...field }: ShownFieldProps) {
  return (
    <View>
      <View pointerEvents="none" aria-hidden>
        <FocusHighlightTextField {...field} editable={false} tabIndex={-1} inputStyle={styles.shown} />
      </View>
      <Touchable
        accessibilityLabel={accessibilityLabel ?? field.label}
        words={field.label}
        accessibilityValue={{ text: field.error ?? field.value }}
        disabled={!onPress}
        onPress={onPress}
        style={absoluteFillStyle}
      />
      <View pointerEvents="box-none" style={styles.end}>
        {children}
      </View>
    </View>
  );
}

/** Leads to the screen on which its value is entered. */
export const LinkField = (props: ShownFieldProps) => (
  <ShownField {...props}>
    <View pointerEvents="none" style={styles.arrow}>
      <RowArrow />
    </View>
  </ShownField>
);

interface DateFieldProps extends Omit<ShownFieldProps, 'value' | 'onPress' | 'children'> {
  date: DateParts | null | undefined;
  onChange: (date: CalendarDate | null) => void;
  /** The picker opens by itself when this turns true. */
  isAsked?: boolean;
}

export function DateField({ date, onChange, isAsked = false, ...field }: DateFieldProps) {
  const [isPicking, setPicking] = useState<boolean>();
  const text = formatDateParts(date);
  const pick = (picked: string) => {
    const [year = 0, month = 0, day = 0] = picked.split('-').map(Number);
    onChange({ year, month, day });
  };
  return (
    <>
      <ShownField {...field} value={text} onPress={() => setPicking(true)}>
        {text && <TextButton text="Clear" textStyle={styles.clear} onPress={() => onChange(null)} />}
      </ShownField>
      {(isPicking ?? isAsked) && (
        <DatePickerModal
          value={formatDateParts(completeDate(date))}
          onClose={() => setPicking(false)}
          onPickDate={pick}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  shown: { paddingRight: 20 },
  end: { position: 'absolute', right: 0, top: 22, height: 50, justifyContent: 'center' },
  arrow: { paddingHorizontal: 15 },
  clear: { ...textStyles.probaMediumText, fontSize: 13, color: colors.link },
});
