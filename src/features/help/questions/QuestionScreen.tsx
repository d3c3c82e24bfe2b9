import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';
import { Pending, Text } from '@/ui';
import { ButtonPage } from '../pieces';
import { Answer } from './Answer';
import { AskExpertButton, UpperCaseCaption } from './pieces';

/** One question with its answer. Opens from the list of questions or from a notification. */
export function QuestionScreen() {
  const { questionId, item, canAskQuestion } = useRouteParams('asset-help-center-question');
  const listed = useSub('listed-question', item, questionId);
  // A question that is already in the list is loaded only if the user asked it: loading marks its answer as
  // read.
  const load = () => {
    if (!listed || listed.askedByCurrentUser) dispatch(['get-question', questionId]);
  };
  const { data, isLoading } = useLoaded(['question', questionId], load, { refetchOnOpen: true });
  const loaded = data?.getQuestionAnswer;
  // `loaded` may be older than the list, and lack an answer that has arrived since.
  const question = loaded?.answer ? loaded : (listed ?? loaded);
  if (!question) return <Pending isLoading={isLoading} what="question" onRetry={load} />;

  return (
    <ButtonPage isWhite button={canAskQuestion && item && <AskExpertButton item={item} />}>
      <View style={styles.heading}>
        <Text kind="probaLightText" size={16} selectable>
          {question.question}
        </Text>
        <View style={styles.date}>
          <UpperCaseCaption text={question.displayQuestionAskedDate} />
        </View>
      </View>
      {question.answer ? <Answer question={question} /> : null}
    </ButtonPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginHorizontal: 15, marginVertical: 25, gap: 10 },
  date: { alignItems: 'flex-end' },
});
