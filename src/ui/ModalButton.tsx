import { StyleSheet } from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors } from './theme';

interface ModalButtonProps {
  content: string;
  /** Danger: for what cannot be undone. */
  kind?: 'usual' | 'danger';
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
}
/** Fills its share of a modal's lower edge, or of a column of such buttons. */
export const ModalButton = ({ content, kind, ...props }: ModalButtonProps) => (
  <Touchable {...props} style={[styles.button, kind === 'danger' && styles.danger]}>
    <Text kind="probaSemiboldText" color={colors.surface} align="center">
      {content}
    </Text>
  </Touchable>
);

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
