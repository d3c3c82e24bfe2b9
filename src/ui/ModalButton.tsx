import { StyleSheet } from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors } from './theme';

interface ModalButtonProps {
  content: string;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
}
/** Fills its share of a modal's lower edge, or of a column of such buttons. */
export const ModalButton = ({ content, ...props }: ModalButtonProps) => (
  <Touchable {...props} style={styles.button}>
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
});
