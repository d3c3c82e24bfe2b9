/**
 * A change that got no answer may have been made all the same. So nothing that was loaded before is certain: each
 * answer counts as doubtful until its question was answered once more. What the home needs is asked for by itself,
 * the rest when a screen shows it (`useFreshAnswer`). Whoever saves a whole record waits for it with `certain`.
 */
import { RequestFailure, sessionNumber } from '@/backend';
import { dispatch, getState, type StorePart, store } from '@/store';
import { answerIn } from './generic';
import type { AnswerOf, RequestKey } from './index';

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
    'change-unanswered': ({ db }) => {
      for (const slot of Object.values(db.data.queries)) if (slot) slot.isInDoubt = true;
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

const LONGEST_WAIT_MS = 60_000;

/**
 * The answer that a screen shows, once it is in no doubt. For a save that sends a whole record: what it lays its
 * changes over must be the record as it is now. Undefined when there is none (any more).
 */
export async function certain<const K extends RequestKey>(key: K): Promise<AnswerOf<K> | undefined> {
  const slot = () => answerIn(getState(), key);
  if (slot()?.isInDoubt) {
    await new Promise<void>((resolve, reject) => {
      const end = (finish: () => void) => {
        clearTimeout(timer);
        stop();
        finish();
      };
      const stop = store.subscribe(() => {
        if (!slot()?.isInDoubt) end(resolve);
      });
      const unknown = new RequestFailure('unsent', 'It is not known what the change would overwrite.');
      const timer = setTimeout(() => end(() => reject(unknown)), LONGEST_WAIT_MS);
    });
  }
  return slot()?.data;
}
