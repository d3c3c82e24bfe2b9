import { NavigationContext } from '@react-navigation/native';
import { useContext, useId } from 'react';
import { homeIdsAfter, RequestFailure, sessionNumber, signedOut } from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch, dispatchSync, getState, readSub, type StorePart, useSub } from '@/store';
import { tellFailure } from './tellFailure';
import { useVisit } from './visit';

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

/**
 * How something is sent that has no form of a record (that has `useRecordForm`): under the header's loading bar, and a
 * failure is told. The screen is left as it is, so what was typed stays.
 *
 *   const { isSaving, save } = useSave('The recipe was not deleted.', `recipe-${id}`);
 *   const remove = () =>
 *     save(async () => {
 *       await runMutation('mutation/recipe-delete', { id });
 *       dispatch(['recipe-deleted', id]);
 *       closeScreen();
 *     });
 *
 * With a `line`, which is that of a record or a list, it waits for the saves before it. Only a second tap on the same
 * screen does nothing.
 */
export const useSave = (notDone: string, line?: string) => useNamedSave([useId()], notDone, line);

/**
 * For what sends a mail, of which `mail` says whose and what. While the same one is under way it is not sent again, from
 * whichever visit.
 */
export const useMail = (notSent: string, mail: string, line?: string) =>
  useNamedSave([useId(), `mail ${mail}`], notSent, line);

function useNamedSave(names: readonly string[], notDone: string, line?: string) {
  const visit = useVisit();
  const navigation = useContext(NavigationContext);
  const isInFront = () => navigation?.isFocused() ?? true;
  return {
    isSaving: useSub('saving?', ...names),
    /**
     * Resolves to whether `send` ran to its end. `notDoneOf` tells a failure after the screen was left, or when another
     * one lies over it: it names what was not saved.
     */
    save: (send: () => Promise<unknown>, notDoneOf = notDone) =>
      runSave(
        names,
        error => (visit.current && isInFront() ? tell(notDone, error) : tellLater(notDoneOf, error)),
        () => inTurn(line, send),
      ),
  };
}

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

/** The same as a save of its own, where no form waits for it: by its end the person may be anywhere. */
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

/** For what is saved in another way: `allSaved` waits for it too. `work` resolves to whether it was, after telling. */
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

async function runSave(
  names: readonly string[],
  tellFailed: (error: unknown) => string | undefined,
  send: () => Promise<unknown>,
): Promise<boolean> {
  if (readSub('saving?', ...names)) return false;
  let isSaved = true;
  const end = sendSave(names, tellFailed, async () => {
    // False: nothing was saved, and the person knows why.
    isSaved = (await send()) !== false;
  });
  countSave(end.then(isDone => isDone && isSaved));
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
    await send();
    return true;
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
function tell(notDone: string, error: unknown): string | undefined {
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
