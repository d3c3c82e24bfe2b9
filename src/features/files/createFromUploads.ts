/**
 * Uploads picked files, and creates a record for each of them on the backend. Example: the connection breaks
 * while the record of a photo is being created. Nobody knows whether the backend has created the record. The
 * user taps ADD again. The photo is not uploaded a second time. If the backend has a record with the address
 * of the uploaded photo, no second record is created.
 */
import { type Enum, ifStillSignedIn, isRecordDeleted, perSession, runQuery } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { changesSince } from '@/lib/changesSince';
import type { AnyId } from '@/lib/ids';
import { lookupOptions } from '@/state/createOnce';
import { ignoreNotFound } from '@/state/deletions';
import { backendTypeNames, type Place } from '@/state/places';

/**
 * Fetches the files of a home, group or item from the backend. `recursive` includes the files of everything
 * in that place. The result is empty if the place was deleted.
 */
export async function fetchFilesAt(
  { kind, uuid }: Pick<Place, 'kind' | 'uuid'>,
  filter: { category: Enum<'ContentCategory'>; recursive?: true },
) {
  const variables = { uuid, typeName: backendTypeNames[kind], ...filter };
  const answer = await ignoreNotFound(runQuery('query/place-contents', variables, lookupOptions), () =>
    isRecordDeleted(backendTypeNames[kind], uuid),
  );
  return answer?.entity?.contents ?? [];
}

const pathOf = (link: string | null) => link?.replace(/^https?:\/\/[^/]*|\?.*$/g, '');
/** Compares only the paths: the backend may return an upload's address with another host or query string. */
export const isSameUpload = (link: string | null, other: string) => pathOf(link) === pathOf(other);

interface Upload {
  link: string;
  /**
   * One entry for each home, group or item in which an earlier attempt may have created the record. The
   * function fetches the records there.
   */
  candidates: ReadonlyMap<AnyId, () => Promise<{ link: string | null }[]>>;
  /** What the form contained at each attempt, such as the file's title. */
  values: readonly object[];
}
/** Uploaded files whose record has not been created yet, as far as we know. The keys are the files' `uri`. */
const unfinishedUploads = perSession(new Map<string, Upload>());

interface Steps<T, Values> {
  upload: (file: PickedFile) => Promise<string>;
  create: (link: string) => Promise<T>;
  /** The home, group or item that `create` adds the record to. */
  place: AnyId;
  /** Fetches the records in `place`. A retry searches them for the record of an earlier attempt. */
  candidates: () => Promise<T[]>;
  /** What the user has entered for the file, such as its title. */
  values?: Values;
  /** Updates a record from an earlier attempt. `changes` holds what the user has changed since then. */
  update?: (made: T, link: string, changes: Partial<Values>) => Promise<T>;
}

const linkOf = async <T, V>(file: PickedFile, { upload }: Steps<T, V>): Promise<string> =>
  unfinishedUploads.get(file.uri)?.link ?? upload(file);

/**
 * Creates the record of an uploaded file, unless an earlier attempt has already created it. Such a record is
 * recognised by its `link`, which is the address of the uploaded file.
 */
async function recordOf<T extends { link: string | null }, Values extends object>(
  { uri }: PickedFile,
  link: string,
  { create, place, candidates, values = {} as Values, update }: Steps<T, Values>,
): Promise<T> {
  const earlierUpload = unfinishedUploads.get(uri);
  const searches = [...(earlierUpload?.candidates ?? [])];
  const found = await ifStillSignedIn(Promise.all(searches.map(([, search]) => search())));
  const candidateRecords = found.flat() as T[];
  const existingRecord = candidateRecords.find(other => isSameUpload(other.link, link));
  const earlierValues = (earlierUpload?.values ?? []) as Values[];
  unfinishedUploads.set(uri, {
    link,
    candidates: new Map([...searches, [place, candidates]]),
    values: [...earlierValues, values],
  });
  const changes = changesSince(values, earlierValues);
  const isChanged = Object.keys(changes).length > 0;
  const record = !existingRecord
    ? await create(link)
    : isChanged && update
      ? await update(existingRecord, link, changes)
      : existingRecord;
  unfinishedUploads.delete(uri);
  return record;
}

/**
 * Records are created one after the other, so a slow upload delays the records after it. After this many
 * milliseconds without any progress, they are created without waiting for it.
 */
const PROGRESS_TIMEOUT_MS = 60_000;

/**
 * Uploads the files in parallel. Their records are created one after the other, in the order in which the
 * user picked the files: the first photo of an item becomes its main picture. Resolves to the outcome for
 * each file. After a sign-out, this function rejects, and creates no further records.
 */
export async function createFromUploads<T extends { link: string | null }, Values extends object = object>(
  files: readonly PickedFile[],
  stepsOf: (file: PickedFile) => Steps<T, Values>,
): Promise<PromiseSettledResult<T>[]> {
  let stopWaiting = () => {};
  const timeout = new Promise<void>(resolve => (stopWaiting = resolve));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const noteProgress = () => {
    clearTimeout(timer);
    timer = setTimeout(stopWaiting, PROGRESS_TIMEOUT_MS);
  };

  let allBefore: Promise<unknown> = Promise.resolve();
  const records = files.map(file => {
    const steps = stepsOf(file);
    const upload = linkOf(file, steps);
    upload.then(noteProgress, noteProgress);
    const turn = Promise.race([allBefore, timeout]);
    const record = ifStillSignedIn(Promise.all([upload, turn])).then(([link]) => recordOf(file, link, steps));
    record.then(noteProgress, noteProgress);
    allBefore = Promise.allSettled([allBefore, record]);
    return record;
  });
  return ifStillSignedIn(Promise.allSettled(records)).finally(() => clearTimeout(timer));
}
