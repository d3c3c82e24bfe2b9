/** What is being saved: the order in which it goes out, how it ends, and what signing out waits for. */
import { homeIdsAfter, RequestFailure, sessionNumber, signedOut } from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch, dispatchSync, getState, readSub, type StorePart } from '@/store';
import { tellFailure } from './tellFailure';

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
const lines = new Map<string, Promise<unknown>>();

/**
 * For what must arrive in its order: each waits for those before it in its line. Never send one from inside its own line,
 * as it would wait for itself. Without a line nothing waits.
 */
export async function inTurn<T>(line: string | null | undefined, send: () => Promise<T>): Promise<T> {
  if (line == null) return send();
  const session = sessionNumber();
  // A new session waits for nobody.
  const key = `${session} ${line}`;
  const turn = (lines.get(key) ?? Promise.resolve()).then(() => {
    if (session !== sessionNumber()) throw signedOut();
    return send();
  });
  // A failure is its own caller's.
  const end = turn.catch(() => {});
  lines.set(key, end);
  end.then(() => lines.get(key) === end && lines.delete(key));
  return turn;
}

let saveCount = 0;

/** `inTurn` for a save that no form waits for: by its end the person may be anywhere. */
export function saveInTurn(line: string, notDone: string, send: () => Promise<unknown>): Promise<boolean> {
  saveCount += 1;
  return runSave(
    [`in-turn-${saveCount}`],
    error => tellLater(notDone, error),
    () => inTurn(line, send),
  );
}

const underWay = new Set<{ session: number; end: Promise<boolean> }>();
let failures = 0;

/** Has `allSaved` wait for `work`, which tells a failure itself, and then resolves to whether all was saved. */
export async function countSave(work: Promise<boolean>): Promise<void> {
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

const savesNow = () => [...underWay].flatMap(({ session, end }) => (session === sessionNumber() ? end : []));
export const isBeingSaved = () => savesNow().length > 0;

/**
 * For who is about to sign out: resolves to true once nothing is being saved any more, or to false as soon as something
 * could not be saved.
 */
export async function allSaved(): Promise<boolean> {
  const earlier = failures;
  while (failures === earlier && isBeingSaved()) await Promise.race(savesNow());
  return failures === earlier;
}

/** Resolves to whether it was saved; a failure is told by then. While one of the same name is under way nothing is sent. */
export async function runSave(
  names: readonly string[],
  tellFailed: (error: unknown) => string | undefined,
  send: () => Promise<unknown>,
): Promise<boolean> {
  if (readSub('saving?', ...names)) return false;
  const end = sendSave(names, tellFailed, send);
  countSave(end);
  return end;
}

async function sendSave(
  names: readonly string[],
  tellFailed: (error: unknown) => string | undefined,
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
      const told = tellFailed(error);
      if (error instanceof RequestFailure && error.kind === 'refused') lookForHomes(error, told);
    }
    return false;
  } finally {
    if (session === sessionNumber()) dispatch(['save-ended', names]);
  }
}

/** Somebody else may have deleted one of the homes, or taken it away: that is told in place of the refusal. */
async function lookForHomes(refusal: RequestFailure, told: string | undefined): Promise<void> {
  const { store, outline } = getState();
  const known = [store.selectedProperty, ...(outline?.properties ?? [])].flatMap(home => home?.id ?? []);
  const session = sessionNumber();
  const left = known.length > 0 && (await homeIdsAfter(refusal).catch(() => undefined));
  if (!left || session !== sessionNumber()) return;
  const lost = known.filter(id => !left.includes(id));
  if (lost.length > 0) {
    if (told) dispatch(['message-taken-back', told]);
    dispatch(['homes-lost', lost]);
  }
  // The group that was chosen may have gone: nobody should choose it again.
  dispatch(['fetch-change-parent-screen-data']);
}

/** Gives the message, if there is one. */
export function tell(notDone: string, error: unknown): string | undefined {
  const isOfRequest = error instanceof RequestFailure;
  if (!isOfRequest) captureException(error);
  if (isOfRequest && error.kind !== 'unsent') return tellFailure(notDone)(error);
  const text = `${notDone} Please try again.`;
  dispatch(['modal', text]);
  return text;
}

/** By now the person may be elsewhere, where the backend's own words would not say what they are about. */
export function tellLater(notDone: string, error: unknown): string | undefined {
  const [problem] = error instanceof RequestFailure ? error.problems : [];
  if (!problem) return tell(notDone, error);
  const text = `${notDone} ${problem.message ?? ''}`.trim();
  dispatch(['toggle-error-modal', null]);
  dispatch(['modal', text]);
  return text;
}
