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
  /** Asked once typing has paused for a second. A failed search shows nothing: whoever asks reports it. */
  search: (text: string) => Promise<readonly M[]>;
  keyOf: (match: M) => string;
  nameOf: (match: M) => string | null | undefined;
  onSelect: (match: M) => void;
  onSubmitEditing?: () => void;
  /** Searches, but shows nothing of it. */
  disableCompletion?: boolean;
  /** The field to type in. */
  input?: ComponentType<TextFieldProps>;
}

/** A text field that suggests matches below it, over whatever stands there. */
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
  /** The field is a `FocusHighlightTextField`. */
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
 * Choices that hang below a field, over whatever stands there. Android would scroll the form along with the
 * list, so the form is held while a finger is on the list.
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
/** In the browser the wheel would go on with the form at the end of the list. */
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
  // Close to the line of its field, with texts level with the field's.
  belowPanel: { marginTop: -13 },
  levelWithField: { paddingHorizontal: 15 },
  panelRows: { paddingHorizontal: 14 },
  loading: { padding: 10 },
  list: { borderWidth: 1, borderColor: colors.ground },
  rows: { paddingHorizontal: 10 },
  row: { paddingVertical: 10 },
  close: { textDecorationLine: 'underline' },
});
