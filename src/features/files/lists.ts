/** The answers that show a file, and how they follow what happens to it. */
import type { AnyFile } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import { groupDetailsIn } from '@/state/household';
import { type Place, surroundingsOf } from '@/state/places';
import { searchResultHomesIn } from '@/state/searchResults';
import { answerIn, answersIn } from '@/state/shared';
import type { Drafted, State } from '@/store';
import { type AddedFile, toFileParent, uuidOfFile } from './file';

type Holder = { id?: AnyId; uuid?: Uuid; contents?: AnyFile[] | null } | null | undefined;

/** The loaded answers that list the files of this very place. */
function ownHolders(state: State, { kind, uuid }: Place): Holder[] {
  if (kind === 'item') return [answerIn(state, ['asset', uuid])?.data?.asset];
  if (kind === 'group') return [groupDetailsIn(state, uuid)];
  const home = answerIn(state, 'property-content')?.data?.property;
  return home?.uuid === uuid ? [home] : [];
}

/** The same of all places: where one was before somebody else moved it, a file is listed still. */
const allOwnHolders = (state: State): Holder[] => [
  ...answersIn(state, 'asset').map(slot => slot?.data?.asset),
  ...answersIn(state, 'asset-group').map(slot => slot?.data?.entity),
  answerIn(state, 'property-content')?.data?.property,
];

/** Those that list files from all over a home: the search, and the files of one kind. */
const wideHolders = (state: State, category: AnyFile['category']): Holder[] => [
  ...searchResultHomesIn(state),
  answerIn(state, ['all-contents', category ?? ''])?.data?.entity,
];

/** A home can have thousands of files: they are looked through in the state, and only the one is taken from the draft. */
function copiesOf({ db, state }: Drafted, file: AnyFile, holdersIn: (state: State) => Holder[]) {
  const drafts = holdersIn(db);
  const uuid = uuidOfFile(file);
  return holdersIn(state).flatMap((holder, i) => {
    const index = holder?.contents?.findIndex(copy => uuidOfFile(copy) === uuid) ?? -1;
    const list = drafts[i]?.contents;
    return list && index >= 0 ? [{ list, index }] : [];
  });
}

/** The opened tasks, for their instructions and parts. Wherever a file moves, it stays with them. */
const taskHolders = (state: State): Holder[] => answersIn(state, 'task').map(slot => slot?.data?.lookupTask);

/** The answer that is about this file alone, as a list of one. */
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
  // A load that went out meanwhile has brought it.
  if (copiesOf(context, file, everywhere(file)).length > 0) return;
  const home = place.kind === 'property' ? place.uuid : surroundingsOf(state, place.uuid)?.home.uuid;
  const wide = wideHolders(db, file.category).filter(holder => holder?.id === home);
  for (const holder of [...ownHolders(db, place), ...wide])
    holder?.contents?.push({ ...file, parent: toFileParent(place) });
}

/** `file` is as it is now, and lies at `to`, or still at `from`. */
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
