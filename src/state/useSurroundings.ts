import { useEffect, useState } from 'react';
import { RequestFailure, sessionNumber, signedOut } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { dispatch, getState, store, useSub } from '@/store';
import { reloadOutline } from './outline';
import { type Surroundings, surroundingsOf } from './places';
import { answerIn, useAnswer } from './shared';

/**
 * Where a home, group or item lies. The outline of the homes may be older than it, or than its last move from another
 * phone: it is asked for again once where it does not know the place. Nothing stands in for a home that is not known.
 */
export function useSurroundings(place: Uuid | undefined) {
  const surroundings: Partial<Surroundings> | undefined = useSub('surroundings', place);
  const slot = useAnswer('change-parent-screen-query');
  const [requestedPlace, setRequestedPlace] = useState<Uuid>();
  const isUnknown = place !== undefined && !surroundings;
  if (requestedPlace && !isUnknown) setRequestedPlace(undefined);
  // The answer that is on its way may know it.
  const needsRequest = isUnknown && requestedPlace !== place && !slot?.loading;
  useEffect(() => {
    if (!needsRequest) return;
    setRequestedPlace(place);
    dispatch(['outline-needed', place]);
  }, [needsRequest, place]);
  return {
    ...surroundings,
    isLoading: isUnknown && !slot?.isStalled && (requestedPlace !== place || slot?.loading !== false),
    load: reloadOutline,
  };
}

/** The same for who has to wait for it, such as a save. Fails once nobody should be left waiting: another call asks anew. */
export async function findSurroundings(place: Uuid): Promise<Surroundings | undefined> {
  const slot = () => answerIn(getState(), 'change-parent-screen-query');
  const currentSurroundings = () => surroundingsOf(getState(), place);
  const session = sessionNumber();

  const waitForAnswer = () =>
    new Promise<void>((resolve, reject) => {
      const check = () => {
        const { loading, isStalled } = slot() ?? {};
        if (session !== sessionNumber()) reject(signedOut());
        else if (currentSurroundings() || !loading) resolve();
        else if (isStalled)
          reject(new RequestFailure('unanswered', 'The outline of the homes could not be loaded.'));
        else return;
        stop();
      };
      const stop = store.subscribe(check);
      check();
    });

  if (slot()?.loading && !slot()?.isStalled) await waitForAnswer();
  if (!currentSurroundings()) {
    dispatch(['outline-needed', place]);
    await store.settled();
    await waitForAnswer();
  }
  const failure = slot()?.error;
  if (!currentSurroundings() && failure instanceof RequestFailure) throw failure;
  return currentSurroundings();
}
