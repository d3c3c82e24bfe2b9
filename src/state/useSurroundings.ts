import { useEffect, useState } from 'react';
import { RequestFailure, sessionNumber, signedOut } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { dispatch, getState, store, useSub } from '@/store';
import { type Surroundings, surroundingsOf } from './places';
import { answerIn, useAnswer } from './shared';

const load = () => dispatch(['fetch-change-parent-screen-data']);

/**
 * Where a home, group or item lies. The outline of the homes may be older than it, or than its last move from another
 * phone: it is asked for again once where it does not know the place. Nothing stands in for a home that is not known.
 */
export function useSurroundings(place: Uuid | undefined) {
  const around: Partial<Surroundings> | undefined = useSub('surroundings', place);
  const slot = useAnswer('change-parent-screen-query');
  const [asked, setAsked] = useState<Uuid>();
  const isUnknown = place !== undefined && !around;
  if (asked && !isUnknown) setAsked(undefined);
  // The answer that is on its way may know it.
  const isToAsk = isUnknown && asked !== place && !slot?.loading;
  useEffect(() => {
    if (!isToAsk) return;
    setAsked(place);
    dispatch(['outline-needed', place]);
  }, [isToAsk, place]);
  return {
    ...around,
    isLoading: isUnknown && !slot?.isStalled && (asked !== place || slot?.loading !== false),
    load,
  };
}

/** The same for who has to wait for it, such as a save. Fails once nobody should be left waiting: another call asks anew. */
export async function findSurroundings(place: Uuid): Promise<Surroundings | undefined> {
  const slot = () => answerIn(getState(), 'change-parent-screen-query');
  const found = () => surroundingsOf(getState(), place);
  const session = sessionNumber();

  const ended = () =>
    new Promise<void>((resolve, reject) => {
      const look = () => {
        const { loading, isStalled } = slot() ?? {};
        if (session !== sessionNumber()) reject(signedOut());
        else if (found() || !loading) resolve();
        else if (isStalled)
          reject(new RequestFailure('unanswered', 'The outline of the homes could not be loaded.'));
        else return;
        stop();
      };
      const stop = store.subscribe(look);
      look();
    });

  if (slot()?.loading && !slot()?.isStalled) await ended();
  if (!found()) {
    dispatch(['outline-needed', place]);
    await store.settled();
    await ended();
  }
  const failure = slot()?.error;
  if (!found() && failure instanceof RequestFailure) throw failure;
  return found();
}
