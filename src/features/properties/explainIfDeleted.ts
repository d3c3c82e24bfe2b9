import { fetchHomeIdsOnce, ifStillSignedIn, isRecordDeleted, RequestFailure } from '@/backend';
import { placeOfItem } from '@/features/items/names';
import type { Id } from '@/lib/ids';
import { deletedMessage, hideErrorWhile } from '@/state/deletions';
import { backendTypeNames, type Place } from '@/state/places';
import type { Visit } from '@/state/visit';
import { dispatch, getState, readSub, store } from '@/store';
import { type placeOfHome, propertyDisplayName } from './names';

type NamedHome = Parameters<typeof placeOfHome>[0] & { id: Id };

/** The record that a form changes, or the place that it adds something to. */
interface Subject {
  name: string;
  /** Rejects if the backend gives no clear answer. */
  isDeleted: () => Promise<boolean>;
  /** Removes the record from the loaded lists, and closes its screens. */
  onDeleted: () => void;
}

/**
 * Wraps a request that adds a record to a place, such as a task to a group. If another member has deleted the
 * group, the request fails with a clear message: "Kitchen is no longer there. Please choose another place."
 * The second sentence is the `advice`. It is left out if the user has already left the form. A similar
 * message appears if the user has lost the whole home.
 */
export const explainIfTargetDeleted = <T>(
  place: Place,
  home: NamedHome | undefined,
  request: Promise<T>,
  visit: Visit,
  advice = () => 'Please choose another place.',
): Promise<T> => explainIfDeleted(subjectOf(place), home, request, () => (visit.current ? advice() : ''));

/**
 * Wraps a request that changes a record. If the backend refuses the request, checks whether the record was
 * deleted, or whether the user has lost the home. If so, the request fails with a message that says this,
 * followed by `advice`.
 */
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

/** Wraps a request that changes a group or an item. If that group or item was deleted, the error says so. */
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
  const remainingHomeIds = home && (await ifStillSignedIn(fetchHomeIdsOnce(refusal).catch(() => undefined)));
  if (remainingHomeIds && !remainingHomeIds.includes(home.id)) {
    const next = await ifStillSignedIn(homeShownAfter(home));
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
  // These events also close the screen of the group or item, which may lie below the form.
  onDeleted() {
    if (kind === 'group') dispatch(['asset-group-not-found', uuid]);
    if (kind === 'item') dispatch(['asset-not-found', uuid]);
  },
});

type Named = Parameters<typeof propertyDisplayName>[0];
export const lostHomeMessage = (home: Named, shownInstead: Named | undefined) =>
  `${propertyDisplayName(home)} is no longer one of your homes.${shownInstead ? ` ${propertyDisplayName(shownInstead)} is shown now.` : ''}`;

const TIMEOUT_MS = 5000;

/**
 * Removes a home that the user has lost, and waits until another home is shown. Resolves to that other home.
 * Resolves to undefined if no home is left, or if the wait takes too long.
 */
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
    // True if no home is left, and the message about the lost home has been shown.
    const hasNone = () => readSub('me')?.propertyCount === 0 && !getState().session.lostProperty;
    const endIfSettled = () => (hasNone() || (shown() && shown()?.uuid !== uuid)) && end();
    const stop = store.subscribe(endIfSettled);
    const timer = setTimeout(end, TIMEOUT_MS);
    endIfSettled();
  });
}
