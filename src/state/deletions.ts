import { RequestFailure, sessionNumber } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { type AnyEvent, dispatch, getState, type State } from '@/store';
import { showServerError } from './shared';

declare module './index' {
  interface SessionState {
    /** The last message of `deletedMessageEvents`. */
    lastDeletedMessage?: string;
  }
}

export const deletedMessage = (name: string) => `${name} is no longer there.`;

/**
 * For a record that an answer finds gone: its screens close by themselves, perhaps over what was being typed. A message
 * that is open, such as that of a deletion without an answer, stays. What has gone with its home is not told besides.
 */
export function deletedMessageEvents({ session }: State, name: string): AnyEvent[] {
  if (session.modal || session.lostProperty) return [];
  const text = deletedMessage(name);
  return [
    ['modal', text],
    ['assoc-in', ['session', 'lastDeletedMessage'], text],
  ];
}

const deletions = new Set<Uuid>();

/** Who deletes a thing here need not be told that it has gone, whichever answer is the first. */
export async function trackDeletion<T>(record: Uuid, deletion: Promise<T>): Promise<T> {
  deletions.add(record);
  try {
    return await deletion;
  } catch (error) {
    deletions.delete(record);
    throw error;
  }
}
/** `deletedMessageEvents` for a thing whose deletions are noted. */
export function showDeletedElsewhere(record: Uuid, name: string): void {
  if (!deletions.has(record)) for (const message of deletedMessageEvents(getState(), name)) dispatch(message);
}

/**
 * A refusal shows in a window, in the backend's own words. These stay away while `look` finds out what lies behind them,
 * and come back when it finds nothing.
 */
export async function hideErrorWhile<T>(failure: RequestFailure, findCause: () => Promise<T>): Promise<T> {
  const session = sessionNumber();
  const [problem] = failure.problems;
  if (problem) showServerError(null);
  const explanation = await findCause();
  if (problem && !explanation && session === sessionNumber()) showServerError(problem);
  return explanation;
}

/** For a refusal that says this or nothing: `look` tells whether the thing is gone, and fails when nobody knows. */
async function isRefusedAsDeleted(failure: unknown, isDeleted: () => Promise<boolean>): Promise<boolean> {
  if (!(failure instanceof RequestFailure)) return false;
  if (failure.isNotFound || failure.kind !== 'refused') return failure.isNotFound;
  return hideErrorWhile(failure, () => isDeleted().catch(() => false));
}

/**
 * For a request that removes something, or changes it. Where that is gone already, by another phone or by a try whose
 * answer was lost, it is no error: there is just no answer.
 */
export async function ignoreNotFound<T>(
  request: Promise<T>,
  isDeleted: () => Promise<boolean>,
): Promise<T | undefined> {
  const session = sessionNumber();
  try {
    return await request;
  } catch (error) {
    if (!(await isRefusedAsDeleted(error, isDeleted))) throw error;
    if (session === sessionNumber()) showServerError(null);
  }
}
