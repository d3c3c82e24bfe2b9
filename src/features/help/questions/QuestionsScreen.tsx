/*
 * Loads the questions about the item's model and lists them below a search field, a choice of
 * order and, if the item allows it, a button for asking an expert. The search text and the order
 * are local state, and `shownQuestions` applies them to the loaded list at each render, so typing
 * sends no request. Tapping a card logs the click and opens the question's own screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item, QuestionAnswer } from '@/backend';
import { logAnalyticsEvent } from '@/device/analytics';
import { WithItem } from '@/features/items/WithItem';
import { counted } from '@/lib/text';
import { navigateToRoute, useRouteParams } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';
import { colors, Pending, shadowCardStyle, Text, Touchable } from '@/ui';
import { CountAndSortOrder, ItemHeading, SearchResultList } from '../pieces';
import { questionsKey } from './events';
import { AskExpertButton, UpperCaseCaption } from './pieces';
import { SearchBox } from './SearchBox';
import { type QuestionOrder, questionOrders, shownQuestions } from './shownQuestions';

/** Lists all answered questions about the item's model, and the user's own unanswered questions. */
export function QuestionsScreen() {
  const { item: uuid } = useRouteParams('asset-help-center-questions');
  return <WithItem uuid={uuid}>{item => <Questions item={item} />}</WithItem>;
}

function Questions({ item }: { item: Item }) {
  const [search, setSearch] = useState('');
  // The default is the order in which the backend delivers the list, so `shownQuestions` only
  // filters until the user picks the other one.
  const [order, setOrder] = useState<QuestionOrder>('MOST HELPFUL');
  const model = item.model?.uuid;
  const load = () => dispatch(['get-questions', model]);
  // The key must come from `questionsKey`, as 'get-questions' stores its answer under the same
  // key, and the question screen finds its listed question there too.
  const { data, isLoading } = useLoaded(questionsKey(model), load, { refetchOnOpen: true });
  // Without a model, 'get-questions' sends nothing, so waiting for data would never end; the list
  // then counts as known and empty. `isLoading` plays no part here, so a reload doesn't hide a
  // list that has already arrived.
  const isKnown = !model || data !== undefined;
  // The count in the header is taken from this filtered list: if 2 of 30 questions match the
  // search, it counts 2.
  const questions = shownQuestions(data?.searchForQuestionAnswers?.results ?? [], order, search);

  // The header is passed as an element. A component defined inline would be a new type at each
  // render, which would remount the search box and take away its focus after each letter.
  return (
    <SearchResultList
      data={questions}
      keyExtractor={({ questionID }) => String(questionID)}
      renderItem={({ item: question }) => <QuestionCard question={question} item={item} />}
      ListHeaderComponent={
        <>
          <ItemHeading caption="QUESTION & ANSWERS FOR" item={item} />
          {item.canAskQuestion && (
            <View style={styles.ask}>
              <AskExpertButton item={item.uuid} />
            </View>
          )}
          <SearchBox text={search} onChangeText={setSearch} />
          {isKnown ? (
            <CountAndSortOrder
              count={counted(questions.length, 'answered question')}
              orders={questionOrders}
              chosen={order}
              onChoose={setOrder}
            />
          ) : (
            <Pending isLoading={isLoading} what="list" onRetry={load} />
          )}
        </>
      }
    />
  );
}

function QuestionCard({ question, item }: { question: QuestionAnswer; item: Item }) {
  const { questionID, askedByCurrentUser } = question;
  const open = () => {
    logAnalyticsEvent('did_click_existing_question', {
      'question-id': questionID,
      'asked-by-user': askedByCurrentUser,
    });
    // Route parameters carry the ID as a string, and 'listed-question' compares it as one. The
    // comparison with true turns a missing `canAskQuestion` into false.
    navigateToRoute('asset-help-center-question', {
      questionId: String(questionID),
      item: item.uuid,
      canAskQuestion: item.canAskQuestion === true,
    });
  };
  return (
    <Touchable onPress={open} style={[styles.card, askedByCurrentUser && styles.own]}>
      <Text kind="probaLightText" size={16}>
        {question.question}
      </Text>
      <View style={styles.facts}>
        <UpperCaseCaption text={question.displayRating} />
        <UpperCaseCaption text={question.displayQuestionAskedDate} />
      </View>
    </Touchable>
  );
}

/**
 * The border of 1 and the padding of 14 in `own` add up to the 15 of a plain card, so the text
 * lines up in both kinds.
 */
const styles = StyleSheet.create({
  ask: { marginHorizontal: 15, marginBottom: 15 },
  card: { ...shadowCardStyle, marginHorizontal: 15, marginBottom: 10, padding: 15, gap: 15 },
  own: { borderWidth: 1, borderColor: colors.link, padding: 14 },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: 10 },
});
