import { StyleSheet, View } from 'react-native';
import { ModalButton } from './ModalButton';
import { ModalBox } from './overlay/ModalBox';
import { Text } from './Text';
import { colors } from './theme';

export interface PromptModalProps {
  title: string;
  subtitle?: string;
  submitText: string;
  /** Danger: a red button, for what cannot be undone. */
  submitKind?: 'usual' | 'danger';
  onSubmit?: () => void;
  /** The cancel button and the phone's Back. */
  onClose?: () => void;
  closeText?: string;
  showClose?: boolean;
  isOpen?: boolean;
  /** While the answer is being carried out. */
  disableButtons?: boolean;
  /** The same, where the cancel button can still take it back. */
  isBusy?: boolean;
  /** A tap beside it closes it too. */
  closesOnBackdrop?: boolean;
  /** One label for both buttons, in place of their own. */
  buttonsLabel?: string;
}

/** A question with one or two answers. */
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

/** The usual form: with a cancel button. */
export const ClosablePromptModal = (props: PromptModalProps) => <PromptModal showClose {...props} />;

const styles = StyleSheet.create({
  box: { width: 300, minHeight: 183 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 15 },
  subtitle: { marginTop: 15 },
  // The gap shows the box's white as the line between two buttons.
  buttons: { flexDirection: 'row', gap: 1 },
});
