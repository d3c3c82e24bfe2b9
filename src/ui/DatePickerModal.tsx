import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
// The main module of this package would also load all its other views, with the whole of lodash and moment.
import Calendar from 'react-native-calendars/src/calendar';
import { mdyToIsoDay } from '@/lib/dates';
import { digitsOnly } from '@/lib/text';
import { ModalBox } from './overlay/ModalBox';
import { Text } from './Text';
import { TextField } from './TextField/TextField';
import { Touchable } from './Touchable';
import { colors, fonts } from './theme';
import { useDoubleTapGuard } from './useDoubleTapGuard';

export interface DatePickerModalProps {
  /** The initial date, such as "3/5/2024" for March 5. Changes have no effect while the picker is open. */
  value?: string | null;
  onClose: () => void;
  /** Called after `onClose`, with a date such as "2024-03-05". */
  onPickDate: (date: string) => void;
  /** Called by the button "NO DUE DATE". If omitted, there is no such button. */
  onNoDueDate?: () => void;
  /** Today's date, such as "2024-03-05", if days that have passed must not be picked. */
  minDate?: string;
}

/** If the user switches to the calendar, later pickers open with the calendar, too, until the app ends. */
let opensWithCalendar = false;

export function DatePickerModal({ value, onClose, onPickDate, onNoDueDate, minDate }: DatePickerModalProps) {
  const [isCalendar, setCalendar] = useState(opensWithCalendar);
  const [initial] = useState(() => value?.replace(/\b\d\b/g, '0$&'));

  const pick = (date: string) => {
    onClose();
    onPickDate(date);
  };
  const switchEntry = () => {
    opensWithCalendar = !isCalendar;
    setCalendar(opensWithCalendar);
  };

  return (
    <ModalBox title="Pick a date" onClose={onClose} closesOnBackdrop style={styles.box}>
      <View style={styles.entry}>
        {isCalendar ? (
          <MonthCalendar initial={mdyToIsoDay(initial)} minDate={minDate} onPick={pick} />
        ) : (
          <TypedDate initial={initial} minDate={minDate} onPick={pick} />
        )}
      </View>
      <Touchable accessibilityLabel="select-due-date-no-due-date" onPress={switchEntry} style={styles.switch}>
        <Text kind="bodySemiboldText">
          {isCalendar ? 'SWITCH TO KEYBOARD ENTRY' : 'SWITCH TO CALENDAR ENTRY'}
        </Text>
      </Touchable>
      {onNoDueDate && (
        <Touchable
          accessibilityLabel="select-due-date-no-due-date"
          onPress={() => {
            onClose();
            onNoDueDate();
          }}
          style={styles.noDate}
        >
          <Text kind="bodySemiboldText" color={colors.surface}>
            NO DUE DATE
          </Text>
        </Touchable>
      )}
    </ModalBox>
  );
}

interface EntryProps {
  initial?: string;
  minDate?: string;
  onPick: (date: string) => void;
}

const MonthCalendar = ({ initial, minDate, onPick }: EntryProps) => (
  <View {...useDoubleTapGuard()}>
    <Calendar
      minDate={minDate}
      initialDate={initial}
      markedDates={initial ? { [initial]: { selected: true } } : undefined}
      onDayPress={day => onPick(day.dateString)}
      theme={{
        arrowColor: colors.ink,
        dayTextColor: colors.ink,
        monthTextColor: colors.ink,
        textSectionTitleColor: colors.secondaryText,
        todayTextColor: colors.link,
        selectedDayBackgroundColor: colors.ink,
        selectedDayTextColor: colors.surface,
        textDayFontFamily: fonts.regular,
        textMonthFontFamily: fonts.semibold,
        textDayHeaderFontFamily: fonts.medium,
        textDayFontSize: 15,
        textMonthFontSize: 15,
        textDayHeaderFontSize: 12,
        weekVerticalMargin: 3,
      }}
    />
  </View>
);

const howToType = 'Please enter the date like this: 03/07/2026.';

function TypedDate({ initial, minDate, onPick }: EntryProps) {
  const [error, setError] = useState<string>();
  // True if the user has just typed a ninth digit. The mask then drops the last digit, and a wrong date can
  // remain: typing a 1 in front of 03/07/2026 gives 10/30/7202.
  const isOverfull = useRef(false);
  const read = (text: string) => {
    if (error === howToType) setError(undefined);
    if (text.length < 10 || isOverfull.current) return;
    const date = mdyToIsoDay(text);
    if (!date) setError('Invalid date');
    else if (minDate && date < minDate) setError('This day has passed.');
    else onPick(date);
  };
  /**
   * Explains the format if typing pauses after 6 or 7 of the 8 digits. For example, a user who types 1/5/2026
   * without zeros gets "15/20/26".
   */
  const help = (text: string) => {
    const { length } = digitsOnly(text);
    if (length === 6 || length === 7) setError(howToType);
  };
  return (
    <View style={styles.typed}>
      <TextField
        label="ENTER DATE"
        mask="99/99/9999"
        description="MM DD YYYY"
        defaultValue={initial}
        onChange={({ nativeEvent }) => {
          isOverfull.current = nativeEvent.text.replace(/\D/g, '').length > 8;
        }}
        onChangeText={read}
        onSettle={help}
        error={error}
        keyboardType="numeric"
        submitBehavior="submit"
        accessibilityLabel="purchase-details-edit-purchase-date-input"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 300 },
  entry: { minHeight: 308 },
  typed: { paddingHorizontal: 30, paddingTop: 100 },
  switch: {
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: colors.fill,
    backgroundColor: colors.ground,
  },
  noDate: { height: 52, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ink },
});
