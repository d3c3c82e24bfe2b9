/** Keeps track of running saves: their order, their failures, and when the user can sign out. */

import {
  fetchHomeIdsOnce,
  ifStillSignedIn,
  isUnsent,
  perSession,
  RequestFailure,
  sessionNumber,
} from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch, dispatchSync, getState, readSub, type StorePart } from '@/store';
import { showServerError } from './shared';
import { showRequestFailure } from './showRequestFailure';

declare module './index' {
  interface SessionState {
    /** The names of the saves that are under way. */
    saves?: string[];
  }
}
declare module '@/store' {
  interface Events {
    'save-started': [names: readonly string[]];
    'save-ended': [names: readonly string[]];
  }
  interface Subs {
    'saving?': (...names: string[]) => boolean;
  }
}

export const savesPart = {
  events: {
    'save-started': ({ db, state }, names) => {
      db.session.saves = [...(state.session.saves ?? []), ...names];
    },
    'save-ended': ({ db, state }, names) => {
      db.session.saves = state.session.saves?.filter(name => !names.includes(name));
    },
  },
  subs: { 'saving?': (state, ...names) => names.some(name => state.session.saves?.includes(name)) },
} satisfies StorePart;

/** For each queue, a promise that resolves when the last save in the queue has ended. */
const queueEnds = perSession(new Map<string, Promise<unknown>>());

/**
 * Runs `send` once all earlier saves in the same queue have ended. Never call it from inside a save of the
 * same queue: it would wait for itself. Without a queue, it runs `send` at once.
 */
export async function runInQueue<T>(
  saveQueue: string | null | undefined,
  send: () => Promise<T>,
): Promise<T> {
  if (saveQueue == null) return send();
  const turn = ifStillSignedIn(queueEnds.get(saveQueue) ?? Promise.resolve()).then(send);
  // The caller of a failed save handles the failure. The next save in the queue runs anyway.
  const end = turn.catch(() => {});
  queueEnds.set(saveQueue, end);
  end.then(() => queueEnds.get(saveQueue) === end && queueEnds.delete(saveQueue));
  return turn;
}

let saveCount = 0;

/** Like `runInQueue`, for a save that belongs to no form. If it fails, a message says so on any screen. */
export function saveInQueue(
  saveQueue: string,
  failureMessage: string,
  send: () => Promise<unknown>,
): Promise<boolean> {
  saveCount += 1;
  return runSaveUnlessSaving(
    [`in-turn-${saveCount}`],
    error => showFailureElsewhere(failureMessage, error),
    () => runInQueue(saveQueue, send),
  );
}

const underWay = perSession(new Set<Promise<boolean>>());
let failures = 0;

/**
 * Makes signing out wait for `work` (see `waitForSaves`). `work` must report its own failures, and resolve to
 * whether everything was saved.
 */
export async function trackSave(work: Promise<boolean>): Promise<void> {
  const end = work.catch(error => {
    // After a sign-out, `work` rejects with a failure of the kind `unsent`. Do not report that as a crash.
    if (!isUnsent(error)) captureException(error);
    return false;
  });
  underWay.add(end);
  const isSaved = await end;
  // After a sign-out, `underWay` no longer contains this save, so its failure does not count.
  if (underWay.delete(end) && !isSaved) failures += 1;
}

export const hasPendingSaves = () => underWay.size > 0;

/** For signing out: resolves to true once no save is running, or to false as soon as a save has failed. */
export async function waitForSaves(): Promise<boolean> {
  const earlier = failures;
  while (failures === earlier && hasPendingSaves()) await Promise.race(underWay);
  return failures === earlier;
}

/**
 * Calls `send`, unless another save with one of these names is running. If `send` fails, calls `onFailure`,
 * which must report the failure to the user. Resolves to whether the save succeeded.
 */
export async function runSaveUnlessSaving(
  names: readonly string[],
  onFailure: (error: unknown) => string | undefined,
  send: () => Promise<unknown>,
): Promise<boolean> {
  if (readSub('saving?', ...names)) return false;
  const end = sendSave(names, onFailure, send);
  trackSave(end);
  return end;
}

async function sendSave(
  names: readonly string[],
  onFailure: (error: unknown) => string | undefined,
  send: () => Promise<unknown>,
): Promise<boolean> {
  const session = sessionNumber();
  // Synchronous, so that even a quick second tap finds this save running.
  dispatchSync(['save-started', names]);
  try {
    // `send` resolves to false if nothing was saved and the user already knows why.
    return (await send()) !== false;
  } catch (error) {
    // If another user has signed in by now, that user must not see this failure.
    if (session === sessionNumber()) {
      const shownMessage = onFailure(error);
      if (error instanceof RequestFailure && error.kind === 'refused') checkForLostHomes(error, shownMessage);
    }
    return false;
  } finally {
    if (session === sessionNumber()) dispatch(['save-ended', names]);
  }
}

/**
 * Called when the backend has refused a save. Checks whether the user has lost a home: another member may
 * have deleted it, or ended the user's access. If so, a message about the lost home replaces the message
 * about the save.
 */
async function checkForLostHomes(refusal: RequestFailure, shownMessage: string | undefined): Promise<void> {
  const { store, outline } = getState();
  const known = [store.selectedProperty, ...(outline?.properties ?? [])].flatMap(home => home?.id ?? []);
  const remaining = known.length > 0 && (await fetchHomeIdsOnce(refusal).catch(() => undefined));
  if (!remaining) return;
  const lost = known.filter(id => !remaining.includes(id));
  if (lost.length > 0) {
    if (shownMessage) dispatch(['message-taken-back', shownMessage]);
    dispatch(['homes-lost', lost]);
  }
  // The save may have been refused because its group was deleted. Reload the groups, so that the user cannot
  // choose that group again.
  dispatch(['fetch-change-parent-screen-data']);
}

/**
 * Shows a message about a failed save, and returns it. Returns undefined if a dialog already shows the
 * backend's own message.
 */
export function showFailure(failureMessage: string, error: unknown): string | undefined {
  const isRequestFailure = error instanceof RequestFailure;
  if (!isRequestFailure) captureException(error);
  if (isRequestFailure && error.kind !== 'unsent') return showRequestFailure(failureMessage)(error);
  const text = `${failureMessage} Please try again.`;
  dispatch(['modal', text]);
  return text;
}

/**
 * Reports the failure of a save after the user has left the form. The backend's message alone, such as "The
 * name is taken.", would not say what was not saved. So `failureMessage` is put before it.
 */
export function showFailureElsewhere(failureMessage: string, error: unknown): string | undefined {
  const [problem] = error instanceof RequestFailure ? error.problems : [];
  if (!problem) return showFailure(failureMessage, error);
  const text = `${failureMessage} ${problem.message ?? ''}`.trim();
  showServerError(null);
  dispatch(['modal', text]);
  return text;
}
