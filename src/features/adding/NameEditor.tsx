/*
 * Shows a name that switches between a line of text and a text field. It keeps no state: the
 * parent holds both the text and `isOpen`, and has to pass the new values back after `onChange`
 * and `onToggle`.
 */
import { StyleSheet, View } from 'react-native';
import { colors, IconButton, isSmallScreen, Picture, PlainTextInput, Text, Touchable } from '@/ui';

interface NameEditorProps {
  /**
   * If empty, the placeholder is shown, and without one "Tap to add".
   */
  name: string;
  /** Shown while the item has no name of its own. */
  placeholder?: string;
  /** Whether the item's brand, model or kind is known. If not, the placeholder is grey. */
  isIdentified: boolean;
  isOpen: boolean;
  /**
   * Called with true by a tap on the text, and with false by the Done button or the keyboard's
   * submit key.
   */
  onToggle: (isOpen: boolean) => void;
  /**
   * Called for each change while typing. Closing the field therefore has nothing left to hand
   * over, and there is no way to cancel.
   */
  onChange: (name: string) => void;
}

/** The item's name. A tap turns it into a text field. */
export function NameEditor({ name, placeholder, isIdentified, isOpen, onToggle, onChange }: NameEditorProps) {
  return (
    <View>
      {isOpen ? (
        <View style={[styles.field, styles.open]}>
          <PlainTextInput
            autoFocus
            value={name}
            onChangeText={onChange}
            onSubmitEditing={() => onToggle(false)}
            accessibilityLabel="PRODUCT NAME"
            autoCapitalize="none"
            style={styles.input}
          />
          <IconButton
            icon="done"
            spokenLabel="Done"
            padding={10}
            accessibilityLabel="new-add-success-product-name"
            onPress={() => onToggle(false)}
          />
        </View>
      ) : (
        <Touchable
          accessibilityLabel="new-add-success-product-name"
          onPress={() => onToggle(true)}
          style={styles.field}
        >
          <Text
            size={textSize}
            color={name || isIdentified ? undefined : colors.secondaryText}
            numberOfLines={1}
            style={styles.name}
          >
            {name || placeholder || 'Tap to add'}
          </Text>
          <Picture name="edit" style={styles.icon} />
        </Touchable>
      )}
      {isOpen && (
        <Text size={12} color={colors.secondaryText} style={styles.hint}>
          Give it a name to remember it by (optional).
        </Text>
      )}
    </View>
  );
}

/**
 * Shared by the text and the field, so that the letters keep their size when one replaces the
 * other. The component reads it only while rendering, when this line has already run.
 */
const textSize = isSmallScreen ? 16 : 18;
/**
 * Padding and border at the bottom add up to 2 in both states, 1 + 1 when closed and 0 + 2 when
 * open. The thicker line thus does not move the content.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingBottom: 1,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
  },
  open: { paddingBottom: 0, borderBottomWidth: 2, borderColor: colors.link },
  name: { flex: 1 },
  icon: { margin: 10 },
  input: {
    fontSize: textSize,
    flex: 1,
    paddingVertical: 8,
  },
  hint: { marginTop: 6 },
});
