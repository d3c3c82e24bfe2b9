import { StyleSheet, View } from 'react-native';
import { hasAction, type ModalContent, type ModalMessage, messageText } from '@/state/messages';
import { PrimaryButton } from './Buttons';
import { ModalBox } from './overlay/ModalBox';
import { Text } from './Text';

interface GlobalModalProps {
  content: ModalContent | null | undefined;
  onClose: () => void;
}

/** Shows a message from any part of the app, with an OK button or with an action and a Cancel button. */
export function GlobalModal({ content, onClose }: GlobalModalProps) {
  if (!content || (Array.isArray(content) && content.length === 0)) return null;
  const { message, action } = hasAction(content) ? content : { message: content, action: undefined };
  return (
    // The key makes each message a new dialog, so that a double tap on OK closes only one.
    <ModalBox key={messageText(message)} title={messageText(message)} onClose={onClose} style={styles.box}>
      <Text kind="probaMediumText" size={17} align="center" style={styles.message}>
        {textOf(message)}
      </Text>
      <View style={styles.buttons}>
        {action && (
          <PrimaryButton
            content={action.title}
            accessibilityLabel="global-modal-button-cancel"
            style={styles.button}
            onPress={() => {
              // Close this dialog before the action runs. The action may show a new message, and `onClose`
              // would close that one, too.
              onClose();
              action.handler();
            }}
          />
        )}
        <PrimaryButton
          content={action ? 'Cancel' : 'OK'}
          accessibilityLabel="global-modal-button-cancel"
          style={styles.button}
          onPress={onClose}
        />
      </View>
    </ModalBox>
  );
}

const textOf = (message: ModalMessage) =>
  typeof message === 'string'
    ? messageText(message)
    : message.map((piece, index) =>
        typeof piece === 'string' ? (
          piece
        ) : (
          <Text key={index} kind="probaBoldText" size={17}>
            {piece.bold}
          </Text>
        ),
      );

const styles = StyleSheet.create({
  box: { width: 300 },
  message: { paddingHorizontal: 12, paddingTop: 24, paddingBottom: 12 },
  buttons: { flexDirection: 'row', gap: 10, padding: 12 },
  button: { flex: 1 },
});
