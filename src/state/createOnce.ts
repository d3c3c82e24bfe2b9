import { RequestFailure, sessionNumber } from '@/backend';
import { changesSince } from '@/lib/changesSince';
import type { AnyId } from '@/lib/ids';
import type { Visit } from './visit';

interface Creation<T, Values> {
  /** The kind of record that is created, such as "task". */
  subject: string;
  visit: Visit;
  /** Everything that the form says about the new record. */
  values: Values;
  /** Queries the backend for all records that have these values, whoever created them and whenever. */
  findEqual: (values: Values) => Promise<T[]>;
  create: () => Promise<T>;
  /**
   * Changes the record that an earlier attempt created to the current values; emptied fields are cleared.
   * Without `update`, changed values create a second record.
   */
  update?: (existing: T, changes: Partial<Values>) => Promise<T>;
}

/** A creation that is still running, or that ended without an answer: it may have created the record. */
interface Attempt {
  subject: string;
  session: number;
  visit: Visit;
  values: object;
  /** When the attempt failed, in milliseconds. Not when it began: the phone may sleep during the request. */
  failedAt?: number;
  underWay?: Promise<unknown>;
  /** The creation or update itself was sent. Before that, the attempt only searches for existing records. */
  isSent?: true;
  /**
   * Equal records that existed before this attempt: a retry must not mistake them for the record that this
   * attempt may have created. Absent if they could not be looked up.
   */
  older?: readonly AnyId[];
}

let openAttempts: readonly Attempt[] = [];
const SOON_MS = 10 * 60_000;

/**
 * Creates a record, but not twice. A creation that got no answer, or an error status, may have succeeded all
 * the same. So a retry from the same form first looks for the record, and updates it if it exists. The same
 * values entered again soon after leaving the form also count as a retry. Everything else creates a new
 * record, and so does every call after a success.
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

/** The earlier attempts that this creation retries. */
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
  // Without `update`, an earlier attempt only counts if it had the same values. Otherwise a second record is
  // created.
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

/**
 * Query options for `findEqual`. Partial answers are rejected, as they may lack existing records. Errors open
 * no dialog, as the user did not start this search.
 */
export const lookupOptions = { isQuiet: true, rejectPartial: true } as const;

/**
 * Handles the failure of a lookup before a save. If the backend refused the lookup, the save goes on without
 * its result. All other failures are thrown again.
 */
export function ignoreRefusal(error: unknown): undefined {
  if (!(error instanceof RequestFailure) || error.isNoAnswer || error.kind === 'unsent') throw error;
}

/** Whether the error proves that no record was created. */
export const hasDefinitelyFailed = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';
