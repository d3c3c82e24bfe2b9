import { isGone, RequestFailure } from '@/backend';
import { placeOfItem } from '@/features/items/names';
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
    const reason = `${loss} ${advice()}`.trim();
    throw new RequestFailure('refused', reason, { reason });
  }
}

/** For a change of an item itself: once that has gone its screens close, and there is nothing to choose. */
export const unlessItemLost = <T>(item: Parameters<typeof placeOfItem>[0], request: Promise<T>): Promise<T> =>
  unlessLost(placeOfItem(item), readSub('surroundings', item.uuid)?.home, request, () => '');

async function lossOf(place: Place, home: NamedHome | undefined): Promise<string | undefined> {
  const isLost = ({ kind, uuid }: Place) => isGone(typeNames[kind], uuid).catch(() => false);
  if (home && (await isLost(placeOfHome(home)))) {
    const next = await homeShownAfter(home);
    closeScreenOf(place);
    return lostHomeText(home, next);
  }
  if (!(await isLost(place))) return undefined;
  closeScreenOf(place);
  return `${place.name || 'Its place'} is no longer there.`;
}

/** It may lie below the form. */
function closeScreenOf({ kind, uuid }: Place): void {
  if (kind === 'group') dispatch(['asset-group-not-found', uuid]);
  if (kind === 'item') dispatch(['asset-not-found', uuid]);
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
