/** What happens to a file: the lists that show it follow. */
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
  /** Those that were picked along with it. */
  others?: AddedFile[];
  /** The task's editor that it was added from. */
  editorId?: string;
}

declare module '@/store' {
  interface Events {
    /** Ends each form that adds a file, link or note. Screens hear of it through `useFileAdded`. */
    'file-added': [FileAdded];
    /** `file` is as it is now; `place` is where it was. */
    'file-changed': [{ file: AnyFile; place: Place | undefined; movedTo?: Place }];
    'file-deleted': [{ file: AnyFile; place: Place | undefined }];
  }
  interface Subs {
    'place-of-file': (parent: AnyFile['parent'], named?: Place) => Place | undefined;
  }
}

/** The backend works out previews, and which of its photos stands for an item. */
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
    // Its screen may have been opened once more meanwhile.
    delete answerIn(context.db, ['content', uuidOfFile(file)])?.data;
    return reloads(place);
  },
} satisfies StorePart['events'];

export const fileSubs = {
  'place-of-file': placeOfFile,
} satisfies StorePart['subs'];
