/** Files that could not be added wait for another try: the next form for the same place begins with them. */
import type { PickedFile } from '@/device/pictures';
import { shownProperty } from '@/features/properties/selection';
import type { Uuid } from '@/lib/ids';
import { type Place, surroundingsOf } from '@/state/places';
import type { StorePart } from '@/store';

/** What a form was sending. */
export interface SentFiles {
  /** The kind of form that can send them again, such as "receipt". */
  form: string;
  place: Place;
  files: readonly PickedFile[];
  title?: string;
  description?: string;
  /** The task's editor that takes what was added. */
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
    /** They are sent once more, or not wanted any longer. */
    'forget-failed-files': [files: readonly PickedFile[]];
  }
  interface Subs {
    /** Without a place: of anywhere in the home that is shown. Those whose own place has gone go to the next form. */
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
