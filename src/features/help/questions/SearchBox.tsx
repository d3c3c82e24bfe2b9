/*
 * Draws the search field in a resting or an active look. The parent owns the text and receives
 * each change; only the focus is kept here, and the two together decide the look.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, Picture, PlainTextInput, Text } from '@/ui';

/**
 * Serves as the placeholder at rest, as the small caption while active, and as the accessibility
 * label in both states.
 */
const label = 'SEARCH QUESTIONS AND ANSWERS';

/** A plain search field that turns into a white panel with a hint while it is in use. */
export function SearchBox({ text, onChangeText }: { text: string; onChangeText: (text: string) => void }) {
  const [isFocused, setFocused] = useState(false);
  // Text keeps the panel active after the field loses focus: with "pump" typed, the caption and
  // the hint stay, while an empty field returns to the plain look.
  const isActive = isFocused || text !== '';
  return (
    <View style={[styles.panel, isActive && styles.activePanel]}>
      <View style={[styles.line, isActive && styles.activeLine]}>
        <PlainTextInput
          accessibilityLabel={label}
          kind={isActive ? 'probaSemiboldText' : 'probaMediumText'}
          value={text}
          placeholder={isFocused ? undefined : label}
          autoCapitalize="none"
          returnKeyType="search"
          underlineColorAndroid="transparent"
          onChangeText={onChangeText}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[styles.input, { fontSize: isActive ? 20 : 13 }]}
        />
        <Picture name="search-magnifying-glass" />
      </View>
      {isActive && (
        <>
          <Text kind="sectionLabelText" size={10} style={styles.label}>
            {label}
          </Text>
          <Text size={12} color={colors.secondaryText} style={styles.hint}>
            {'Keep searches simple, like "leaking" or "pump" '}
          </Text>
        </>
      )}
    </View>
  );
}

/**
 * The panel has a fixed height, and the caption and hint are positioned absolutely, so becoming
 * active doesn't shift the content below.
 */
const styles = StyleSheet.create({
  panel: { height: 100, justifyContent: 'center', paddingHorizontal: 15 },
  activePanel: { backgroundColor: colors.surface },
  line: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.hairline },
  activeLine: { borderColor: colors.link },
  input: { flex: 1, minWidth: 0, height: 44, padding: 0 },
  label: { position: 'absolute', top: 13, left: 15 },
  hint: { position: 'absolute', bottom: 7, left: 15 },
});
