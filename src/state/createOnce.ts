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
  update?: (existing: T, changes: Partial<Values>) => Promise<T>;
}

/** A creation that is under way, or ended without an answer: nobody knows what it has made. */
interface Attempt {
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

let openAttempts: readonly Attempt[] = [];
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
  const earlier = earlierAttempts(creation);
  const underWay = earlier.find(one => one.underWay)?.underWay as Promise<T> | undefined;
  if (underWay) return underWay.catch(() => createOnce(creation));

  const latest: Attempt = { subject, visit, values, session: sessionNumber() };
  const forget = (...ended: Attempt[]) => {
    openAttempts = openAttempts.filter(one => !ended.includes(one));
  };
  const result = createOrUpdate(creation, latest, earlier).then(
    record => {
      forget(latest, ...earlier);
      return record;
    },
    error => {
      latest.underWay = undefined;
      latest.failedAt = Date.now();
      if (!latest.isSent || hasDefinitelyFailed(error)) forget(latest);
      throw error;
    },
  );
  latest.underWay = result;
  openAttempts = [...openAttempts, latest];
  return result;
}

/** The tries that this creation continues. */
function earlierAttempts({
  subject,
  visit,
  values,
}: Pick<Attempt, 'subject' | 'visit' | 'values'>): readonly Attempt[] {
  openAttempts = openAttempts.filter(
    one =>
      one.session === sessionNumber() &&
      (one.visit.current || one.underWay || Date.now() - (one.failedAt ?? 0) < SOON_MS),
  );
  const ofSubject = openAttempts.filter(one => one.subject === subject);
  const own = ofSubject.filter(one => one.visit === visit);
  const isSame = (one: Attempt) => !one.visit.current && isUnchanged(values, [one.values]);
  return own.length > 0 ? own : ofSubject.filter(isSame).slice(-1);
}

const isUnchanged = <Values extends object>(values: Values, earlier: readonly Values[]) =>
  Object.keys(changesSince(values, earlier)).length === 0;

async function createOrUpdate<T extends { id: AnyId }, Values extends object>(
  { values, findEqual, create, update }: Creation<T, Values>,
  latest: Attempt,
  earlier: readonly Attempt[],
): Promise<T> {
  const find = (wantedValues: object) => findEqual(wantedValues as Values).catch(ignoreRefusal);
  // What cannot be changed is only the same thing with the same values.
  const attempts = update ? earlier : earlier.filter(one => isUnchanged(values, [one.values as Values]));
  try {
    const existing = await findAlreadyCreated(attempts, find);
    const changes = changesSince(
      values,
      attempts.map(one => one.values as Values),
    );
    if (existing && Object.keys(changes).length === 0) return existing;
    latest.older = (await find(values))?.map(({ id }) => id).filter(id => id !== existing?.id);
    latest.isSent = true;
    return await (existing && update ? update(existing, changes) : create());
  } catch (error) {
    if (earlier.length > 0 && error instanceof RequestFailure && error.isNoAnswer)
      error.mayHaveSucceeded = true;
    throw error;
  }
}

async function findAlreadyCreated<T extends { id: AnyId }>(
  attempts: readonly Attempt[],
  find: (values: object) => Promise<T[] | undefined>,
): Promise<T | undefined> {
  for (const { values, older } of [...attempts].reverse()) {
    const created = older && (await find(values))?.find(({ id }) => !older.includes(id));
    if (created) return created;
  }
}

/** How a `findEqual` asks. An answer with errors may lack what is there, and the user has asked for no search. */
export const lookupOptions = { isQuiet: true, rejectPartial: true } as const;

/** A search that is refused tells nothing, and must keep nobody from saving. */
export function ignoreRefusal(error: unknown): undefined {
  if (!(error instanceof RequestFailure) || error.isNoAnswer || error.kind === 'unsent') throw error;
}

/** Whether a failed creation has certainly made nothing. */
export const hasDefinitelyFailed = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';
