import { fetchHomeIdsOnce, isRecordDeleted, RequestFailure } from '@/backend';
import { placeOfItem } from '@/features/items/names';
import type { Id } from '@/lib/ids';
import { deletedMessage, hideErrorWhile } from '@/state/deletions';
import { backendTypeNames, type Place } from '@/state/places';
import type { Visit } from '@/state/visit';
import { dispatch, getState, readSub, store } from '@/store';
import { type placeOfHome, propertyDisplayName } from './names';

type NamedHome = Parameters<typeof placeOfHome>[0] & { id: Id };

/** What a form changes, or adds to. */
interface Subject {
  name: string;
  /** Fails when nobody knows. */
  isDeleted: () => Promise<boolean>;
  /** Takes it off the lists, and closes its screens. */
  onDeleted: () => void;
}

/**
 * For what a form adds to a place, which somebody else may have deleted, or taken away with its home, since the form
 * opened. Then the failure says what has gone, and by `advice` how the person can choose another place in the form. Once
 * that was left there is nothing to advise.
 */
export const explainIfTargetDeleted = <T>(
  place: Place,
  home: NamedHome | undefined,
  request: Promise<T>,
  visit: Visit,
  advice = () => 'Please choose another place.',
): Promise<T> => explainIfDeleted(subjectOf(place), home, request, () => (visit.current ? advice() : ''));

/** For a change of a thing itself: once that has gone there is nothing to choose. */
export async function explainIfDeleted<T>(
  subject: Subject,
  home: NamedHome | undefined,
  request: Promise<T>,
  advice = () => '',
): Promise<T> {
  try {
    return await request;
  } catch (error) {
    const isRefused = error instanceof RequestFailure && error.kind === 'refused';
    const lossMessage =
      isRefused && (await hideErrorWhile(error, () => findLossMessage(subject, home, error)));
    if (!lossMessage) throw error;
    const reason = `${lossMessage} ${advice()}`.trim();
    throw new RequestFailure('refused', reason, { reason, cause: error });
  }
}

/** The same for a group or an item. */
export const explainIfPlaceDeleted = <T>(place: Place, request: Promise<T>): Promise<T> =>
  explainIfDeleted(subjectOf(place), readSub('surroundings', place.uuid)?.home, request);

export const explainIfItemDeleted = <T>(
  item: Parameters<typeof placeOfItem>[0],
  request: Promise<T>,
): Promise<T> => explainIfPlaceDeleted(placeOfItem(item), request);

async function findLossMessage(
  subject: Subject,
  home: NamedHome | undefined,
  refusal: RequestFailure,
): Promise<string | undefined> {
  const remainingHomeIds = home && (await fetchHomeIdsOnce(refusal).catch(() => undefined));
  if (remainingHomeIds && !remainingHomeIds.includes(home.id)) {
    const next = await homeShownAfter(home);
    subject.onDeleted();
    return lostHomeMessage(home, next);
  }
  if (!(await subject.isDeleted().catch(() => false))) return undefined;
  subject.onDeleted();
  return deletedMessage(subject.name);
}

const subjectOf = ({ kind, uuid, name }: Place): Subject => ({
  name: name || 'Your item',
  isDeleted: () => isRecordDeleted(backendTypeNames[kind], uuid),
  // Its screen may lie below the form.
  onDeleted() {
    if (kind === 'group') dispatch(['asset-group-not-found', uuid]);
    if (kind === 'item') dispatch(['asset-not-found', uuid]);
  },
});

type Named = Parameters<typeof propertyDisplayName>[0];
export const lostHomeMessage = (home: Named, shownInstead: Named | undefined) =>
  `${propertyDisplayName(home)} is no longer one of your homes.${shownInstead ? ` ${propertyDisplayName(shownInstead)} is shown now.` : ''}`;

const TIMEOUT_MS = 5000;

/** Takes a lost home off the lists. Has another one selected in its place, and waits until that is there, if any is left. */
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
    // The user is told of the last home's loss by itself, and then none will come.
    const hasNone = () => readSub('me')?.propertyCount === 0 && !getState().session.lostProperty;
    const endIfSettled = () => (hasNone() || (shown() && shown()?.uuid !== uuid)) && end();
    const stop = store.subscribe(endIfSettled);
    const timer = setTimeout(end, TIMEOUT_MS);
    endIfSettled();
  });
}
