import { RequestFailure } from '@/backend';
import { certain } from '@/state/doubt';
import { type Place, surroundingsOf } from '@/state/places';
import { dispatch, getState } from '@/store';
import { type placeOfHome, propertyDisplayName } from './names';

type NamedHome = Parameters<typeof placeOfHome>[0];

/**
 * For what a form adds to a place, which somebody else may have deleted, or taken away with its home, since the form
 * opened. Then the failure says what has gone, and the person can choose another place.
 */
export async function unlessLost<T>(
  place: Pick<Place, 'uuid' | 'name'>,
  home: NamedHome | undefined,
  request: Promise<T>,
  advice = () => 'Please choose another place.',
): Promise<T> {
  try {
    return await request;
  } catch (error) {
    const loss = isRefusal(error) && (await lossOf(place, home));
    if (!loss) throw error;
    const reason = `${loss} ${advice()}`;
    dispatch(['toggle-error-modal', null]);
    throw new RequestFailure('refused', reason, { reason });
  }
}

const isRefusal = (error: unknown) => error instanceof RequestFailure && error.kind === 'refused';

/** Only the outline of the homes, loaded anew, proves that something has gone. */
async function lossOf(place: Pick<Place, 'uuid' | 'name'>, home: NamedHome | undefined) {
  await certain('change-parent-screen-query');
  const isThere = ({ uuid }: Pick<Place, 'uuid'>) => !!surroundingsOf(getState(), uuid);
  if (isThere(place)) return undefined;
  return home && !isThere(home)
    ? `${propertyDisplayName(home)} is no longer among your homes.`
    : `${place.name || 'Its place'} is no longer there.`;
}
