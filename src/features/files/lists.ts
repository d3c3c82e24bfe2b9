/** Updates all loaded lists that contain a file when the file is added, changed, moved or deleted. */
import type { AnyFile } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import { groupDetailsIn } from '@/state/household';
import { type Place, surroundingsOf } from '@/state/places';
import { searchResultHomesIn } from '@/state/searchResults';
import { answerIn, answersIn } from '@/state/shared';
import type { Drafted, State } from '@/store';
import { type AddedFile, toFileParent, uuidOfFile } from './file';

type Holder = { id?: AnyId; uuid?: Uuid; contents?: AnyFile[] | null } | null | undefined;

/** The loaded answers that list the files of exactly this home, group or item. */
function ownHolders(state: State, { kind, uuid }: Place): Holder[] {
  if (kind === 'item') return [answerIn(state, ['asset', uuid])?.data?.asset];
  if (kind === 'group') return [groupDetailsIn(state, uuid)];
  const home = answerIn(state, 'property-content')?.data?.property;
  return home?.uuid === uuid ? [home] : [];
}

/**
 * The loaded file lists of all homes, groups and items. A file has to be looked for in all of them: if
 * another member has moved the file, it may still be in its old list.
 */
const allOwnHolders = (state: State): Holder[] => [
  ...answersIn(state, 'asset').map(slot => slot?.data?.asset),
  ...answersIn(state, 'asset-group').map(slot => slot?.data?.entity),
  answerIn(state, 'property-content')?.data?.property,
];

/**
 * The loaded lists that contain files from a whole home, including its groups and items: the search results,
 * and the list of all files in this category.
 */
const wideHolders = (state: State, category: AnyFile['category']): Holder[] => [
  ...searchResultHomesIn(state),
  answerIn(state, ['all-contents', category ?? ''])?.data?.entity,
];

/**
 * Finds the file in all loaded lists that contain it. Returns each of these lists, with the file's index in
 * it. Callers may change the lists, which are parts of the draft `db`. The search itself reads the plain
 * `state`, which is faster.
 */
function copiesOf({ db, state }: Drafted, file: AnyFile, holdersIn: (state: State) => Holder[]) {
  const drafts = holdersIn(db);
  const uuid = uuidOfFile(file);
  return holdersIn(state).flatMap((holder, i) => {
    const index = holder?.contents?.findIndex(copy => uuidOfFile(copy) === uuid) ?? -1;
    const list = drafts[i]?.contents;
    return list && index >= 0 ? [{ list, index }] : [];
  });
}

/**
 * Each loaded task lists the files that serve as its instructions or parts. A file stays in the task's list
 * when it is moved to another home, group or item.
 */
const taskHolders = (state: State): Holder[] => answersIn(state, 'task').map(slot => slot?.data?.lookupTask);

/** The answer to the query for this file alone, wrapped like a list with one file. */
function openedFile(state: State, file: AnyFile): Holder[] {
  const opened = answerIn(state, ['content', uuidOfFile(file)])?.data?.entity;
  return opened ? [{ contents: [opened] }] : [];
}

const everywhere = (file: AnyFile) => (state: State) => [
  ...openedFile(state, file),
  ...allOwnHolders(state),
  ...wideHolders(state, file.category),
  ...taskHolders(state),
];

export function addFile(context: Drafted, file: AddedFile, place: Place): void {
  const { db, state } = context;
  // A reload may already have brought the new file in the meantime. Don't add it twice.
  if (copiesOf(context, file, everywhere(file)).length > 0) return;
  const home = place.kind === 'property' ? place.uuid : surroundingsOf(state, place.uuid)?.home.uuid;
  const wide = wideHolders(db, file.category).filter(holder => holder?.id === home);
  for (const holder of [...ownHolders(db, place), ...wide])
    holder?.contents?.push({ ...file, parent: toFileParent(place) });
}

/**
 * `file` has the new values. `from` is its place before the change. `to` is its new place, or absent if the
 * file was not moved.
 */
export function changeFile(context: Drafted, file: AnyFile, from: Place | undefined, to?: Place): void {
  const { title, description, link, mediaType } = file;
  for (const { list, index } of copiesOf(context, file, everywhere(file)))
    Object.assign(
      list[index] ?? {},
      { title, description, link, mediaType },
      to && { parent: toFileParent(to) },
    );
  const place = to ?? from;
  if (!place) return;
  const isFormerPlace = (holder: Holder) => (holder?.uuid ?? holder?.id) !== place.uuid;
  for (const { list, index } of copiesOf(context, file, state => allOwnHolders(state).filter(isFormerPlace)))
    list.splice(index, 1);
}

export function removeFile(context: Drafted, file: AnyFile): void {
  for (const { list, index } of copiesOf(context, file, everywhere(file))) list.splice(index, 1);
}
