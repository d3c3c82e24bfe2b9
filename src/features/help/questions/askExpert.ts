import { type Item, runMutation, runQuery } from '@/backend';
import { asId, type Id, type Uuid } from '@/lib/ids';
import { createOnce, lookupOptions } from '@/state/createOnce';
import type { Visit } from '@/state/visit';
import { dispatch } from '@/store';

export interface NewQuestion {
  text: string;
  userName: string;
}

export const errorsOfQuestion = ({ text, userName }: NewQuestion): Partial<NewQuestion> => ({
  text: text ? undefined : 'Please enter your question',
  userName: userName ? undefined : 'Name is required',
});

/**
 * Sends a question to an expert. If the connection broke and the user submits the question again, it is not
 * sent twice, unless the user has reworded it. Finally, this reloads the list of questions, which also
 * contains the user's own questions.
 */
export async function askExpert(item: Item, { text, userName }: NewQuestion, visit: Visit): Promise<void> {
  const modelUuid = item.model?.uuid;
  const identified = (question: { questionID?: number | null } | null) => ({
    id: asId(String(question?.questionID)),
  });
  await createOnce<{ id: Id }, { item: Uuid; text: string }>({
    subject: 'question',
    visit,
    values: { item: item.uuid, text: text.trim() },
    findEqual: async sentValues => {
      if (!modelUuid) return [];
      const { searchForQuestionAnswers } = await runQuery(
        'query/questions-and-answers',
        { modelUuid },
        lookupOptions,
      );
      return (searchForQuestionAnswers?.results ?? [])
        .filter(
          ({ askedByCurrentUser, question }) => askedByCurrentUser && question?.trim() === sentValues.text,
        )
        .map(identified);
    },
    create: async () => {
      const variables = { assetId: item.uuid, modelUuid, text, userName };
      return identified((await runMutation('mutation/ask-new-question', variables)).askNewQuestion);
    },
  });
  dispatch(['get-questions', modelUuid]);
}
