import { RequestFailure, sessionNumber } from '@/backend';
import { changesSince } from '@/lib/changesSince';
import type { AnyId } from '@/lib/ids';
import type { Visit } from './visit';

interface Creation<T, Values> {
  /** What is made, such as "task". */
  subject: string;
  visit: Visit;
  /** All that the form says of the new thing. */
  values: Values;
  /** Asks the backend for everything that was made with these values, by whomever and whenever. */
  findEqual: (values: Values) => Promise<T[]>;
  create: () => Promise<T>;
  /**
   * Brings the thing that an earlier try has made to the present values, emptied fields too. Where there is no `update`,
   * that thing stays as it is, and other values make another one.
   */
  update?: (made: T, changes: Partial<Values>) => Promise<T>;
}

/** A creation that is under way, or ended without an answer: nobody knows what it has made. */
interface Try {
  subject: string;
  session: number;
  visit: Visit;
  values: object;
  /** In milliseconds. While it is under way the phone may sleep. */
  failedAt?: number;
  underWay?: Promise<unknown>;
  /** Its search is done, and the change itself has gone out. */
  isSent?: true;
  /** What was equal before. Absent while nobody knows: then nothing is taken for what this try has made. */
  older?: readonly AnyId[];
}

let inDoubt: readonly Try[] = [];
const SOON_MS = 10 * 60_000;

/**
 * A creation whose answer is lost, or is an error status, may have been done all the same. So the next try from the
 * same form looks first, and changes what is there. Who has left the form and soon enters the very same thing again
 * means that one, too. Anything else is another thing; and a success ends the matter: two equal things are two.
 */
export function createOnce<T extends { id: AnyId }, Values extends object>(
  creation: Creation<T, Values>,
): Promise<T> {
  const { subject, visit, values } = creation;
  const earlier = triesOf(creation);
  const underWay = earlier.find(one => one.underWay)?.underWay as Promise<T> | undefined;
  if (underWay) return underWay.catch(() => createOnce(creation));

  const latest: Try = { subject, visit, values, session: sessionNumber() };
  const forget = (...ended: Try[]) => {
    inDoubt = inDoubt.filter(one => !ended.includes(one));
  };
  const making = make(creation, latest, earlier).then(
    made => {
      forget(latest, ...earlier);
      return made;
    },
    error => {
      latest.underWay = undefined;
      latest.failedAt = Date.now();
      if (!latest.isSent || wasNotDone(error)) forget(latest);
      throw error;
    },
  );
  latest.underWay = making;
  inDoubt = [...inDoubt, latest];
  return making;
}

/** The tries that this creation continues. */
function triesOf({ subject, visit, values }: Pick<Try, 'subject' | 'visit' | 'values'>): readonly Try[] {
  inDoubt = inDoubt.filter(
    one =>
      one.session === sessionNumber() &&
      (one.visit.current || one.underWay || Date.now() - (one.failedAt ?? 0) < SOON_MS),
  );
  const ofSubject = inDoubt.filter(one => one.subject === subject);
  const own = ofSubject.filter(one => one.visit === visit);
  const isSame = (one: Try) => !one.visit.current && isUnchanged(values, [one.values]);
  return own.length > 0 ? own : ofSubject.filter(isSame).slice(-1);
}

const isUnchanged = <Values extends object>(values: Values, earlier: readonly Values[]) =>
  Object.keys(changesSince(values, earlier)).length === 0;

async function make<T extends { id: AnyId }, Values extends object>(
  { values, findEqual, create, update }: Creation<T, Values>,
  latest: Try,
  earlier: readonly Try[],
): Promise<T> {
  const find = (sought: object) => findEqual(sought as Values).catch(unlessRefused);
  // What cannot be changed is only the same thing with the same values.
  const tries = update ? earlier : earlier.filter(one => isUnchanged(values, [one.values as Values]));
  try {
    const made = await findMade(tries, find);
    const changes = changesSince(
      values,
      tries.map(one => one.values as Values),
    );
    if (made && Object.keys(changes).length === 0) return made;
    latest.older = (await find(values))?.map(({ id }) => id).filter(id => id !== made?.id);
    latest.isSent = true;
    return await (made && update ? update(made, changes) : create());
  } catch (error) {
    if (earlier.length > 0 && error instanceof RequestFailure && error.isNoAnswer) error.mayBeDone = true;
    throw error;
  }
}

async function findMade<T extends { id: AnyId }>(
  tries: readonly Try[],
  find: (values: object) => Promise<T[] | undefined>,
): Promise<T | undefined> {
  for (const { values, older } of [...tries].reverse()) {
    const made = older && (await find(values))?.find(({ id }) => !older.includes(id));
    if (made) return made;
  }
}

/** How a `findEqual` asks. An answer with errors may lack what is there, and the user has asked for no search. */
export const searching = { isQuiet: true, isWhole: true } as const;

/** A search that is refused tells nothing, and must keep nobody from saving. */
export function unlessRefused(error: unknown): undefined {
  if (!(error instanceof RequestFailure) || error.isNoAnswer || error.kind === 'unsent') throw error;
}

/** Whether a failed creation has certainly made nothing. */
export const wasNotDone = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';
