import { ifStillSignedIn, perSession, RequestFailure } from '@/backend';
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
   * Called if an earlier attempt has already created the record, but the user has changed the form since.
   * Saves `changes` in the record. A field that is undefined in `changes` must be cleared. If `update` is
   * omitted, a second record is created instead.
   */
  update?: (existing: T, changes: Partial<Values>) => Promise<T>;
}

/** An attempt to create a record. It is still running, or it got no answer: the record may exist. */
interface Attempt {
  subject: string;
  visit: Visit;
  values: object;
  /**
   * When the attempt failed, in milliseconds. After `SOON_MS`, the same values in a new form no longer count
   * as a retry.
   */
  failedAt?: number;
  underWay?: Promise<unknown>;
  /** Set once the creation or update is sent. Until then, the attempt only searches for existing records. */
  isSent?: true;
  /**
   * The ids of the records that already had the same values before this attempt created its own record. A
   * retry searches for these values again. If it finds a record whose id is not in this list, the record was
   * created by this attempt. Absent if the backend refused the first search.
   */
  older?: readonly AnyId[];
}

const openAttempts = perSession(new Set<Attempt>());
const SOON_MS = 10 * 60_000;

/**
 * Creates a record, but not a second time when the user retries. Example: the user saves a new task, gets no
 * answer and taps SAVE again. The first attempt may have created the task. So the second attempt searches for
 * the task first. If the task exists, no other task is created.
 *
 * A save counts as a retry if it comes from the same open form. It also counts if the user has left the form,
 * and enters the same values again within ten minutes after the failure. After a success, the next save
 * always creates a new record.
 */
export function createOnce<T extends { id: AnyId }, Values extends object>(
  creation: Creation<T, Values>,
): Promise<T> {
  const { subject, visit, values } = creation;
  const earlier = earlierAttempts(creation);
  const underWay = earlier.find(one => one.underWay)?.underWay as Promise<T> | undefined;
  if (underWay) {
    const end = ifStillSignedIn(Promise.allSettled([underWay]));
    return end.then(([{ status }]) => (status === 'fulfilled' ? underWay : createOnce(creation)));
  }

  const latest: Attempt = { subject, visit, values };
  const forget = (...ended: Attempt[]) => {
    for (const attempt of ended) openAttempts.delete(attempt);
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
  openAttempts.add(latest);
  return result;
}

/**
 * Returns the earlier attempts that may have created this record: all attempts from the same form. If there
 * are none, returns the last attempt with the same values from a form that was closed.
 */
function earlierAttempts({
  subject,
  visit,
  values,
}: Pick<Attempt, 'subject' | 'visit' | 'values'>): readonly Attempt[] {
  for (const one of openAttempts) {
    const isRecent = one.underWay || Date.now() - (one.failedAt ?? 0) < SOON_MS;
    if (!one.visit.current && !isRecent) openAttempts.delete(one);
  }
  const ofSubject = [...openAttempts].filter(one => one.subject === subject);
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
  // Without `update`, an existing record cannot be changed. So only attempts with the same values count.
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
 * For a search that runs before a save. If the backend refuses the search, its result is undefined, and the
 * save goes on. Any other error stops the save.
 */
export function ignoreRefusal(error: unknown): undefined {
  if (!(error instanceof RequestFailure) || error.isNoAnswer || error.kind === 'unsent') throw error;
}

/** Whether the error proves that no record was created. */
export const hasDefinitelyFailed = (error: unknown) =>
  !(error instanceof RequestFailure) || error.kind === 'unsent' || error.kind === 'refused';
