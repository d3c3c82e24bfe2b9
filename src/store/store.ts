import { randomUUID } from 'expo-crypto';
import { create, current, isDraft } from 'mutative';
import { isEqual } from '@/lib/isEqual';
import { startFlow } from './flow';
import type { State, Subs } from './index';
import type { AnyEvent, Context, Derived, EffectMap, Interceptor, QueryOf, StorePart } from './types';

type AnyHandler = (context: Context, ...args: unknown[]) => EffectMap | undefined;
type AnyEffect = (value: unknown) => void;
type AnySub = ((state: State, ...args: unknown[]) => unknown) | Derived<keyof Subs>;

/**
 * A subscription with its `queryKey`. The key is stored because it is too slow to compute after each event.
 */
type KeyedQuery = readonly [query: QueryOf<keyof Subs>, key: string];

interface SubNode {
  /**
   * Only in a derived subscription: the other subscriptions that it reads. They depend only on its arguments,
   * so this list is created once.
   */
  sources?: readonly KeyedQuery[];
  state?: State;
  inputs?: readonly unknown[];
  value: unknown;
  users: number;
}

interface StoreOptions {
  now?: () => number;
  newId?: () => string;
  /** Called with every error that a handler, an effect or an interceptor throws. */
  onError?: (error: unknown, event: AnyEvent) => void;
}

export class Store {
  private state = {} as State;
  private readonly handlers = new Map<string, AnyHandler>();
  private readonly effects = new Map<string, AnyEffect>();
  private readonly subs = new Map<string, AnySub>();
  private readonly nodes = new Map<string, SubNode>();
  private readonly listeners = new Set<() => void>();
  private readonly watchers = new Set<(event: AnyEvent) => void>();
  private interceptors: readonly Interceptor[] = [];
  private queue: AnyEvent[] = [];
  private draining = false;
  private idle: Promise<void> = Promise.resolve();
  options: StoreOptions;

  constructor(options: StoreOptions = {}) {
    this.options = options;
    this.register({
      effects: {
        dispatch: event => this.dispatch(event),
        'dispatch-n': events => {
          for (const event of events) if (event) this.dispatch(event);
        },
        'async-flow': flow => startFlow(this, flow),
      },
    });
  }

  register(part: StorePart): void {
    for (const [id, handler] of Object.entries(part.events ?? {}))
      this.handlers.set(id, handler as AnyHandler);
    for (const [id, effect] of Object.entries(part.effects ?? {})) this.effects.set(id, effect as AnyEffect);
    for (const [id, sub] of Object.entries(part.subs ?? {})) this.subs.set(id, sub as AnySub);
  }

  setInterceptors(interceptors: readonly Interceptor[]): void {
    this.interceptors = interceptors;
  }

  getState(): State {
    return this.state;
  }

  /** Replaces the whole state and empties the queue, for tests and previews. */
  reset(state: State): void {
    this.state = state;
    this.queue = [];
    this.watchers.clear();
    this.notify();
  }

  dispatch(event: AnyEvent): void {
    this.queue.push(event);
    if (this.draining) return;
    this.draining = true;
    this.idle = Promise.resolve().then(() => this.drain());
  }

  dispatchSync(event: AnyEvent): void {
    this.handle(event);
    this.notify();
  }

  /** Resolves when the queue is empty. It does not wait for asynchronous effects. */
  async settled(): Promise<void> {
    while (this.draining) await this.idle;
  }

  /** Calls `watcher` with each event after it was handled. Returns a function that stops this. */
  watchEvents(watcher: (event: AnyEvent) => void): () => void {
    this.watchers.add(watcher);
    return () => this.watchers.delete(watcher);
  }

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  private drain(): void {
    for (let event = this.queue.shift(); event; event = this.queue.shift()) this.handle(event);
    this.draining = false;
    this.notify();
  }

  private notify(): void {
    for (const listener of [...this.listeners]) listener();
  }

  private attempt(event: AnyEvent, step: () => void): void {
    try {
      step();
    } catch (error) {
      if (!this.options.onError) throw error;
      this.options.onError(error, event);
    }
  }

  private handle(event: AnyEvent): void {
    const [id, ...args] = event as [string, ...unknown[]];
    const handler = this.handlers.get(id);
    this.attempt(event, () => {
      if (!handler) throw new Error(`No handler for the event "${id}"`);
      const before = this.state;
      for (const i of this.interceptors) i.before?.({ event, before });
      let effects: EffectMap | undefined;
      const after = create(before, db => {
        const result = handler(
          {
            db: db as State,
            state: before,
            now: this.options.now?.() ?? Date.now(),
            newId: this.options.newId ?? randomUUID,
          },
          ...args,
        );
        effects = result && (withoutDrafts(result, args) as EffectMap);
      }) as State;
      this.state = after;
      for (const i of [...this.interceptors].reverse()) i.after?.({ event, before, after, effects });
      for (const [effect, value] of Object.entries(effects ?? {})) {
        if (value === undefined) continue;
        const run = this.effects.get(effect);
        this.attempt(event, () => {
          if (!run) throw new Error(`No handler for the effect "${effect}", asked for by "${id}"`);
          run(value);
        });
      }
    });
    for (const watcher of [...this.watchers]) watcher(event);
  }

  /**
   * The value of a subscription. If a new value equals the old one, the old object is returned, so that
   * components do not render again.
   */
  read<K extends keyof Subs>(query: QueryOf<K>, key = queryKey(query)): ReturnType<Subs[K]> {
    const node = this.nodes.get(key);
    if (node && node.state === this.state) return node.value as ReturnType<Subs[K]>;
    const [id, ...args] = query as unknown as [string, ...unknown[]];
    const sub = this.subs.get(id);
    if (!sub) throw new Error(`No subscription "${id}"`);

    let sources = node?.sources;
    let inputs: readonly unknown[] | undefined;
    let value: unknown;
    if (typeof sub === 'function') {
      value = sub(this.state, ...args);
    } else {
      sources ??= (sub.inputs as (...a: unknown[]) => QueryOf<keyof Subs>[])(...args).map(q => [
        q,
        queryKey(q),
      ]);
      inputs = sources.map(source => this.read(...source));
      const same =
        node?.inputs?.length === inputs.length && inputs.every((v, i) => Object.is(v, node.inputs?.[i]));
      value = same ? node?.value : (sub.compute as (i: unknown, ...a: unknown[]) => unknown)(inputs, ...args);
    }
    if (node) {
      if (isEqual(node.value, value)) value = node.value;
      Object.assign(node, { state: this.state, inputs, value });
    } else {
      if (this.nodes.size > 5000) this.dropUnused();
      this.nodes.set(key, { sources, state: this.state, inputs, value, users: 0 });
    }
    return value as ReturnType<Subs[K]>;
  }

  /** Keeps the cached value of a subscription while a component uses it. Returns a function to release it. */
  retain(query: QueryOf<keyof Subs>, key = queryKey(query)): () => void {
    this.read(query, key);
    const node = this.nodes.get(key);
    if (node) node.users += 1;
    return () => {
      if (!node) return;
      node.users -= 1;
      if (node.users === 0 && this.nodes.get(key) === node) this.nodes.delete(key);
    };
  }

  private dropUnused(): void {
    for (const [key, node] of this.nodes) if (node.users === 0) this.nodes.delete(key);
  }
}

export const queryKey = (query: readonly unknown[]): string =>
  query.length === 1 ? String(query[0]) : JSON.stringify(query);

/**
 * Replaces every draft in a handler's effects by its plain value, since drafts are invalid after the handler
 * has returned. Skips the arguments of the event: they contain no drafts and can be large.
 */
function withoutDrafts(value: unknown, skip: readonly unknown[]): unknown {
  if (value === null || typeof value !== 'object' || skip.includes(value)) return value;
  if (isDraft(value)) return current(value as object);
  if (Array.isArray(value)) return value.map(v => withoutDrafts(v, skip));
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([k, v]) => [k, withoutDrafts(v, skip)]));
}

export const store = new Store();
