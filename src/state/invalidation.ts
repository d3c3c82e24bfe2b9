/**
 * What happens when a mutation gets no answer. Example: the user renames an item, and the connection breaks.
 * Nobody knows whether the backend has saved the new name. So all loaded data counts as invalidated until it
 * has been loaded again. The data of the home is reloaded as soon as no save is running. Other data is
 * reloaded when a screen shows it (`useAutoRefetch`).
 */
import { ifStillSignedIn, RequestFailure, sessionNumber } from '@/backend';
import { dispatch, getState, type StorePart } from '@/store';
import type { AnswerOf, RequestKey } from './index';
import { refetchSlot } from './requests';
import { hasPendingSaves } from './saves';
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

/**
 * Several changes can fail in a row, such as those of a batch. So the reload waits until no save is running,
 * but not for longer than this, because an upload can take very long.
 */
const LONGEST_WAIT_MS = 30_000;
const CHECK_INTERVAL_MS = 500;
let reloadTimer: ReturnType<typeof setInterval> | undefined;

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
      const latestStart = Date.now() + LONGEST_WAIT_MS;
      clearInterval(reloadTimer);
      reloadTimer = setInterval(() => {
        if (hasPendingSaves() && Date.now() < latestStart) return;
        clearInterval(reloadTimer);
        if (session === sessionNumber()) dispatch(['reload-household']);
      }, CHECK_INTERVAL_MS);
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
