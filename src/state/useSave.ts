import { useId } from 'react';
import { homeIds, RequestFailure, sessionNumber } from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch, dispatchSync, getState, readSub, type StorePart, useSub } from '@/store';
import { tellFailure } from './tellFailure';
import { useVisit } from './visit';

declare module './index' {
  interface SessionState {
    /** The keys of the saves that are under way. */
    saves?: string[];
  }
}
declare module '@/store' {
  interface Events {
    'save-started': [key: string];
    'save-ended': [key: string];
  }
  interface Subs {
    'saving?': (key: string) => boolean;
  }
}

export const savesPart = {
  events: {
    'save-started': ({ db, state }, key) => {
      db.session.saves = [...(state.session.saves ?? []), key];
    },
    'save-ended': ({ db, state }, key) => {
      db.session.saves = state.session.saves?.filter(other => other !== key);
    },
  },
  subs: { 'saving?': (state, key) => state.session.saves?.includes(key) === true },
} satisfies StorePart;

/**
 * How a form sends: one save at a time, under the header's loading bar, and a failure is told. The form is left
 * as it is, so what was typed stays.
 *
 *   const { isSaving, save } = useSave('The recipe was not saved.');
 *   const submit = () =>
 *     save(async () => {
 *       const { recipe_update } = await runMutation('mutation/recipe-update', { id, title });
 *       dispatch(['recipe-updated', recipe_update]);
 *       closeScreen();
 *     });
 *
 * A save outlives its screen. With a `key`, a later visit waits for it too, as does whoever uses the same key.
 */
export function useSave(notDone: string, key?: string) {
  const ownKey = useId();
  const name = key ?? ownKey;
  const visit = useVisit();
  return {
    isSaving: useSub('saving?', name),
    /**
     * Resolves to whether `send` ran to its end. `notDoneOf` tells a failure after the form was left, when another
     * one may be open: it names what was not saved.
     */
    save: (send: () => Promise<unknown>, notDoneOf = notDone) =>
      runSave(name, () => (visit.current ? notDone : notDoneOf), send),
  };
}

/** The last in each line. */
const lines = new Map<string, Promise<void>>();

/**
 * For what may be sent in quick succession and must arrive in its order: each waits for those before it in its line,
 * which is that of a record or a list.
 */
export function inTurn(line: string, send: () => Promise<unknown>): Promise<void> {
  const session = sessionNumber();
  const turn = (lines.get(line) ?? Promise.resolve()).then(async () => {
    if (session === sessionNumber()) await send();
  });
  // A failure is its own caller's.
  const end = turn.catch(() => {});
  lines.set(line, end);
  end.then(() => lines.get(line) === end && lines.delete(line));
  return turn;
}

let saveCount = 0;

/** The same as a save of its own, where no form waits for it. */
export function saveInTurn(line: string, notDone: string, send: () => Promise<unknown>): Promise<boolean> {
  saveCount += 1;
  return runSave(
    `in-turn-${saveCount}`,
    () => notDone,
    () => inTurn(line, send),
  );
}

async function runSave(key: string, notDone: () => string, send: () => Promise<unknown>): Promise<boolean> {
  if (readSub('saving?', key)) return false;
  const session = sessionNumber();
  // At once: a second tap may come before the queue has moved.
  dispatchSync(['save-started', key]);
  try {
    await send();
    return true;
  } catch (error) {
    // Who signs in next is told nothing.
    if (session === sessionNumber()) {
      tell(notDone(), error);
      if (error instanceof RequestFailure && error.kind === 'refused') lookForHomes();
    }
    return false;
  } finally {
    dispatch(['save-ended', key]);
  }
}

/** Somebody else may have deleted one of the homes, or taken it away: that is told in place of the refusal. */
async function lookForHomes(): Promise<void> {
  const { store, moveTargets } = getState();
  const known = [store.selectedProperty, ...(moveTargets?.properties ?? [])].flatMap(home => home?.id ?? []);
  const session = sessionNumber();
  const left = known.length > 0 && (await homeIds().catch(() => undefined));
  if (!left || session !== sessionNumber()) return;
  const lost = known.filter(id => !left.includes(id));
  if (lost.length > 0) dispatch(['homes-lost', lost]);
  // The group that was chosen may have gone: nobody should choose it again.
  dispatch(['fetch-change-parent-screen-data']);
}

function tell(notDone: string, error: unknown): void {
  const isOfRequest = error instanceof RequestFailure;
  if (!isOfRequest) captureException(error);
  if (isOfRequest && error.kind !== 'unsent') tellFailure(notDone)(error);
  else dispatch(['modal', `${notDone} Please try again.`]);
}
