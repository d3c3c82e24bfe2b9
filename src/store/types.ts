import type { Effects, Events, State, Subs } from './index';

/** An event as data: its id, then its arguments. */
export type EventOf<K extends keyof Events> = K extends keyof Events ? [K, ...Events[K]] : never;
export type AnyEvent = EventOf<keyof Events>;

/** The first argument of every event handler. */
export interface Context {
  /**
   * The draft of the new state: change it in place. It is invalid after the handler has returned, so
   * callbacks must use `state` instead.
   */
  db: State;
  /** The state as it was before this event. It stays valid after the handler has returned. */
  state: State;
  /** Milliseconds since the epoch. */
  now: number;
  /** A fresh random UUID at each call. */
  newId: () => string;
}

/**
 * For functions that change entries of a long list. They find the entry in `state` and change it in `db`,
 * because searching the draft `db` is slow.
 */
export type Drafted = Pick<Context, 'db' | 'state'>;

export type EffectMap = Partial<Effects>;

// biome-ignore lint/suspicious/noConfusingVoidType: a handler that only changes the state returns nothing
type Handler<K extends keyof Events> = (context: Context, ...args: Events[K]) => EffectMap | void;

/** A subscription as data: its id, then its arguments. */
export type QueryOf<K extends keyof Subs> = K extends keyof Subs ? [K, ...Parameters<Subs[K]>] : never;

/**
 * A value derived from other subscriptions. It is computed again only when one of them changes. Create it
 * with `derive`.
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
  /** Only set for the `after` callback. The same object as `before` if the handler changed nothing. */
  after?: State;
  effects?: EffectMap;
}
/** Is called before and after every event handler. It only reports, and never changes anything. */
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
/**
 * A sequence of steps, such as those of the app's launch. Each rule is a step: it waits until its `events`
 * were handled, then dispatches the events in its `dispatch`. Each rule runs only once.
 */
export interface Flow {
  id: string;
  firstEvent: AnyEvent;
  rules: readonly FlowRule[];
}

/**
 * What a part of the app adds to the store. Write `{ … } satisfies StorePart`. If you declared a variable of
 * this type instead, TypeScript would not know which events the part handles.
 */
export interface StorePart {
  events?: { [K in keyof Events]?: Handler<K> };
  effects?: { [K in keyof Effects]?: (value: Effects[K]) => void };
  subs?: { [K in keyof Subs]?: SubHandler<K> };
}

type IdsIn<Part, Kind extends keyof StorePart> = Part extends Record<Kind, infer Ids> ? keyof Ids : never;

/**
 * The declared events, effects and subscriptions that none of the `Parts` handles. `start/features.ts` uses
 * this type to make the compiler report a forgotten handler. The store itself handles the three effects named
 * here.
 */
export type Unhandled<Parts> =
  | Exclude<keyof Events, IdsIn<Parts, 'events'>>
  | Exclude<keyof Effects, IdsIn<Parts, 'effects'> | 'dispatch' | 'dispatch-n' | 'async-flow'>
  | Exclude<keyof Subs, IdsIn<Parts, 'subs'>>;
