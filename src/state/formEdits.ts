/**
 * Keeps in the state what the user has entered in forms. Example: the user saves a form, leaves it, and opens
 * it again while the save is still running. The form then shows the values being saved, not the old ones.
 */
import { isEqual } from '@/lib/isEqual';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { dispatchSync, getState, type StorePart, useSub } from '@/store';

interface FormEdits {
  /**
   * The values that the user has entered since the last save, by field. A field that is neither here nor in
   * `sent` shows the record's own value.
   */
  entered: Fields;
  /**
   * What the `entered` fields showed before. If the user changes a field back to this value, the field is not
   * sent. But if saving a field has failed, the field is missing here, and is always sent. Example: the user
   * changes "A" to "B", the save gets no answer, and the user enters "A" again. The backend may have saved
   * "B", so "A" must be sent.
   */
  before: Fields;
  /** The changes that are being saved, oldest first. */
  sent: readonly Fields[];
  /** In milliseconds. */
  editedAt: number;
}
type Fields = Partial<Record<string, unknown>>;

declare module './index' {
  interface Forms {
    /** By the name of the form: the `recordKey` of `useRecordForm`, or a generated id. */
    edits: Partial<Record<string, FormEdits>>;
  }
}
declare module '@/store' {
  interface Events {
    /** `record`: what the form would show without any edits. */
    'form-edited': [name: string, fields: object, record: object];
    'form-sent': [name: string, changes: object];
    /**
     * The save of these changes has ended. 'kept': the changes go back into the form, for example after a
     * failure. 'dropped': the form is already closed, so the changes are forgotten.
     */
    'form-settled': [name: string, changes: object, outcome: 'saved' | 'kept' | 'dropped'];
    /** Forgets the edits that were not sent. Those being saved stay. */
    'form-left': [name: string];
  }
  interface Subs {
    'form-edits': (name: string) => FormEdits | undefined;
  }
}

const noEdits: FormEdits = { entered: {}, before: {}, sent: [], editedAt: 0 };

const pick = (fields: Fields, isWanted: (field: string) => boolean): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => isWanted(field)));

/** For comparing values: to the user, null and an empty text look the same, and `__typename` is invisible. */
const asSeen = (value: unknown) => stripTypenameKeys(value) ?? '';

/** The edits that differ from what the form showed before. A value changed back is not a change. */
export const changesIn = ({ entered, before }: FormEdits): Fields =>
  pick(entered, field => !(field in before && isEqual(asSeen(entered[field]), asSeen(before[field]))));

const formValuesOf = <Values extends object>({ entered, sent }: FormEdits, record: Values): Values =>
  Object.assign({}, record, ...sent, entered);

const isBlank = ({ entered, sent }: FormEdits) => sent.length === 0 && Object.keys(entered).length === 0;

export const formEditsPart = {
  events: {
    'form-edited': ({ db, state, now }, name, fields, record) => {
      const form = state.forms.edits?.[name] ?? noEdits;
      const formValues = formValuesOf<Fields>(form, record as Fields);
      const touched = Object.keys(fields).filter(field => !(field in form.entered));
      const valuesBefore = Object.fromEntries(touched.map(field => [field, formValues[field]]));
      db.forms.edits = {
        ...state.forms.edits,
        [name]: {
          ...form,
          entered: { ...form.entered, ...fields },
          before: { ...form.before, ...valuesBefore },
          editedAt: now,
        },
      };
    },
    'form-sent': ({ db, state }, name, changes) => {
      const sent = [...(state.forms.edits?.[name]?.sent ?? []), changes as Fields];
      db.forms.edits = { ...state.forms.edits, [name]: { ...noEdits, sent } };
    },
    'form-settled': ({ db, state }, name, changes, outcome) => {
      const form = state.forms.edits?.[name];
      // After a sign-out, the changes that were being saved are no longer in the state: do nothing.
      const index = form?.sent.indexOf(changes as Fields) ?? -1;
      if (!form || index < 0) return;
      const sent = form.sent.filter(other => other !== changes);
      const later = Object.assign({}, ...form.sent.slice(index + 1));
      const restored = outcome === 'kept' ? pick(changes as Fields, field => !(field in later)) : {};
      const next = {
        ...form,
        entered: { ...restored, ...form.entered },
        before: pick(form.before, field => !(field in restored)),
        sent,
      };
      db.forms.edits = { ...state.forms.edits, [name]: isBlank(next) ? undefined : next };
    },
    'form-left': ({ db, state }, name) => {
      const form = state.forms.edits?.[name];
      if (!form) return;
      const next = { ...noEdits, sent: form.sent };
      db.forms.edits = { ...state.forms.edits, [name]: isBlank(next) ? undefined : next };
    },
  },
  subs: { 'form-edits': (state, name) => state.forms.edits?.[name] },
} satisfies StorePart;

export const editsOf = (name: string) => getState().forms.edits?.[name] ?? noEdits;

/** Lets several screens of one form share its edits. */
export function useEdits<Values extends object>(name: string, record: Values) {
  const edits = useSub('form-edits', name) ?? noEdits;
  return {
    formValues: formValuesOf(edits, record),
    /** What the form would show without the unsent edits. */
    originalValues: formValuesOf({ ...edits, entered: {} }, record),
    isChanged: Object.keys(changesIn(edits)).length > 0,
    /** Synchronous, so that a save right after a keystroke includes that keystroke. */
    edit: (fields: Partial<Values>) => dispatchSync(['form-edited', name, fields, record]),
  };
}
