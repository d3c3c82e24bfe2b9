/**
 * The state container: one queue of events, pure handlers, effects, flows of rules over events, and
 * memoised subscriptions. It knows nothing of the app; whoever uses it adds to the four interfaces:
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
  /** One after the other. What is false is left out: `isRead && ['get-asset-groups']`. */
  'dispatch-n': readonly (AnyEvent | false | null | undefined)[];
  /** Starts a flow; see `Flow`. */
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
/** The value of a subscription now; components use `useSub`. */
export function readSub<K extends keyof Subs>(...query: QueryOf<K>): ReturnType<Subs[K]> {
  return store.read(query);
}
export function getState(): State {
  return store.getState();
}

/**
 * A subscription computed from others: `derive(uuid => [['query', 'groups']], ([slot], uuid) => …)`.
 * Reading many things of the state? Derive, so that other changes do not compute it again.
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
