import { type Item, runMutation, runQuery } from '@/backend';
import { asId } from '@/lib/ids';
import { createOnce, doubtAbout } from '@/state/createOnce';
import { dispatch } from '@/store';

export interface NewQuestion {
  text: string;
  userName: string;
}

export const errorsOfQuestion = ({ text, userName }: NewQuestion): Partial<NewQuestion> => ({
  text: text ? undefined : 'Please enter your question',
  userName: userName ? undefined : 'Name is required',
});

/** Sends the question, and has the list loaded again: it also holds the user's own that still wait. */
export async function askExpert(item: Item, { text, userName }: NewQuestion): Promise<void> {
  const modelUuid = item.model?.uuid;
  const identified = (question: { questionID?: number | null } | null) => ({
    id: asId(String(question?.questionID)),
  });
  await createOnce({
    doubt: doubtAbout('question', item.uuid, text),
    findEqual: async () => {
      if (!modelUuid) return [];
      const { searchForQuestionAnswers } = await runQuery('query/questions-and-answers', { modelUuid });
      return (searchForQuestionAnswers?.results ?? [])
        .filter(({ askedByCurrentUser, question }) => askedByCurrentUser && question?.trim() === text.trim())
        .map(identified);
    },
    create: async () => {
      const variables = { assetId: item.uuid, modelUuid, text, userName };
      return identified((await runMutation('mutation/ask-new-question', variables)).askNewQuestion);
    },
  });
  dispatch(['get-questions', modelUuid]);
}
