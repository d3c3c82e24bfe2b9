import type { Effects, Events, State, Subs } from './index';

/** An event as data: its id, then its arguments. */
export type EventOf<K extends keyof Events> = K extends keyof Events ? [K, ...Events[K]] : never;
export type AnyEvent = EventOf<keyof Events>;

/** What a handler works with. */
export interface Context {
  /** The draft: change it in place. Never hand parts of it to an effect; `state` holds the same values plain. */
  db: State;
  /** The state as it was before this event, to read from and to pass on. */
  state: State;
  /** Milliseconds since the epoch. */
  now: number;
  /** A fresh random UUID at each call. */
  newId: () => string;
}

/** For what looks through long lists in the state, and changes only its finds in the draft. */
export type Drafted = Pick<Context, 'db' | 'state'>;

export type EffectMap = Partial<Effects>;

// biome-ignore lint/suspicious/noConfusingVoidType: a handler that only changes the state returns nothing
type Handler<K extends keyof Events> = (context: Context, ...args: Events[K]) => EffectMap | void;

/** A subscription as data: its id, then its arguments. */
export type QueryOf<K extends keyof Subs> = K extends keyof Subs ? [K, ...Parameters<Subs[K]>] : never;

/**
 * A value derived from other subscriptions: computed again only when one of them changes.
 * Made with `derive`.
 */
export interface Derived<K extends keyof Subs> {
  inputs: (...args: Parameters<Subs[K]>) => readonly QueryOf<keyof Subs>[];
  compute: (inputs: never, ...args: Parameters<Subs[K]>) => ReturnType<Subs[K]>;
}
type SubHandler<K extends keyof Subs> =
  ((state: State, ...args: Parameters<Subs[K]>) => ReturnType<Subs[K]>) | Derived<K>;

interface InterceptedEvent {
  event: AnyEvent;
  before: State;
  /** Only in the after-step. The same object as `before` when the handler changed nothing. */
  after?: State;
  effects?: EffectMap;
}
/** Runs around every handler: reports, never changes anything. */
export interface Interceptor {
  id: string;
  before?: (event: InterceptedEvent) => void;
  after?: (event: InterceptedEvent) => void;
}

export interface FlowRule {
  when: 'seen?' | 'seen-all-of?' | 'seen-any-of?';
  events: readonly (keyof Events)[];
  dispatch: readonly AnyEvent[];
  halt?: boolean;
}
/** Rules over events as data. Each rule fires at most once in the life of the flow. */
export interface Flow {
  id: string;
  firstEvent: AnyEvent;
  rules: readonly FlowRule[];
}

/** What a part of the app brings to the store. Write `{ … } satisfies StorePart['events']`: the ids stay known. */
export interface StorePart {
  events?: { [K in keyof Events]?: Handler<K> };
  effects?: { [K in keyof Effects]?: (value: Effects[K]) => void };
  subs?: { [K in keyof Subs]?: SubHandler<K> };
}

type IdsIn<Part, Kind extends keyof StorePart> = Part extends Record<Kind, infer Ids> ? keyof Ids : never;

/** The ids that are declared, and that neither the store itself nor any of these parts handles. */
export type Unhandled<Parts> =
  | Exclude<keyof Events, IdsIn<Parts, 'events'>>
  | Exclude<keyof Effects, IdsIn<Parts, 'effects'> | 'dispatch' | 'dispatch-n' | 'async-flow'>
  | Exclude<keyof Subs, IdsIn<Parts, 'subs'>>;
