/**
 * Questions about a model, with the experts' answers. The state keeps one list for each model and,
 * separately, each question that the user has opened.
 */
import type { AnswerTo, Enum, QuestionAnswer } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { dispatch, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.screens.asset.help-center');

declare module '@/store' {
  interface Events {
    /** Does nothing without a model. */
    'get-questions': [model: Uuid | undefined];
    'get-question': [questionId: string];
    'get-question-success': [answer: AnswerTo<'query/question'>];
    'vote-for-question': [questionID: number, type: Enum<'VoteForQuestionType'>];
  }
  interface Subs {
    /** A question from the list for the item's model. */
    'listed-question': (item: Uuid | undefined, questionId: string) => QuestionAnswer | undefined;
  }
}

export const questionsKey = (model: Uuid | undefined) => ['questions-and-answers', model ?? ''] as const;

export const questionEvents = {
  'get-questions': (_, modelUuid) => {
    if (!modelUuid) return;
    const key = questionsKey(modelUuid);
    return { dispatch: request('query/questions-and-answers', { key, variables: { modelUuid } }) };
  },
  'get-question': (_, questionId) => ({
    dispatch: request('query/question', {
      key: ['question', questionId],
      variables: { questionId },
      success: answer => dispatch(['get-question-success', answer]),
    }),
  }),
  'get-question-success': (_, { getQuestionAnswer: question }) => {
    // The backend marks an answer as read when the question is loaded. So reload the home's summary, which
    // lists the items with unread answers.
    if (question?.askedByCurrentUser && question.answer)
      return { dispatch: ['property-fetch-asset-summary-status'] };
  },
  'vote-for-question': (_, questionID, type) => ({
    dispatch: request('mutation/answer-vote-up', {
      key: 'answer-vote',
      variables: { questionID, type },
      success: result => log.info('vote-key', type, result, questionID),
    }),
  }),
} satisfies StorePart['events'];

export const questionSubs = {
  'listed-question': (state, item, questionId) => {
    const model = item && answerIn(state, ['asset', item])?.data?.asset?.model?.uuid;
    const listed = answerIn(state, questionsKey(model))?.data?.searchForQuestionAnswers?.results;
    return listed?.find(({ questionID }) => String(questionID) === questionId);
  },
} satisfies StorePart['subs'];
