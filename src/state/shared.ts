/** The small events and subscriptions through which every feature uses the shared parts of the state. */
import type { RequestProblem } from '@/backend';
import { type Path, setAt, valueAt } from '@/lib/paths';
import { dispatch, type State, type StorePart, useSub } from '@/store';
import {
  type AnswerOf,
  type Flags,
  type Forms,
  type QueryName,
  type QuerySlot,
  type RequestKey,
  slotName,
} from './index';
import { type ModalContent, messageText, withMessage } from './messages';

/** A file or photo as the content viewer shows it. */
export interface ViewedContent {
  category?: string | null;
  mediaType?: string | null;
  imageLink?: string | null;
  link?: string | null;
}
const viewable = ['image', 'video', 'receipt', 'document', 'nameplate'];

type FlagPath = keyof Flags | readonly [keyof Flags, ...string[]];

declare module './index' {
  interface SessionState {
    serverError?: RequestProblem | null;
    modal?: ModalContent | null;
    /** Messages that show once the earlier ones are closed. */
    waitingMessages?: readonly ModalContent[];
    content?: ViewedContent | null;
    /** The app was in the background for so long that screens load their data again. */
    contentOutdated?: boolean;
    /** When the app went to the background, in milliseconds. */
    appInactiveStartTime?: number | null;
  }
}
declare module '@/store' {
  interface Events {
    /** Stores a value at a path of the state, and creates missing levels. */
    'assoc-in': [path: Path, value: unknown];
    /** Sets a flag, or flips it if the value is null or absent. A path sets a nested flag. */
    toggle: [flag: FlagPath, value?: unknown];
    /** Shows an error from the backend in a dialog; null closes the dialog. */
    'toggle-error-modal': [error: RequestProblem | null];
    /** Shows a message over all screens, once earlier messages are closed; null closes the current one. */
    modal: [content: ModalContent | null];
    /**
     * Removes a message, whether it is open or still waiting. Used when another message explains the real
     * cause.
     */
    'message-taken-back': [content: ModalContent];
    /** Opens the content viewer. Does nothing if the viewer cannot show files of this category. */
    'show-content': [content: ViewedContent];
    'hide-content': [];
    'content-updated': [];
  }
  interface Subs {
    /** Read it through `useFlag`, which knows the flag's type. */
    toggled: (flag: FlagPath) => unknown;
    /** Read it through `useAnswer`, which knows the answer's type. */
    query: (key: RequestKey) => QuerySlot | undefined;
    mutation: (key: string | readonly unknown[]) => { loading?: boolean } | undefined;
    /** Read it through `useForm`. */
    form: (form: keyof Forms) => unknown;
    'online?': () => boolean | null;
    modal: () => ModalContent | null | undefined;
    content: () => ViewedContent | null | undefined;
    'server-error': () => RequestProblem | null | undefined;
    'content-loading': () => boolean;
    'content-outdated': () => boolean;
  }
}

const flagPath = (flag: FlagPath): Path => (typeof flag === 'string' ? [flag] : flag);

const messagesIn = ({ session: { modal, waitingMessages = [] } }: State): readonly ModalContent[] =>
  modal ? [modal, ...waitingMessages] : [];

function showMessages(db: State, [first, ...others]: readonly ModalContent[]): void {
  db.session.modal = first ?? null;
  db.session.waitingMessages = others;
}

export const sharedEvents = {
  'assoc-in': ({ db }, path, value) => setAt(db, path, value),
  toggle: ({ db, state }, flag, value) => {
    const path = flagPath(flag);
    setAt(db.session.toggled, path, value ?? !valueAt(state.session.toggled, path));
  },
  'toggle-error-modal': ({ db }, error) => {
    db.session.serverError = error;
  },
  modal: ({ db, state }, content) => {
    const messages = messagesIn(state);
    showMessages(db, content === null ? messages.slice(1) : withMessage(messages, content));
  },
  'message-taken-back': ({ db, state }, content) =>
    showMessages(
      db,
      messagesIn(state).filter(message => messageText(message) !== messageText(content)),
    ),
  'show-content': ({ db }, content) => {
    if (viewable.includes(content.category ?? '')) db.session.content = content;
  },
  'hide-content': ({ db }) => {
    db.session.content = null;
  },
  'content-updated': ({ db }) => {
    db.session.contentOutdated = false;
  },
} satisfies StorePart['events'];

export const sharedSubs = {
  toggled: (state, flag) => valueAt(state.session.toggled, flagPath(flag)),
  query: (state, key) => state.data.queries[slotName(key)],
  mutation: (state, key) => state.data.mutations[slotName(key)],
  form: (state, form) => state.forms[form],
  'online?': state => state.session.online,
  modal: state => state.session.modal,
  content: state => state.session.content,
  'server-error': state => state.session.serverError,
  'content-loading': state => state.session.contentLoading === true || !!state.session.saves?.length,
  'content-outdated': state => state.session.contentOutdated === true,
} satisfies StorePart['subs'];

export const useFlag = <F extends keyof Flags>(flag: F) => useSub('toggled', flag) as Flags[F] | undefined;
/** Sets a flag. To flip one, dispatch `toggle` without a value. */
export const setFlag = (flag: FlagPath, value: unknown) => dispatch(['toggle', flag, value]);

/** Shows the backend's error message in a dialog; null closes the dialog. */
export const showServerError = (problem: RequestProblem | null) => dispatch(['toggle-error-modal', problem]);

export const useForm = <F extends keyof Forms>(form: F) => useSub('form', form) as Forms[F] | undefined;

/** A path sets a nested field, such as `['address', 'postalCode']`. */
export function setFormField<F extends keyof Forms, K extends keyof Forms[F]>(
  form: F,
  field: K,
  value: Forms[F][K],
): void;
export function setFormField(form: keyof Forms, path: readonly [string, ...string[]], value: unknown): void;
export function setFormField(form: string, field: string | readonly string[], value: unknown): void {
  dispatch(['assoc-in', ['forms', form, ...(typeof field === 'string' ? [field] : field)], value]);
}

/** The slot of a request: its loading flag, its last answer, its error. */
export const useAnswer = <const K extends RequestKey>(key: K) =>
  useSub('query', key) as QuerySlot<AnswerOf<K>> | undefined;
/** Like `useAnswer`, for code outside components, such as handlers. */
export const answerIn = <const K extends RequestKey>(state: State, key: K) =>
  state.data.queries[slotName(key)] as QuerySlot<AnswerOf<K>> | undefined;
/**
 * The stored answers to all queries of one name. For `asset`, there is one answer for each loaded item, with
 * the key `['asset', uuid]`.
 */
export function answersIn<const N extends QueryName>(state: State, name: N) {
  const start = slotName([name]).replace(/]$/, ',');
  return Object.keys(state.data.queries)
    .filter(key => key.startsWith(start))
    .map(key => state.data.queries[key] as QuerySlot<AnswerOf<N>> | undefined);
}
