/*
 * Holds the behaviour that the typing steps share: a text field, a search for suggestions after a
 * pause in typing, and a button that hands over the answer. The typed text is the single source of
 * the answer, as choosing a suggestion only fills the field, and the button must still be tapped.
 * Before onNext is called, goOn rejects a blank text, stops the search and lets spelled adopt the
 * catalogue's spelling.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  colors,
  formWidthStyle,
  IndeterminateProgressBar,
  isSmallScreen,
  labelProps,
  OptionList,
  PlainTextInput,
  PrimaryButton,
  ProgressBar,
  SectionCard,
  Text,
  useDelayedAutoFocus,
  useSearchAsYouType,
  windowWidth,
} from '@/ui';

interface TextQuestionStepProps {
  question: string;
  /** Shown if the user taps the button without an answer. */
  missingMessage: string;
  /**
   * Accessibility labels for the field, the message about a missing answer and the button. A step
   * may leave out the one for the message.
   */
  labels: { input: string; missing?: string; next: string };
  nextText: string;
  onNext: (answer: string) => void;
  /** Returns names from the catalogue that resemble the text. */
  search?: (text: string) => Promise<readonly string[]>;
  /**
   * Fills the field at first render only; a later change of this prop does not alter the text.
   */
  initial?: string;
  /** Another way to continue, such as a button. Shown while the search has no matches. */
  alternative?: ReactNode;
}

/** One question in the steps for adding an item. The user types the answer or chooses a suggested one. */
export function TextQuestionStep({
  question,
  missingMessage,
  labels,
  nextText,
  onNext,
  search = async () => [],
  initial = '',
  alternative,
}: TextQuestionStepProps) {
  // Kept exactly as typed, blanks included. It is trimmed only when it is compared or handed over.
  const [text, setText] = useState(initial);
  const input = useDelayedAutoFocus(text);
  const [isMissing, setMissing] = useState(false);
  const { results: matches, isSearching, searchAfterPause, stop, clear } = useSearchAsYouType(search);
  const { bottom } = useSafeAreaInsets();
  // Suggestions are held back while a search runs or the field is empty, so the user does not
  // choose from a list that belongs to other text.
  const hasMatches = !isSearching && text !== '' && !!matches?.length;

  // Runs both for the button and for the keyboard's submit key, so the checks below cover both.
  const goOn = () => {
    // A text of blanks alone counts as missing. A proper answer also removes a message left from
    // an earlier attempt.
    setMissing(!text.trim());
    if (!text.trim()) return;
    // Without this, a search still waiting for the pause in typing would start after the user has
    // left the step.
    stop();
    // With the names WM3200 and WM3200W, 'wm3200' is sent as 'WM3200', while ' WM32 ' equals
    // neither and is sent as 'WM32'. An exact match is tried first, so that a chosen name survives
    // if another differs from it only in case.
    onNext(spelled(text, matches));
  };

  return (
    <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.page}>
      <View style={styles.step}>
        <SectionCard label={question}>
          <PlainTextInput
            ref={input}
            value={text}
            onChangeText={typed => {
              // Emptying the field drops the results and returns early, so a message about a
              // missing answer stays until something is typed.
              setText(typed);
              if (!typed) return clear();
              setMissing(false);
              searchAfterPause(typed);
            }}
            onSubmitEditing={goOn}
            submitBehavior="submit"
            returnKeyType="next"
            accessibilityLabel={labels.input}
            spokenLabel={question}
            autoCapitalize="none"
            autoCorrect={false}
            style={styles.input}
          />
          {isSearching ? (
            <IndeterminateProgressBar />
          ) : (
            <ProgressBar fillWidth={windowWidth} error={isMissing} />
          )}
          {isMissing ? (
            <Text
              size={hintSize}
              color={colors.error}
              style={styles.hint}
              {...labelProps(labels.missing)}
              accessibilityLiveRegion="polite"
            >
              {missingMessage}
            </Text>
          ) : (
            hasMatches && (
              <Text size={hintSize} color="#999999" style={styles.hint}>
                See a match? Select it:
              </Text>
            )
          )}
        </SectionCard>
        {!matches?.length && alternative}
        {hasMatches && (
          <OptionList
            data={matches.map(label => ({ label }))}
            value={text.trim()}
            onSelect={({ label }) => {
              // Stopping keeps a pending search from replacing the list after the choice. Setting
              // the text from here does not trigger onChangeText, so no new search starts either.
              stop();
              setText(label);
            }}
          />
        )}
        <View style={styles.space} />
        <PrimaryButton
          content={nextText}
          accessibilityLabel={labels.next}
          disabled={isSearching}
          onPress={goOn}
          style={[styles.button, { marginBottom: Math.max(15, bottom) }]}
        />
      </View>
    </KeyboardAvoidingView>
  );
}

/**
 * Ignores blanks at both ends as well as case, so 'wm3200 ' and 'WM3200' are the same.
 */
const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Returns the catalogue's spelling if the text differs from it only in upper and lower case. */
const spelled = (text: string, names: readonly string[] = []) =>
  names.find(name => name === text) ?? names.findLast(name => isSame(name, text)) ?? text.trim();

/**
 * Small screens get smaller text here and in the field, fixed once when the module loads.
 */
const hintSize = isSmallScreen ? 10 : 14;
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  step: { ...formWidthStyle, flex: 1 },
  input: {
    fontSize: isSmallScreen ? 12 : 16,
    paddingVertical: 12,
  },
  hint: { paddingTop: 10 },
  space: { flexGrow: 1, minHeight: 15 },
  button: { marginHorizontal: 15 },
});
