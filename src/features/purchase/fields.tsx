/** The kinds of field on the screens for an item's purchase and warranties. */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CalendarDate, type DateParts, formatDateParts, toCalendarDate } from '@/lib/dates';
import { moneyInputFilter, normalizeAmount } from '@/lib/money';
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
    formatOnBlur={normalizeAmount}
    keyboardType="numeric"
    optional
  />
);

interface ReadOnlyFieldProps
  extends Pick<TextFieldProps, 'optional' | 'error' | 'accessibilityLabel' | 'holderRef'> {
  label: string;
  value: string | undefined;
  /** If absent, a tap does nothing. */
  onPress?: () => void;
  /** Shown at the right end of the field. */
  children?: ReactNode;
}

/** Looks like the text fields around it, but the user cannot type in it. */
export function ReadOnlyField({ accessibilityLabel, onPress, children, ...field }: ReadOnlyFieldProps) {
  return (
    <View>
      <View pointerEvents="none" aria-hidden>
        <FocusHighlightTextField {...field} editable={false} tabIndex={-1} inputStyle={styles.shown} />
      </View>
      <Touchable
        accessibilityLabel={accessibilityLabel ?? field.label}
        spokenLabel={field.label}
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

/** A field with an arrow. A tap opens another screen, on which the value is entered. */
export const NavigationField = (props: ReadOnlyFieldProps) => (
  <ReadOnlyField {...props}>
    <View pointerEvents="none" style={styles.arrow}>
      <RowArrow />
    </View>
  </ReadOnlyField>
);

interface DateFieldProps extends Omit<ReadOnlyFieldProps, 'value' | 'onPress' | 'children'> {
  date: DateParts | null | undefined;
  onChange: (date: CalendarDate | null) => void;
  /** Opens the date picker without a tap when this becomes true. */
  opensPicker?: boolean;
}

export function DateField({ date, onChange, opensPicker = false, ...field }: DateFieldProps) {
  const [isPicking, setPicking] = useState<boolean>();
  const text = formatDateParts(date);
  const pick = (picked: string) => {
    const [year = 0, month = 0, day = 0] = picked.split('-').map(Number);
    onChange({ year, month, day });
  };
  return (
    <>
      <ReadOnlyField {...field} value={text} onPress={() => setPicking(true)}>
        {text && <TextButton text="Clear" textStyle={styles.clear} onPress={() => onChange(null)} />}
      </ReadOnlyField>
      {(isPicking ?? opensPicker) && (
        <DatePickerModal
          value={formatDateParts(toCalendarDate(date))}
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
