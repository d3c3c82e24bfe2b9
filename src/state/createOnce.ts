import { type RefObject, useEffect, useRef } from 'react';
import { changeCount, RequestFailure, sessionNumber } from '@/backend';
import type { AnyId } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';

/** What one try would have made, and the things that were like it before. */
export interface Try<Values> {
  values: Values;
  older: readonly AnyId[];
}

/** The tries of which nobody knows what they have made. */
export interface Tries<Values> {
  list: readonly Try<Values>[];
  keep: (list: readonly Try<Values>[]) => void;
  /** The thing is there. */
  end: () => void;
}

interface Creation<T, Values> {
  /** See `triesOf`. */
  tries: Tries<Values>;
  /** What the form holds now. */
  values: Values;
  /** Asks the backend afresh for all that stands where the new thing goes. */
  findAll: () => Promise<T[]>;
  /** Whether a try with these values can have made this thing. */
  isLike: (thing: T, values: Values) => boolean;
  create: () => Promise<T>;
  /** Gives what an earlier try has made the present values; what they leave empty is emptied. */
  update?: (made: T) => Promise<T>;
}

/**
 * A creation whose answer is lost, or is an error status, may have been done all the same. So the person's next try
 * looks first: what is like an earlier try, and was not there before it, is the one. It gets the values that the form
 * holds by now. What cannot be changed is made anew when they differ.
 */
export async function createOnce<T extends { id: AnyId }, Values>({
  tries,
  values,
  findAll,
  isLike,
  create,
  update,
}: Creation<T, Values>): Promise<T> {
  const earlier = tries.list;
  const all = await findAll().catch(error => {
    if (earlier.length > 0 && error instanceof RequestFailure) error.mayBeDone = true;
    throw error;
  });
  const made = all.find(thing =>
    earlier.some(one => isLike(thing, one.values) && !one.older.includes(thing.id)),
  );
  if (made && earlier.every(one => isEqual(one.values, values))) {
    tries.end();
    return made;
  }
  const others = all.filter(thing => thing !== made && isLike(thing, values));
  const withThis = [...earlier, { values, older: others.map(({ id }) => id) }];
  tries.keep(withThis);
  try {
    const done = await (made && update ? update(made) : create());
    tries.end();
    return done;
  } catch (error) {
    tries.keep(wasNotDone(error) ? earlier : withThis);
    throw error;
  }
}

const wasNotDone = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';

/** One opening of a form; true until it closes. */
export type Visit = RefObject<boolean>;

export function useVisit(): Visit {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}

interface Remembered {
  visit: Visit;
  session: number;
  /** In milliseconds. */
  lastUse: number;
  /** See `changeCount`. */
  changes: number;
  subject: string;
  name?: string;
  list: readonly Try<unknown>[];
}

let remembered: Remembered[] = [];
const SOON_MS = 10 * 60_000;

/**
 * What an open form has tried so far. `subject` is what it makes; `name` tells one of these from others, where the
 * values alone may not.
 *
 * Who leaves a form without having seen it succeed, and enters the same again or more as the next thing to save, means
 * the same thing. Whatever says anything else is another one, and must not overwrite the first; nor what anybody has
 * made of that since then.
 */
export function triesOf<Values>(visit: Visit, subject: string, values: Values, name?: string): Tries<Values> {
  remembered = remembered.filter(
    ({ session, visit, lastUse }) =>
      session === sessionNumber() && (visit.current || Date.now() - lastUse < SOON_MS),
  );
  const ofSubject = remembered.filter(one => one.subject === subject);
  const known: Remembered = ofSubject.find(one => one.visit === visit) ??
    ofSubject.find(
      one =>
        !one.visit.current &&
        one.changes === changeCount() &&
        one.name === name &&
        says(values, one.list.at(-1)?.values),
    ) ?? { visit, subject, session: sessionNumber(), lastUse: 0, changes: 0, list: [] };
  known.visit = visit;
  const forget = () => {
    remembered = remembered.filter(one => one !== known);
  };
  const keep = (list: readonly Try<unknown>[]) => {
    forget();
    const use = { name, lastUse: Date.now(), changes: changeCount() };
    if (list.length > 0) remembered.push(Object.assign(known, { list, ...use }));
  };
  return {
    list: known.list as Try<Values>[],
    keep,
    // Who has left the form does not know it yet.
    end: () => (visit.current ? forget() : keep(known.list)),
  };
}

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || isEqual(value, []);

/** Whether these values hold everything that was said earlier. */
function says(now: unknown, earlier: unknown): boolean {
  if (isEmpty(earlier) || isEqual(now, earlier)) return true;
  const areFields = [now, earlier].every(one => typeof one === 'object' && one && !Array.isArray(one));
  return (
    areFields &&
    Object.entries(earlier as object).every(([field, value]) =>
      says((now as Record<string, unknown>)[field], value),
    )
  );
}
