/** Each picked file becomes one record, however often the person has to try. */
import { type Enum, isRecordDeleted, runQuery, sessionNumber, signedOut } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import { changesSince } from '@/lib/changesSince';
import type { AnyId } from '@/lib/ids';
import { lookupOptions } from '@/state/createOnce';
import { ignoreNotFound } from '@/state/deletions';
import { backendTypeNames, type Place } from '@/state/places';

/** Asks the backend afresh. `recursive` adds the files of what lies in the place; one that is gone has none. */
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
/** The backend may give an upload's address another host or version. */
export const isSameUpload = (link: string | null, other: string) => pathOf(link) === pathOf(other);

interface Upload {
  link: string;
  /** By place: what the tries have made there, if anything, is among these. */
  candidates: ReadonlyMap<AnyId, () => Promise<{ link: string | null }[]>>;
  /** What each try said of the file. */
  values: readonly object[];
}
/** Files that were uploaded, but are not known to have their record. */
const unfinishedUploads = new Map<string, Upload>();

interface Steps<T, Values> {
  upload: (file: PickedFile) => Promise<string>;
  create: (link: string) => Promise<T>;
  /** Where this `create` puts it. */
  place: AnyId;
  /** What it would be among there. */
  candidates: () => Promise<T[]>;
  /** What the form says of the file. */
  values?: Values;
  /** Gives what an earlier try has made what was changed since. */
  update?: (made: T, link: string, changes: Partial<Values>) => Promise<T>;
}

const keyOf = (file: PickedFile) => `${sessionNumber()} ${file.uri}`;

const linkOf = async <T, V>(file: PickedFile, { upload }: Steps<T, V>): Promise<string> =>
  unfinishedUploads.get(keyOf(file))?.link ?? upload(file);

/**
 * A creation whose answer was lost may have been done all the same. So a file is uploaded only once, and the next
 * try first looks for a record with its address.
 */
async function recordOf<T extends { link: string | null }, Values extends object>(
  file: PickedFile,
  link: string,
  { create, place, candidates, values = {} as Values, update }: Steps<T, Values>,
): Promise<T> {
  const key = keyOf(file);
  const earlierUpload = unfinishedUploads.get(key);
  const searches = [...(earlierUpload?.candidates ?? [])];
  const candidateRecords = (await Promise.all(searches.map(([, search]) => search()))).flat() as T[];
  const existingRecord = candidateRecords.find(other => isSameUpload(other.link, link));
  const earlierValues = (earlierUpload?.values ?? []) as Values[];
  unfinishedUploads.set(key, {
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
  unfinishedUploads.delete(key);
  return record;
}

/** An upload may take long. After this time without any progress the others go on without it. */
const PROGRESS_TIMEOUT_MS = 60_000;

/**
 * The files go up side by side, but their records are made in the order of picking: an item's first photo stands for
 * it. Gives the outcome of each.
 */
export async function createFromUploads<T extends { link: string | null }, Values extends object = object>(
  files: readonly PickedFile[],
  stepsOf: (file: PickedFile) => Steps<T, Values>,
): Promise<PromiseSettledResult<T>[]> {
  const session = sessionNumber();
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
    const turn = Promise.race([allBefore, timeout]);
    const record = linkOf(file, steps).then(async link => {
      noteProgress();
      await turn;
      if (session !== sessionNumber()) throw signedOut();
      return recordOf(file, link, steps);
    });
    record.then(noteProgress, noteProgress);
    allBefore = Promise.allSettled([allBefore, record]);
    return record;
  });
  const outcomes = await Promise.allSettled(records);
  clearTimeout(timer);
  return outcomes;
}
