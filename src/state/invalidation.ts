/**
 * A change that got no answer may have been made all the same. So nothing that was loaded before is certain: each
 * answer counts as doubtful until its question was answered once more. What the home needs is asked for by itself,
 * the rest when a screen shows it (`useAutoRefetch`). Whoever saves a whole record asks for it with `fetchLatestAnswer`.
 */
import { RequestFailure, sessionNumber } from '@/backend';
import { dispatch, getState, type StorePart } from '@/store';
import type { AnswerOf, RequestKey } from './index';
import { refetchSlot } from './requests';
import { answerIn } from './shared';

declare module '@/store' {
  interface Events {
    /** Something was changed, and nobody knows what. */
    'doubt-what-is-loaded': [];
  }
  interface Effects {
    'reload-household-soon': true;
  }
}

/** Several changes can fail in a row, such as those of a batch: they make one round of loads. */
const RELOAD_DELAY_MS = 500;
let reloadTimer: ReturnType<typeof setTimeout> | undefined;

export const invalidationPart = {
  events: {
    'doubt-what-is-loaded': ({ db }) => {
      for (const slot of Object.values(db.data.queries))
        if (slot?.data || slot?.loading) slot.isInvalidated = true;
      return { 'reload-household-soon': true };
    },
  },
  effects: {
    'reload-household-soon': () => {
      const session = sessionNumber();
      clearTimeout(reloadTimer);
      reloadTimer = setTimeout(() => {
        if (session === sessionNumber()) dispatch(['reload-household']);
      }, RELOAD_DELAY_MS);
    },
  },
} satisfies StorePart;

/**
 * What a save lays its changes over: the record as the backend has it now, which somebody else may have corrected. Ask
 * once in each save, when its turn has come. Without an answer the save fails. If only the question is refused, the copy
 * that is held will do, unless an earlier change has left it in doubt.
 */
export async function fetchLatestAnswer<const K extends RequestKey>(
  key: K,
): Promise<AnswerOf<K> | undefined> {
  const slot = () => answerIn(getState(), key);
  const wasInvalidated = slot()?.isInvalidated === true;
  await refetchSlot(key).catch((failure: unknown) => {
    // Whoever saves a record has loaded it.
    if (!(failure instanceof RequestFailure)) throw failure;
    const isRefused = failure.kind === 'refused' && (!wasInvalidated || failure.isNotFound);
    if (!isRefused) throw new RequestFailure('unanswered', failure.message, { cause: failure });
  });
  return slot()?.data;
}
