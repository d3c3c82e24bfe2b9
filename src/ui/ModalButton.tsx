import { StyleSheet } from 'react-native';
import { BusyText } from './BusyText';
import { Touchable } from './Touchable';
import { colors, textStyles } from './theme';

interface ModalButtonProps {
  content: string;
  /** `danger` makes the button red, for actions that cannot be undone. */
  kind?: 'usual' | 'danger';
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner beside the text. */
  isBusy?: boolean;
  accessibilityLabel?: string;
}
/** A button at the lower edge of a dialog. Buttons in the same row or column share the space equally. */
export const ModalButton = ({ content, kind, isBusy, ...props }: ModalButtonProps) => (
  <Touchable {...props} aria-busy={isBusy} style={[styles.button, kind === 'danger' && styles.danger]}>
    <BusyText style={textStyle} isBusy={isBusy}>
      {content}
    </BusyText>
  </Touchable>
);

const textStyle = { ...textStyles.probaSemiboldText, color: colors.surface, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  button: {
    flex: 1,
    minHeight: 52,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ink,
  },
  danger: { backgroundColor: colors.error },
});
