/**
 * A state container with one queue of events, pure handlers, effects, flows (see `Flow`) and memoised
 * subscriptions. It knows nothing of the app: the app's modules add their own types to these interfaces:
 *
 *   declare module '@/store' {
 *     interface State { recipes: Record<string, Recipe> }
 *     interface Events { 'rename-recipe': [uuid: string, name: string] }
 *     interface Effects { 'send-recipe': Recipe }
 *     interface Subs { recipe: (uuid: string) => Recipe | undefined }
 *   }
 */
import { store } from './store';
import type { AnyEvent, EventOf, Flow, QueryOf } from './types';

// biome-ignore lint/suspicious/noEmptyInterface: filled by the app's modules
export interface State {}
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app's modules
export interface Events {}
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app's modules
export interface Subs {}
export interface Effects {
  dispatch: AnyEvent;
  /** Dispatches the events in order. False entries are left out: `isRead && ['get-asset-groups']`. */
  'dispatch-n': readonly (AnyEvent | false | null | undefined)[];
  /** Starts a flow: a sequence of steps, such as those of the launch. See `Flow`. */
  'async-flow': Flow;
}

export { Store, store } from './store';
export type * from './types';
export { useSub } from './useSub';

/** Queues an event; it is handled after those queued before it. */
export function dispatch<K extends keyof Events>(event: EventOf<K>): void {
  store.dispatch(event as AnyEvent);
}
/** Handles an event at once, ahead of the queue. */
export function dispatchSync<K extends keyof Events>(event: EventOf<K>): void {
  store.dispatchSync(event as AnyEvent);
}
/** The current value of a subscription. Components use `useSub` instead. */
export function readSub<K extends keyof Subs>(...query: QueryOf<K>): ReturnType<Subs[K]> {
  return store.read(query);
}
export function getState(): State {
  return store.getState();
}

/**
 * A subscription computed from others: `derive(uuid => [['query', 'asset-groups']], ([slot], uuid) => …)`.
 * Use it for values that are slow to compute: they are computed again only when their inputs change.
 */
export function derive<const Q extends readonly QueryOf<keyof Subs>[], A extends unknown[], R>(
  inputs: (...args: A) => Q,
  compute: (
    values: {
      [I in keyof Q]: Q[I] extends readonly [infer K extends keyof Subs, ...unknown[]]
        ? ReturnType<Subs[K]>
        : never;
    },
    ...args: A
  ) => R,
): { inputs: (...args: A) => Q; compute: (inputs: never, ...args: A) => R } {
  return { inputs, compute: compute as (inputs: never, ...args: A) => R };
}
