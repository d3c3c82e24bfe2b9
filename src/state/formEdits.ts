/**
 * What the user has entered in forms, kept in the state by the name of the form. A form that is reopened
 * while its save is under way shows the values being sent. Further changes are saved after them.
 */
import { isEqual } from '@/lib/isEqual';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { dispatchSync, getState, type StorePart, useSub } from '@/store';

interface FormEdits {
  /** Values not sent yet, by field. Fields neither here nor in `sent` show the record's latest values. */
  entered: Fields;
  /**
   * What the form showed in the `entered` fields before the user edited them. Fields of a failed save are
   * missing here: the backend may have saved them despite the failure, so they are sent again even if the
   * user restores the old value.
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
     * The save of these changes has ended. 'kept' puts the changes back into the form, which is
     * still open; 'dropped' forgets them.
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
    /** The values of the form without the edits that were not sent yet. */
    originalValues: formValuesOf({ ...edits, entered: {} }, record),
    isChanged: Object.keys(changesIn(edits)).length > 0,
    /** Synchronous: a save may follow the last keystroke before a queued event would be handled. */
    edit: (fields: Partial<Values>) => dispatchSync(['form-edited', name, fields, record]),
  };
}
