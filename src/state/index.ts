/**
 * The application state: what several screens share. Handlers change it, screens read it through
 * subscriptions. What only one screen needs stays in that screen.
 *
 * A feature adds its own flags and forms to the interfaces below:
 *
 *   declare module '@/state' {
 *     interface Forms { recipe: { title?: string } }
 *     interface Flags { showRecipeMenu: { uuid: Uuid } }
 *   }
 */
import type { AnswerTo, QueryKey } from '@/backend';

type DocumentAnswers = { [K in QueryKey as K extends `query/${infer Name}` ? Name : never]: AnswerTo<K> };

/**
 * The type of each answer, by the first part of its request key. For most queries, this part is the name of
 * the GraphQL document: the answer to `query/asset` has the key `['asset', uuid]`. The exceptions are listed
 * here.
 */
interface QueryAnswers extends DocumentAnswers {
  'selected-property-data': AnswerTo<'query/property'> | AnswerTo<'query/property-by-uuid'>;
}
export type QueryName = keyof QueryAnswers;
/**
 * The key of an answer in the state: the name of the GraphQL document, such as `'timeline'`. If the state
 * keeps several answers to one document, arguments tell them apart: `['asset', uuid]`.
 */
export type RequestKey<N extends QueryName = QueryName> = N | readonly [N, ...(string | object)[]];

/** Flags of prompts, overlays and screen modes. Most are true, false or absent. */
export interface Flags {
  firstLaunchTutorialSeen: boolean;
  isLandscapeOrientation: boolean;
  /** Shown when an item could not be created because the phone is offline. */
  showAssetCreateOfflinePrompt: OfflinePrompt | false;
  /**
   * Shown when a home could not be saved because the phone is offline. Needs no `close`, as the form simply
   * stays open.
   */
  showPropertyCreateOfflineModal: Pick<OfflinePrompt, 'retry'> | false;
}
interface OfflinePrompt {
  retry: () => void;
  close: () => void;
}

/** Form values that are kept when the form's screen closes, by form. Signing out clears them. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Forms {}

export interface SessionState {
  /** false: the phone is offline. null: the connection seems to be back, and the app is checking it. */
  online: boolean | null;
  /** Shows the loading bar in the header. Running saves show it even without this flag. */
  contentLoading?: boolean;
  /** A random UUID for each launch. */
  id: string;
  toggled: Partial<Flags>;
}
/** Survives a restart: each field is one entry of the key-value store. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface StoredState {}

export interface QuerySlot<T = unknown> {
  loading?: boolean;
  /** Still loading, but after a failed attempt or a long wait: screens offer a retry, not just a spinner. */
  isStalled?: boolean;
  /** Absent until the first answer. */
  data?: T;
  /**
   * A mutation got no answer after this data was loaded, and may have changed it. Screens that show the data
   * load it again.
   */
  isInvalidated?: boolean;
  error?: unknown;
}

declare module '@/store' {
  interface State {
    session: SessionState;
    store: Partial<StoredState>;
    /** Values from the phone's secure store, by name. They are read at launch. */
    keystore: Partial<Record<string, string | null>>;
    data: {
      queries: Partial<Record<string, QuerySlot>>;
      mutations: Partial<Record<string, { loading?: boolean }>>;
    };
    forms: Partial<Forms>;
  }
}

/**
 * Converts the key of a request to the name of its slot in `data.queries` or `data.mutations`. The slot of a
 * query keeps the backend's answer.
 */
export const slotName = (key: RequestKey | string | readonly unknown[]): string =>
  typeof key === 'string' ? key : JSON.stringify(key);

export type AnswerOf<K> = K extends QueryName
  ? QueryAnswers[K]
  : K extends readonly [infer N extends QueryName, ...unknown[]]
    ? QueryAnswers[N]
    : unknown;
