import { isGone, RequestFailure } from '@/backend';
import type { Id } from '@/lib/ids';
import { type Place, typeNames } from '@/state/places';
import { explained } from '@/state/unlessGone';
import { dispatch, readSub, store } from '@/store';
import { placeOfHome, propertyDisplayName } from './names';

type NamedHome = Parameters<typeof placeOfHome>[0] & { id: Id };

/**
 * For what a form adds to a place, which somebody else may have deleted, or taken away with its home, since the form
 * opened. Then the failure says what has gone, and by `advice` how the person can choose another place.
 */
export async function unlessLost<T>(
  place: Place,
  home: NamedHome | undefined,
  request: Promise<T>,
  advice = () => 'Please choose another place.',
): Promise<T> {
  try {
    return await request;
  } catch (error) {
    const isRefused = error instanceof RequestFailure && error.kind === 'refused';
    const loss = isRefused && (await explained(error, () => lossOf(place, home)));
    if (!loss) throw error;
    const reason = `${loss} ${advice()}`;
    throw new RequestFailure('refused', reason, { reason });
  }
}

async function lossOf(place: Place, home: NamedHome | undefined): Promise<string | undefined> {
  const isLost = ({ kind, uuid }: Place) => isGone(typeNames[kind], uuid).catch(() => false);
  if (home && (await isLost(placeOfHome(home)))) {
    const next = await homeShownAfter(home);
    return lostHomeText(home, next);
  }
  if (!(await isLost(place))) return undefined;
  // Its own screen may lie below.
  if (place.kind === 'group') dispatch(['asset-group-not-found', place.uuid]);
  if (place.kind === 'item') dispatch(['asset-not-found', place.uuid]);
  return `${place.name || 'Its place'} is no longer there.`;
}

type Named = Parameters<typeof propertyDisplayName>[0];
export const lostHomeText = (home: Named, next: Named | undefined) =>
  `${propertyDisplayName(home)} is no longer among your homes.${next ? ` ${propertyDisplayName(next)} is shown now.` : ''}`;

const PATIENCE_MS = 5000;

/** Takes a lost home off the lists. Has another one selected in its place, and waits until that is there. */
function homeShownAfter({ id, uuid }: NamedHome) {
  const shown = () => readSub('shown-property') ?? undefined;
  dispatch(
    shown()?.uuid === uuid
      ? ['selected-property-lost']
      : ['handle-delete-property', { deletedPropertyData: { id } }],
  );
  return new Promise<ReturnType<typeof shown>>(resolve => {
    const end = () => {
      clearTimeout(timer);
      stop();
      resolve(shown()?.uuid === uuid ? undefined : shown());
    };
    const look = () => shown() && shown()?.uuid !== uuid && end();
    const stop = store.subscribe(look);
    const timer = setTimeout(end, PATIENCE_MS);
    look();
  });
}
