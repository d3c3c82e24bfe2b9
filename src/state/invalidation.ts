/**
 * What happens when a mutation gets no answer. Example: the user renames an item, and the connection breaks.
 * Nobody knows whether the backend has saved the new name. So all loaded data counts as invalidated until it
 * has been loaded again. The data of the home is reloaded at once. Other data is reloaded when a screen shows
 * it (`useAutoRefetch`).
 */
import { ifStillSignedIn, RequestFailure, sessionNumber } from '@/backend';
import { dispatch, getState, type StorePart } from '@/store';
import type { AnswerOf, RequestKey } from './index';
import { refetchSlot } from './requests';
import { answerIn } from './shared';

declare module '@/store' {
  interface Events {
    /** Marks all loaded data as invalidated, after a change with an unknown result. */
    'doubt-what-is-loaded': [];
  }
  interface Effects {
    'reload-household-soon': true;
  }
}

/** Debounces the reload: several changes can fail in a row, such as those of a batch. */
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
 * Loads a record again just before a save. Another member may have changed the record, and the save must not
 * undo that change. Call this only once the earlier saves in the queue have ended, as they may change the
 * record, too. If no answer comes, this rejects, and the save fails. If the backend refuses the query, this
 * may resolve to the copy that is already loaded.
 */
export async function fetchLatestAnswer<const K extends RequestKey>(
  key: K,
): Promise<AnswerOf<K> | undefined> {
  const slot = () => answerIn(getState(), key);
  const wasInvalidated = slot()?.isInvalidated === true;
  const refetch = refetchSlot(key).catch((failure: unknown) => {
    // If the error is no `RequestFailure`, the app has a bug: it is saving a record that it never loaded.
    if (!(failure instanceof RequestFailure)) throw failure;
    const isRefused = failure.kind === 'refused' && (!wasInvalidated || failure.isNotFound);
    if (!isRefused) throw new RequestFailure('unanswered', failure.message, { cause: failure });
  });
  await ifStillSignedIn(refetch);
  return slot()?.data;
}
