import { type ComponentType, type ReactNode, use, useEffect, useState } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { LockFormScrollContext } from './FormScrollView';
import { Text } from './Text';
import { FocusHighlightTextField, TextField, type TextFieldProps } from './TextField/TextField';
import { Touchable } from './Touchable';
import { colors, isSmallScreen } from './theme';
import { SuggestionFieldProvider, useOtherFieldFocus } from './useOtherFieldFocus';
import { useSearchAsYouType } from './useSearchAsYouType';

export interface AutocompleteFieldProps<M> extends Omit<TextFieldProps, 'onSettle' | 'onSubmitEditing'> {
  /**
   * Called once typing has paused for a second. If it fails, the field shows neither matches nor an error
   * message.
   */
  search: (text: string) => Promise<readonly M[]>;
  keyOf: (match: M) => string;
  nameOf: (match: M) => string | null | undefined;
  onSelect: (match: M) => void;
  onSubmitEditing?: () => void;
  /** Hides the list of matches, so that the field looks like a plain text field. `search` is still called. */
  disableCompletion?: boolean;
  /** The kind of text field, such as `FocusHighlightTextField`. By default, it is a `TextField`. */
  input?: ComponentType<TextFieldProps>;
}

/** A text field that suggests matches, in a list that covers the content below the field. */
export function AutocompleteField<M>({
  search,
  keyOf,
  nameOf,
  onSelect,
  value,
  onChangeText,
  onSubmitEditing,
  disableCompletion,
  input: Input = TextField,
  ...field
}: AutocompleteFieldProps<M>) {
  const [text, setText] = useState(value);
  const [lastValue, setLastValue] = useState(value);
  if (value !== lastValue) {
    setLastValue(value);
    setText(value);
  }

  const {
    results: matches,
    isSearching,
    searchAfterPause,
    clear,
  } = useSearchAsYouType(typed => search(typed).catch(() => null));
  const fieldId = useOtherFieldFocus(clear);
  const isOpen = !disableCompletion && (isSearching || !!matches?.length);
  const isOnPanel = Input === FocusHighlightTextField;
  return (
    <View style={isOpen && styles.open}>
      <SuggestionFieldProvider value={fieldId}>
        <Input
          {...field}
          value={text}
          onChangeText={typed => {
            setText(typed);
            searchAfterPause(typed);
            onChangeText?.(typed);
          }}
          onSubmitEditing={() => {
            clear();
            onSubmitEditing?.();
          }}
        />
      </SuggestionFieldProvider>
      {isOpen &&
        (isSearching ? (
          <View
            style={[styles.panel, styles.loading, isOnPanel && [styles.belowPanel, styles.levelWithField]]}
          >
            <Text size={textSize}>Loading...</Text>
          </View>
        ) : (
          <AutocompleteDropdown onClose={clear} isOnPanel={isOnPanel}>
            {matches?.map(match => (
              <MatchRow
                key={keyOf(match)}
                text={nameOf(match)}
                onPress={() => {
                  clear();
                  setText(nameOf(match) ?? '');
                  onSelect(match);
                }}
              />
            ))}
          </AutocompleteDropdown>
        ))}
    </View>
  );
}

interface AutocompleteDropdownProps {
  children: ReactNode;
  onClose: () => void;
  /** Set if the field is a `FocusHighlightTextField`: aligns the list with that field. */
  isOnPanel?: boolean;
}
interface MatchRowProps {
  text: string | null | undefined;
  accessibilityLabel?: string;
  onPress: () => void;
}
export const MatchRow = ({ text, ...props }: MatchRowProps) => (
  <Touchable {...props} style={styles.row}>
    <Text size={textSize}>{text}</Text>
  </Touchable>
);

/**
 * A list of choices that covers the content below a field. Android would scroll the form together with this
 * list, so the form cannot scroll while a finger is on the list.
 */
export function AutocompleteDropdown({ children, onClose, isOnPanel }: AutocompleteDropdownProps) {
  const lockForm = use(LockFormScrollContext);
  useEffect(() => () => lockForm(false), [lockForm]);
  return (
    <ScrollView
      keyboardShouldPersistTaps="always"
      nestedScrollEnabled
      onTouchStart={() => Platform.OS === 'android' && lockForm(true)}
      onTouchEnd={() => lockForm(false)}
      onScrollEndDrag={() => lockForm(false)}
      style={[styles.panel, isOnPanel && styles.belowPanel, styles.list, scrollsAlone]}
      contentContainerStyle={isOnPanel ? styles.panelRows : styles.rows}
    >
      {children}
      <Touchable style={styles.row} onPress={onClose}>
        <Text size={textSize} align="center" style={styles.close}>
          Close
        </Text>
      </Touchable>
    </ScrollView>
  );
}

const textSize = isSmallScreen ? 11 : 15;
/** In browsers, the mouse wheel would otherwise scroll the form once the list has reached its end. */
const scrollsAlone = { overscrollBehavior: 'contain' } as ViewStyle;

const styles = StyleSheet.create({
  open: { zIndex: 2 },
  panel: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    maxHeight: 200,
    borderRadius: 3,
    backgroundColor: colors.fill,
    boxShadow: '0 3px 6px rgba(0, 0, 0, 0.2)',
  },
  // The next three styles are for a list below a `FocusHighlightTextField`. They put it close to the field's
  // underline, and align its texts with the field's text.
  belowPanel: { marginTop: -13 },
  levelWithField: { paddingHorizontal: 15 },
  panelRows: { paddingHorizontal: 14 },
  loading: { padding: 10 },
  list: { borderWidth: 1, borderColor: colors.ground },
  rows: { paddingHorizontal: 10 },
  row: { paddingVertical: 10 },
  close: { textDecorationLine: 'underline' },
});
