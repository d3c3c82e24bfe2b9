import { createContext, type Ref, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
import { formWidthStyle } from './theme';

export type FormScrollViewRef = KeyboardAwareScrollViewRef;

/** Lets a list inside the form hold the form still while the list itself is scrolled. */
export const LockFormScrollContext = createContext<(isLocked: boolean) => void>(() => {});

interface FormScrollViewProps extends KeyboardAwareScrollViewProps {
  /** Also on tablets, where a form otherwise stands narrow in the middle. */
  isFullWidth?: boolean;
  ref?: Ref<FormScrollViewRef>;
}

/** A page with fields: the one being typed in stays above the keyboard, and buttons work while it is open. */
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
