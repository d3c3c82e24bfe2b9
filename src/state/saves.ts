/** What is being saved: the order in which it goes out, how it ends, and what signing out waits for. */

import { fetchHomeIdsOnce, RequestFailure, sessionNumber, signedOut } from '@/backend';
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

/** The last in each line. */
const queueEnds = new Map<string, Promise<unknown>>();

/**
 * For what must arrive in its order: each waits for those before it in its line. Never send one from inside its own line,
 * as it would wait for itself. Without a line nothing waits.
 */
export async function runInQueue<T>(
  saveQueue: string | null | undefined,
  send: () => Promise<T>,
): Promise<T> {
  if (saveQueue == null) return send();
  const session = sessionNumber();
  // A new session waits for nobody.
  const key = `${session} ${saveQueue}`;
  const turn = (queueEnds.get(key) ?? Promise.resolve()).then(() => {
    if (session !== sessionNumber()) throw signedOut();
    return send();
  });
  // A failure is its own caller's.
  const end = turn.catch(() => {});
  queueEnds.set(key, end);
  end.then(() => queueEnds.get(key) === end && queueEnds.delete(key));
  return turn;
}

let saveCount = 0;

/** `runInQueue` for a save that no form waits for: by its end the person may be anywhere. */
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

const underWay = new Set<{ session: number; end: Promise<boolean> }>();
let failures = 0;

/** Has `waitForSaves` wait for `work`, which tells a failure itself, and then resolves to whether all was saved. */
export async function trackSave(work: Promise<boolean>): Promise<void> {
  const end = work.catch(error => {
    captureException(error);
    return false;
  });
  const save = { session: sessionNumber(), end };
  underWay.add(save);
  const isSaved = await end;
  underWay.delete(save);
  if (!isSaved && save.session === sessionNumber()) failures += 1;
}

const pendingSaves = () =>
  [...underWay].flatMap(({ session, end }) => (session === sessionNumber() ? end : []));
export const hasPendingSaves = () => pendingSaves().length > 0;

/**
 * For who is about to sign out: resolves to true once nothing is being saved any more, or to false as soon as something
 * could not be saved.
 */
export async function waitForSaves(): Promise<boolean> {
  const earlier = failures;
  while (failures === earlier && hasPendingSaves()) await Promise.race(pendingSaves());
  return failures === earlier;
}

/** Resolves to whether it was saved; a failure is told by then. While one of the same name is under way nothing is sent. */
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
  // At once: a second tap may come before the queue has moved.
  dispatchSync(['save-started', names]);
  try {
    // False: nothing was saved, and the person knows why.
    return (await send()) !== false;
  } catch (error) {
    // Who signs in next is told nothing.
    if (session === sessionNumber()) {
      const shownMessage = onFailure(error);
      if (error instanceof RequestFailure && error.kind === 'refused') checkForLostHomes(error, shownMessage);
    }
    return false;
  } finally {
    if (session === sessionNumber()) dispatch(['save-ended', names]);
  }
}

/** Somebody else may have deleted one of the homes, or taken it away: that is told in place of the refusal. */
async function checkForLostHomes(refusal: RequestFailure, shownMessage: string | undefined): Promise<void> {
  const { store, outline } = getState();
  const known = [store.selectedProperty, ...(outline?.properties ?? [])].flatMap(home => home?.id ?? []);
  const session = sessionNumber();
  const remaining = known.length > 0 && (await fetchHomeIdsOnce(refusal).catch(() => undefined));
  if (!remaining || session !== sessionNumber()) return;
  const lost = known.filter(id => !remaining.includes(id));
  if (lost.length > 0) {
    if (shownMessage) dispatch(['message-taken-back', shownMessage]);
    dispatch(['homes-lost', lost]);
  }
  // The group that was chosen may have gone: nobody should choose it again.
  dispatch(['fetch-change-parent-screen-data']);
}

/** Gives the message, if there is one. */
export function showFailure(failureMessage: string, error: unknown): string | undefined {
  const isRequestFailure = error instanceof RequestFailure;
  if (!isRequestFailure) captureException(error);
  if (isRequestFailure && error.kind !== 'unsent') return showRequestFailure(failureMessage)(error);
  const text = `${failureMessage} Please try again.`;
  dispatch(['modal', text]);
  return text;
}

/** By now the person may be elsewhere, where the backend's own words would not say what they are about. */
export function showFailureElsewhere(failureMessage: string, error: unknown): string | undefined {
  const [problem] = error instanceof RequestFailure ? error.problems : [];
  if (!problem) return showFailure(failureMessage, error);
  const text = `${failureMessage} ${problem.message ?? ''}`.trim();
  showServerError(null);
  dispatch(['modal', text]);
  return text;
}
