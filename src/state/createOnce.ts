import { RequestFailure, sessionNumber } from '@/backend';
import type { AnyId } from '@/lib/ids';

/** Kept between the tries of one creation, for as long as nobody knows whether the first has worked. */
export interface Doubt {
  /** The equal things that were there before the first try; undefined: nothing is in doubt. */
  older: readonly AnyId[] | undefined;
  keep: (older: readonly AnyId[] | undefined) => void;
}

interface Creation<T> {
  doubt: Doubt;
  /** Asks the backend afresh for all that equals what is to be made. */
  findEqual: () => Promise<T[]>;
  create: () => Promise<T>;
}

/**
 * A creation whose answer is lost, or is an error status, may have been done all the same. So the person's next try
 * looks first: an equal thing that was not there before the first try is the one.
 */
export async function createOnce<T extends { id: AnyId }>(creation: Creation<T>): Promise<T> {
  const { doubt, findEqual, create } = creation;
  const { older } = doubt;
  const equal = await findEqual();
  let made = older && equal.find(({ id }) => !older.includes(id));
  if (!made) {
    if (!older) doubt.keep(equal.map(({ id }) => id));
    made = await create().catch(error => {
      if (!older && wasNotDone(error)) doubt.keep(undefined);
      throw error;
    });
  }
  doubt.keep(undefined);
  return made;
}

const wasNotDone = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';

const doubts = new Map<string, Doubt['older']>();

/** The doubt about what these values describe. It outlives the form, and ends with the session. */
export function doubtAbout(...description: unknown[]): Doubt {
  const key = JSON.stringify([sessionNumber(), description]);
  return {
    older: doubts.get(key),
    keep: older => (older ? doubts.set(key, older) : doubts.delete(key)),
  };
}
