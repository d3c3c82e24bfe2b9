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
 * Answers by the name of their request key, which is that of their document: the key `['asset', uuid]` holds
 * an answer to `query/asset`.
 */
interface QueryAnswers extends DocumentAnswers {
  'selected-property-data': AnswerTo<'query/property'> | AnswerTo<'query/property-by-uuid'>;
}
export type QueryName = keyof QueryAnswers;
/** Where an answer is kept: a name, or a name with what tells one answer from the other. */
export type RequestKey<N extends QueryName = QueryName> = N | readonly [N, ...(string | object)[]];

/** Flags of prompts, overlays and screen modes. Most are true, false or absent. */
export interface Flags {
  firstLaunchTutorialSeen: boolean;
  isLandscapeOrientation: boolean;
  /** An item could not be created for lack of a connection: the app asks what to do. */
  showAssetCreateOfflinePrompt: OfflinePrompt | false;
  /** A home's changes could not be sent. Closing this leaves its form as it is. */
  showPropertyCreateOfflineModal: Pick<OfflinePrompt, 'retry'> | false;
}
interface OfflinePrompt {
  retry: () => void;
  close: () => void;
}

/** Values of forms that outlive their screen, by form. Sign-out clears them. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Forms {}

export interface SessionState {
  /** null while a connection that came back, or has changed, is being confirmed. Only false counts as offline. */
  online: boolean | null;
  /** The shared loading bar. */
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
  /** Still loading, but it was refused before, or has had no answer for long: nobody should just be left waiting. */
  isStalled?: boolean;
  /** Absent until the first answer. */
  data?: T;
  /** It was loaded before a change that got no answer, and may be out of date. Whoever shows it asks again. */
  isInvalidated?: boolean;
  error?: unknown;
}

declare module '@/store' {
  interface State {
    session: SessionState;
    store: Partial<StoredState>;
    /** What the secure store held at start, by name. */
    keystore: Partial<Record<string, string | null>>;
    data: {
      queries: Partial<Record<string, QuerySlot>>;
      mutations: Partial<Record<string, { loading?: boolean }>>;
    };
    forms: Partial<Forms>;
  }
}

/** The name under which the state keeps the answer of a request key. */
export const slotName = (key: RequestKey | string | readonly unknown[]): string =>
  typeof key === 'string' ? key : JSON.stringify(key);

export type AnswerOf<K> = K extends QueryName
  ? QueryAnswers[K]
  : K extends readonly [infer N extends QueryName, ...unknown[]]
    ? QueryAnswers[N]
    : unknown;
