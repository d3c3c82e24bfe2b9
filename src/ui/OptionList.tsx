/*
 * Draws a scrolling list with one tappable row per option and a check mark where the label matches
 * `value`. It holds no selection of its own: a tap passes the whole option to `onSelect`, and the
 * mark moves only when the parent passes a new `value`.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Picture } from './Picture';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, isSmallScreen } from './theme';

export interface OptionListProps<T> {
  data: readonly T[];
  /** The text that was typed or chosen. The option with this label has a check mark. Case does not matter. */
  value?: string | null;
  onSelect: (option: T) => void;
}

/**
 * Taps persist, so that with the keyboard open the first tap chooses a row instead of only closing
 * the keyboard.
 */
export const OptionList = <T extends { label: string }>({ data, value, onSelect }: OptionListProps<T>) => (
  <ScrollView keyboardShouldPersistTaps="always" style={styles.list}>
    {data.map((option, index) => {
      // An empty or missing value marks nothing. Labels that differ only in case, such as "Other"
      // and "other", are marked together.
      const isChosen = !!value && option.label.toLowerCase() === value.toLowerCase();
      return (
        <Touchable
          key={index}
          role="radio"
          aria-checked={isChosen}
          onPress={() => onSelect(option)}
          style={styles.row}
        >
          <Text size={isSmallScreen ? 12 : 16}>{option.label}</Text>
          {isChosen && <Picture name="done" />}
        </Touchable>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, backgroundColor: colors.fill },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingVertical: isSmallScreen ? 6 : 10,
    paddingHorizontal: 15,
  },
});
