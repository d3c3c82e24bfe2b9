/**
 * A change that got no answer may have been made all the same. So nothing that was loaded before is certain: each
 * answer counts as doubtful until its question was answered once more. What the home needs is asked for by itself,
 * the rest when a screen shows it (`useFreshAnswer`). Whoever saves a whole record asks for it with `certain`.
 */
import { sessionNumber } from '@/backend';
import { dispatch, getState, type StorePart } from '@/store';
import { answerIn } from './generic';
import type { AnswerOf, RequestKey } from './index';
import { askAfresh } from './requests';

declare module '@/store' {
  interface Events {
    'change-unanswered': [];
  }
  interface Effects {
    'reload-household-soon': true;
  }
}

/** Several changes can fail in a row, such as those of a batch: they make one round of loads. */
const ROUND_MS = 500;
let round: ReturnType<typeof setTimeout> | undefined;

export const doubtPart = {
  events: {
    'change-unanswered': ({ db, now }) => {
      db.session.unansweredSince = now;
      for (const slot of Object.values(db.data.queries))
        if (slot?.data || slot?.loading) slot.isInDoubt = true;
      return { 'reload-household-soon': true };
    },
  },
  effects: {
    'reload-household-soon': () => {
      const session = sessionNumber();
      clearTimeout(round);
      round = setTimeout(() => {
        if (session === sessionNumber()) dispatch(['reload-household']);
      }, ROUND_MS);
    },
  },
} satisfies StorePart;

/**
 * The answer that a screen shows. For a save that sends a whole record: what it lays its changes over must be the record
 * as it is now, so one in doubt is asked for first. Undefined when there is none.
 */
export async function certain<const K extends RequestKey>(key: K): Promise<AnswerOf<K> | undefined> {
  const slot = () => answerIn(getState(), key);
  if (slot()?.isInDoubt) await askAfresh(key);
  return slot()?.data;
}
