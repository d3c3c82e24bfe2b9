import { useId } from 'react';
import { RequestFailure, sessionNumber } from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch, dispatchSync, readSub, type StorePart, useSub } from '@/store';
import { tellFailure } from './tellFailure';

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
  return {
    isSaving: useSub('saving?', name),
    /** Resolves to whether `send` ran to its end. */
    save: (send: () => Promise<unknown>) => runSave(name, notDone, send),
  };
}

const line = { count: 0, last: Promise.resolve() };

/** For what may be sent in quick succession and must arrive in its order: each waits for those before it. */
export function inTurn(send: () => Promise<unknown>): Promise<void> {
  const session = sessionNumber();
  const turn = line.last.then(async () => {
    if (session === sessionNumber()) await send();
  });
  // A failure is its own caller's.
  line.last = turn.catch(() => {});
  return turn;
}

/** The same as a save of its own, where no form waits for it. */
export function saveInTurn(notDone: string, send: () => Promise<unknown>): Promise<boolean> {
  line.count += 1;
  return runSave(`in-turn-${line.count}`, notDone, () => inTurn(send));
}

async function runSave(key: string, notDone: string, send: () => Promise<unknown>): Promise<boolean> {
  if (readSub('saving?', key)) return false;
  const session = sessionNumber();
  // At once: a second tap may come before the queue has moved.
  dispatchSync(['save-started', key]);
  try {
    await send();
    return true;
  } catch (error) {
    // Who signs in next is told nothing.
    if (session === sessionNumber()) tell(notDone, error);
    return false;
  } finally {
    dispatch(['save-ended', key]);
  }
}

function tell(notDone: string, error: unknown): void {
  const isOfRequest = error instanceof RequestFailure;
  if (!isOfRequest) captureException(error);
  if (isOfRequest && error.kind !== 'unsent') tellFailure(notDone)(error);
  else dispatch(['modal', `${notDone} Please try again.`]);
}
