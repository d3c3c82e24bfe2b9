/**
 * What a person has entered in the form of a record, kept by the record's name: a form that is opened again while a
 * save is under way shows what was sent, and whatever is entered there follows it.
 */
import { isEqual } from '@/lib/isEqual';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { dispatchSync, getState, type StorePart, useSub } from '@/store';

interface FormEdits {
  /** Not sent yet. All else follows the record, which somebody else may be correcting. */
  entered: Fields;
  /** What the form showed in these fields before. Missing for those that a failed save may have changed. */
  before: Fields;
  /** The changes that are being saved, in their order. */
  sent: readonly Fields[];
  /** In milliseconds. */
  editedAt: number;
}
type Fields = Partial<Record<string, unknown>>;

declare module './index' {
  interface Forms {
    /** By the name of the record. */
    edits: Partial<Record<string, FormEdits>>;
  }
}
declare module '@/store' {
  interface Events {
    /** `record`: what the form would show without any edits. */
    'form-edited': [name: string, fields: object, record: object];
    'form-sent': [name: string, changes: object];
    /** What was not saved goes back into a form that is still open. */
    'form-settled': [name: string, changes: object, outcome: 'saved' | 'kept' | 'dropped'];
    /** What was not sent is forgotten. */
    'form-left': [name: string];
  }
  interface Subs {
    'form-edits': (name: string) => FormEdits | undefined;
  }
}

const noEdits: FormEdits = { entered: {}, before: {}, sent: [], editedAt: 0 };

const pick = (fields: Fields, isWanted: (field: string) => boolean): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => isWanted(field)));

/** To a person an emptied text is none, and an answer's names of types are not there. */
const asSeen = (value: unknown) => stripTypenameKeys(value) ?? '';

/** What was put back is no change. */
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
      // The session may have changed.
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

/** The same edits for further screens of one form. */
export function useEdits<Values extends object>(name: string, record: Values) {
  const edits = useSub('form-edits', name) ?? noEdits;
  return {
    formValues: formValuesOf(edits, record),
    /** What it would show without what is not sent yet. */
    originalValues: formValuesOf({ ...edits, entered: {} }, record),
    isChanged: Object.keys(changesIn(edits)).length > 0,
    /** At once: a save may follow the last letter before the queue has moved. */
    edit: (fields: Partial<Values>) => dispatchSync(['form-edited', name, fields, record]),
  };
}
