/** Events for added, changed and deleted files. Each updates all loaded lists that show the file. */
import type { AnyFile } from '@/backend';
import type { Place } from '@/state/places';
import { answerIn } from '@/state/shared';
import type { AnyEvent, StorePart } from '@/store';
import { placeOfFile } from './detail/placeOfFile';
import { type AddedFile, uuidOfFile } from './file';
import { addFile, changeFile, removeFile } from './lists';

export interface FileAdded {
  file: AddedFile;
  place: Place;
  /** Further files that were added together with `file`. */
  others?: AddedFile[];
  /** The id of the task editor that the file was added from, if any. */
  editorId?: string;
}

declare module '@/store' {
  interface Events {
    /** Dispatched when a form has added a file, link or note. Screens listen for it with `useFileAdded`. */
    'file-added': [FileAdded];
    /** `file` has the new values; `place` is where the file was before the change. */
    'file-changed': [{ file: AnyFile; place: Place | undefined; movedTo?: Place }];
    'file-deleted': [{ file: AnyFile; place: Place | undefined }];
  }
  interface Subs {
    'place-of-file': (parent: AnyFile['parent'], named?: Place) => Place | undefined;
  }
}

/**
 * Returns the event that reloads a home, group or item after its files have changed. The backend may have
 * created new previews, and chosen another main picture.
 */
function reloadOf({ kind, uuid: id }: Place): AnyEvent {
  if (kind === 'item') return ['get-asset', { id }];
  return kind === 'group' ? ['get-asset-group', { id }] : ['get-property-content'];
}
const reloads = (...places: (Place | undefined)[]) => ({
  'dispatch-n': places.flatMap(place => (place ? [reloadOf(place)] : [])),
});

export const fileEvents = {
  'file-added': (context, added) => {
    for (const file of [added.file, ...(added.others ?? [])]) addFile(context, file, added.place);
    return reloads(added.place);
  },
  'file-changed': (context, { file, place, movedTo }) => {
    changeFile(context, file, place, movedTo);
    return reloads(place, movedTo);
  },
  'file-deleted': (context, { file, place }) => {
    removeFile(context, file);
    // The file's screen may have been opened again in the meantime. It closes when its data is removed.
    delete answerIn(context.db, ['content', uuidOfFile(file)])?.data;
    return reloads(place);
  },
} satisfies StorePart['events'];

export const fileSubs = {
  'place-of-file': placeOfFile,
} satisfies StorePart['subs'];
