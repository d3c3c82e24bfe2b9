import type { QuestionAnswer } from '@/backend';
import { parseUtcDate } from '@/lib/dates';
import { isFoundIn } from '@/lib/text';

export const questionOrders = ['MOST HELPFUL', 'MOST RECENT'] as const;
export type QuestionOrder = (typeof questionOrders)[number];

type Listed = Pick<QuestionAnswer, 'question' | 'answer' | 'questionAskedDate'>;

/** Questions without a date come last. */
const askedAt = ({ questionAskedDate }: Listed) => parseUtcDate(questionAskedDate)?.getTime() ?? 0;

/** Filters and sorts the questions. The backend already lists the most helpful ones first. */
export function shownQuestions<Q extends Listed>(
  all: readonly Q[],
  order: QuestionOrder,
  search: string,
): Q[] {
  const found = all.filter(({ question, answer }) => isFoundIn(search, question, answer));
  return order === 'MOST RECENT' ? found.sort((one, other) => askedAt(other) - askedAt(one)) : found;
}
