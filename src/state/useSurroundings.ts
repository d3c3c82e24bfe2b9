import { useEffect, useState } from 'react';
import { RequestFailure, sessionNumber, signedOut } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { dispatch, getState, store, useSub } from '@/store';
import { reloadOutline } from './outline';
import { type Surroundings, surroundingsOf } from './places';
import { answerIn, useAnswer } from './shared';

/**
 * Returns the home and the group that contain a place (a home, group or item). The loaded data may lack the
 * place, for example an item that was added on another phone. Then the data of all homes is loaded again,
 * once.
 *
 * `home` is undefined until it is known. Never use the selected home instead: the place may be in another
 * home.
 */
export function useSurroundings(place: Uuid | undefined) {
  const surroundings: Partial<Surroundings> | undefined = useSub('surroundings', place);
  const slot = useAnswer('change-parent-screen-query');
  const [requestedPlace, setRequestedPlace] = useState<Uuid>();
  const isUnknown = place !== undefined && !surroundings;
  if (requestedPlace && !isUnknown) setRequestedPlace(undefined);
  // If the data of all homes is already being loaded, wait for that answer: it may contain the place.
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

/**
 * Finds the home and the group that contain a place, for code outside components, such as saves. Components
 * use `useSurroundings`. Rejects if the data of the homes cannot be loaded or takes too long.
 */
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
