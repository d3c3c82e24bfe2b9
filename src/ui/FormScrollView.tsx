import { createContext, type Ref, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
import { formWidthStyle } from './theme';

export type FormScrollViewRef = KeyboardAwareScrollViewRef;

/** A function that stops a form from scrolling, for example while the user scrolls a list inside the form. */
export const LockFormScrollContext = createContext<(isLocked: boolean) => void>(() => {});

interface FormScrollViewProps extends KeyboardAwareScrollViewProps {
  /** Makes the form as wide as the screen on tablets. By default, it is a narrow column in the middle. */
  isFullWidth?: boolean;
  ref?: Ref<FormScrollViewRef>;
}

/**
 * A scrolling page for a form. The focused field stays above the keyboard, and buttons work while the
 * keyboard is open.
 */
export function FormScrollView({ isFullWidth, contentContainerStyle, ...props }: FormScrollViewProps) {
  const [isLocked, setLocked] = useState(false);
  return (
    <LockFormScrollContext value={setLocked}>
      <KeyboardAwareScrollView
        bottomOffset={20}
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={[!isFullWidth && formWidthStyle, contentContainerStyle]}
        {...props}
        scrollEnabled={!isLocked && props.scrollEnabled !== false}
      />
    </LockFormScrollContext>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
