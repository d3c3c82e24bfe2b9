/**
 * Keeps files that could not be added. Example: the upload of a photo for the kitchen fails. The next time
 * the user adds photos to the kitchen, the form already contains that photo.
 */
import type { PickedFile } from '@/device/pictures';
import { shownProperty } from '@/features/properties/selection';
import type { Uuid } from '@/lib/ids';
import { type Place, surroundingsOf } from '@/state/places';
import type { StorePart } from '@/store';

/** The files that a form sends, with everything that a later form needs to send them again. */
export interface SentFiles {
  /** The type of form, such as "receipt". Only a form of the same type offers the files again. */
  form: string;
  place: Place;
  files: readonly PickedFile[];
  title?: string;
  description?: string;
  /** The id of the task editor that the files are added from, if any. */
  editorId?: string;
}

declare module '@/state' {
  interface Forms {
    failedFiles: SentFiles[];
  }
}
declare module '@/store' {
  interface Events {
    'files-failed': [SentFiles];
    /** Dispatched when these files are sent again, or when the user has removed them from the form. */
    'forget-failed-files': [files: readonly PickedFile[]];
  }
  interface Subs {
    /**
     * The failed files that a new form starts with. They were meant for `place` or, if `place` is undefined,
     * for any place in the shown home. If there are none, the form starts with failed files whose place was
     * deleted.
     */
    'failed-files': (form: string, place: Uuid | undefined) => SentFiles | undefined;
  }
}

export const failedFilesEvents = {
  'files-failed': ({ db }, sent) => {
    db.forms.failedFiles = [...(db.forms.failedFiles ?? []), sent];
  },
  'forget-failed-files': ({ db, state }, files) => {
    const isForgotten = ({ uri }: PickedFile) => files.some(file => file.uri === uri);
    db.forms.failedFiles = state.forms.failedFiles?.filter(failed => !failed.files.some(isForgotten));
  },
} satisfies StorePart['events'];

export const failedFilesSubs = {
  'failed-files': (state, form, named) => {
    const home = shownProperty(state)?.uuid;
    const homeOf = ({ place }: SentFiles) => surroundingsOf(state, place.uuid)?.home.uuid;
    const waiting = state.forms.failedFiles?.filter(failed => failed.form === form) ?? [];
    return (
      waiting.find(failed => (named ? failed.place.uuid === named : homeOf(failed) === home)) ??
      waiting.find(failed => state.outline && !homeOf(failed))
    );
  },
} satisfies StorePart['subs'];
