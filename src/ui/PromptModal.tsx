import { StyleSheet, View } from 'react-native';
import { ModalButton } from './ModalButton';
import { ModalBox } from './overlay/ModalBox';
import { Text } from './Text';
import { colors } from './theme';

export interface PromptModalProps {
  title: string;
  subtitle?: string;
  submitText: string;
  /** `danger` makes the button red, for actions that cannot be undone. */
  submitKind?: 'usual' | 'danger';
  onSubmit?: () => void;
  /** Called by the cancel button and by Android's Back. */
  onClose?: () => void;
  closeText?: string;
  showClose?: boolean;
  isOpen?: boolean;
  /** Set while the chosen action is running: disables both buttons, and the dialog cannot be closed. */
  disableButtons?: boolean;
  /** Set while the chosen action is running but can still be cancelled: disables only the submit button. */
  isBusy?: boolean;
  /** A tap beside the dialog also calls `onClose`. */
  closesOnBackdrop?: boolean;
  /** One accessibility label for both buttons, in place of their default labels. */
  buttonsLabel?: string;
}

/** A dialog with a question, a submit button and, with `showClose`, a cancel button. */
export function PromptModal({
  isOpen,
  closesOnBackdrop,
  buttonsLabel,
  closeText = 'CANCEL',
  ...props
}: PromptModalProps) {
  const { title, subtitle, submitText, submitKind, onSubmit, onClose, showClose } = props;
  const { disableButtons, isBusy } = props;
  return (
    <ModalBox
      title={title}
      isOpen={isOpen}
      closesOnBackdrop={closesOnBackdrop}
      onClose={disableButtons ? undefined : onClose}
      style={styles.box}
    >
      <View style={styles.content}>
        <Text kind="probaMediumText" size={17} align="center">
          {title}
        </Text>
        {subtitle ? (
          <Text kind="bodyRegularText" color={colors.secondaryText} align="center" style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      <View style={styles.buttons}>
        {showClose && (
          <ModalButton
            content={closeText}
            onPress={onClose}
            disabled={disableButtons}
            accessibilityLabel={buttonsLabel ?? 'prompt-modal-button-cancel'}
          />
        )}
        <ModalButton
          content={submitText}
          kind={submitKind}
          onPress={onSubmit}
          disabled={disableButtons || isBusy}
          isBusy={isBusy}
          accessibilityLabel={buttonsLabel ?? 'prompt-modal-button-submit'}
        />
      </View>
    </ModalBox>
  );
}

/** The most common `PromptModal`: with a cancel button. */
export const ClosablePromptModal = (props: PromptModalProps) => <PromptModal showClose {...props} />;

const styles = StyleSheet.create({
  box: { width: 300, minHeight: 183 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 15 },
  subtitle: { marginTop: 15 },
  // The white background shows through the gap, as a line between the two buttons.
  buttons: { flexDirection: 'row', gap: 1 },
});
