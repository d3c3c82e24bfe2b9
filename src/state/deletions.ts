import { ifStillSignedIn, isUnsent, perSession, RequestFailure } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { type AnyEvent, dispatch, getState, type State } from '@/store';
import { showServerError } from './shared';

declare module './index' {
  interface SessionState {
    /**
     * The last message that a record was deleted. If it turns out that the user has lost the whole home, this
     * message is removed: the loss of a home has its own message.
     */
    lastDeletedMessage?: string;
  }
}

export const deletedMessage = (name: string) => `${name} is no longer there.`;

/**
 * Events that show a message such as "Lamp is no longer there." The screens of a deleted record close by
 * themselves, even while the user is typing, and the message explains why. Returns no events while another
 * message is open. Also returns none if the user has lost the whole home, which has its own message.
 */
export function deletedMessageEvents({ session }: State, name: string): AnyEvent[] {
  if (session.modal || session.lostProperty) return [];
  const text = deletedMessage(name);
  return [
    ['modal', text],
    ['assoc-in', ['session', 'lastDeletedMessage'], text],
  ];
}

const deletions = perSession(new Set<Uuid>());

/** Marks a record as being deleted by this user, so that `showDeletedElsewhere` does not report it. */
export async function trackDeletion<T>(record: Uuid, deletion: Promise<T>): Promise<T> {
  deletions.add(record);
  try {
    return await deletion;
  } catch (error) {
    // After a sign-out, an entry in `deletions` belongs to the next session, so keep it.
    if (!isUnsent(error)) deletions.delete(record);
    throw error;
  }
}
/** Shows a message that a record was deleted, unless this user deleted it (see `trackDeletion`). */
export function showDeletedElsewhere(record: Uuid, name: string): void {
  if (!deletions.has(record)) for (const message of deletedMessageEvents(getState(), name)) dispatch(message);
}

/**
 * When the backend refuses a request, a dialog shows the backend's message. This function closes the dialog
 * and calls `findCause`. If `findCause` finds no better explanation, the dialog opens again.
 */
export async function hideErrorWhile<T>(failure: RequestFailure, findCause: () => Promise<T>): Promise<T> {
  const [problem] = failure.problems;
  if (problem) showServerError(null);
  const explanation = await ifStillSignedIn(findCause());
  if (problem && !explanation) showServerError(problem);
  return explanation;
}

/** Whether a request failed because its record was deleted. If the error does not say, `isDeleted` checks. */
async function isRefusedAsDeleted(failure: unknown, isDeleted: () => Promise<boolean>): Promise<boolean> {
  if (!(failure instanceof RequestFailure)) return false;
  if (failure.isNotFound || failure.kind !== 'refused') return failure.isNotFound;
  return hideErrorWhile(failure, () => isDeleted().catch(() => false));
}

/**
 * If the request fails because its record was deleted, this resolves to undefined, and no error is shown.
 * Example: two members delete the same item, and the second request no longer finds the item.
 */
export async function ignoreNotFound<T>(
  request: Promise<T>,
  isDeleted: () => Promise<boolean>,
): Promise<T | undefined> {
  try {
    return await request;
  } catch (error) {
    if (!(await isRefusedAsDeleted(error, isDeleted))) throw error;
    showServerError(null);
  }
}
