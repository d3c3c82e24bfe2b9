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
  /** Shown when there is no answer. */
  missingMessage: string;
  labels: { input: string; missing?: string; next: string };
  nextText: string;
  onNext: (answer: string) => void;
  /** Names of the catalogue that resemble the text. */
  search?: (text: string) => Promise<readonly string[]>;
  /** What the field begins with. */
  initial?: string;
  /** Another way on, while nothing is found. */
  alternative?: ReactNode;
}

/** One question of the add flow, answered by typing or by choosing a match. */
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
  const [text, setText] = useState(initial);
  const input = useDelayedAutoFocus(text);
  const [isMissing, setMissing] = useState(false);
  const { results: matches, isSearching, searchAfterPause, stop, clear } = useSearchAsYouType(search);
  const { bottom } = useSafeAreaInsets();
  const hasMatches = !isSearching && text !== '' && !!matches?.length;

  const goOn = () => {
    setMissing(!text.trim());
    if (!text.trim()) return;
    stop();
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

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** As the catalogue writes it, where only letter case differs. */
const spelled = (text: string, names: readonly string[] = []) =>
  names.find(name => name === text) ?? names.findLast(name => isSame(name, text)) ?? text.trim();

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
