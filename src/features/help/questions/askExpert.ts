import { type Item, runMutation, runQuery } from '@/backend';
import { asId, type Id } from '@/lib/ids';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import { dispatch } from '@/store';

export interface NewQuestion {
  text: string;
  userName: string;
}

export const errorsOfQuestion = ({ text, userName }: NewQuestion): Partial<NewQuestion> => ({
  text: text ? undefined : 'Please enter your question',
  userName: userName ? undefined : 'Name is required',
});

/** Sends the question once, though a reworded one may stand twice, and has the list loaded again: it also holds the user's own that still wait. */
export async function askExpert(item: Item, question: NewQuestion, visit: Visit): Promise<void> {
  const { text, userName } = question;
  const modelUuid = item.model?.uuid;
  const values = { item: item.uuid, ...question };
  const identified = (asked: { questionID?: number | null; question?: string | null } | null) => ({
    id: asId(String(asked?.questionID)),
    text: asked?.question ?? text,
  });
  await createOnce<{ id: Id; text: string }, typeof values>({
    tries: triesOf(visit, 'question', values),
    values,
    findAll: async () => {
      if (!modelUuid) return [];
      const { searchForQuestionAnswers } = await runQuery('query/questions-and-answers', { modelUuid });
      return (searchForQuestionAnswers?.results ?? [])
        .filter(({ askedByCurrentUser }) => askedByCurrentUser)
        .map(identified);
    },
    isLike: (asked, tried) => asked.text.trim() === tried.text.trim(),
    create: async () => {
      const variables = { assetId: item.uuid, modelUuid, text, userName };
      return identified((await runMutation('mutation/ask-new-question', variables)).askNewQuestion);
    },
  });
  dispatch(['get-questions', modelUuid]);
}
