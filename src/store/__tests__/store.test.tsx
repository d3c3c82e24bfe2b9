/*
 * Runs small events through a store and checks the order in which they are handled, what effects
 * receive, what an error leaves behind, how a flow fires its rules, and when values and components
 * are refreshed. Most tests build their own store with `newStore`. The rendering test uses the
 * shared `store`, because `useSub` reads from that one. Dispatched events wait in a queue, so a
 * test awaits `settled()` before it looks at their results.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type AnyEvent, derive, dispatch, type Flow, type State, Store, store, useSub } from '@/store';

interface Shelf {
  books: Record<string, { title: string }>;
  log: string[];
}
declare module '@/store' {
  interface State {
    shelf?: Shelf;
  }
  interface Events {
    'test/rename': [id: string, title: string];
    'test/log': [text: string];
    'test/fail': [];
  }
  interface Subs {
    'test/book': (id: string) => { title: string } | undefined;
    'test/titles': () => string[];
    'test/shelf': () => Shelf;
  }
}

/**
 * Works on a draft as well as on a finished state. The cast hides that `shelf` is optional, so the
 * state must first be filled by `start()`.
 */
const shelf = (state: State) => state.shelf as Shelf;

const part = {
  events: {
    'test/rename': ({ db }: { db: State }, id: string, title: string) => {
      const book = shelf(db).books[id];
      if (!book) return;
      book.title = title;
      // `book` is part of the draft here. The effect must receive it as a plain value.
      return { 'test/effect': { book }, dispatch: ['test/log', `renamed ${id}`] as AnyEvent };
    },
    'test/log': ({ db }: { db: State }, text: string) => {
      shelf(db).log.push(text);
    },
    'test/fail': ({ db }: { db: State }) => {
      // Changes the draft before throwing, so that a test can tell whether a half-finished change
      // reaches the state.
      shelf(db).log.push('half done');
      throw new Error('broken handler');
    },
  },
  subs: {
    'test/book': (state: State, id: string) => shelf(state).books[id],
    'test/shelf': shelf,
    'test/titles': derive(
      () => [['test/shelf']],
      ([shelf]) => Object.values(shelf.books).map(b => b.title),
    ),
  },
};
const start = (): State =>
  ({ shelf: { books: { a: { title: 'A' }, b: { title: 'B' } }, log: [] } }) as unknown as State;

/**
 * `onError` is a mock because the store throws errors again when it has no such callback. `log` is
 * a function since each change produces a new state, and an array read earlier would be outdated.
 */
function newStore() {
  const s = new Store({ onError: jest.fn() });
  const effect = jest.fn();
  s.register(part);
  s.register({ effects: { 'test/effect': effect } as object });
  s.reset(start());
  return { s, effect, log: () => shelf(s.getState()).log };
}

test('events are queued, and a synchronous event is handled at once, ahead of the queue', async () => {
  const { s, log } = newStore();
  // `dispatch` only schedules the draining of the queue as a microtask, so nothing is handled
  // until the `await` below.
  s.dispatch(['test/log', 'queued']);
  s.dispatchSync(['test/log', 'now']);
  expect(log()).toEqual(['now']);
  await s.settled();
  expect(log()).toEqual(['now', 'queued']);
});

test('effects get plain values of the new state', async () => {
  const { s, effect, log } = newStore();
  s.dispatch(['test/rename', 'a', 'Anna']);
  await s.settled();
  expect(effect).toHaveBeenCalledWith({ book: { title: 'Anna' } });
  expect(log()).toEqual(['renamed a']);
});

test('a handler that throws is reported, and does not affect the state or the queue', async () => {
  const { s, log } = newStore();
  s.dispatch(['test/fail']);
  s.dispatch(['test/log', 'next']);
  await s.settled();
  expect(s.options.onError).toHaveBeenCalledWith(expect.objectContaining({ message: 'broken handler' }), [
    'test/fail',
  ]);
  // 'half done' is missing because the draft is dropped when its handler throws.
  expect(log()).toEqual(['next']);
});

test('a flow fires each rule once, in rule order, one queue step after the event', async () => {
  const { s, log } = newStore();
  const say = (text: string): AnyEvent => ['test/log', text];
  const flow: Flow = {
    id: 'test/flow',
    firstEvent: ['test/rename', 'a', 'x'],
    rules: [
      { when: 'seen-all-of?', events: ['test/rename', 'test/fail'], dispatch: [say('all')], halt: true },
      { when: 'seen-any-of?', events: ['test/fail', 'toggle'], dispatch: [say('any 1'), say('any 2')] },
      { when: 'seen?', events: ['test/rename'], dispatch: [say('first')] },
    ],
  };
  s.register({ events: { 'test/start': () => ({ 'async-flow': flow }) } as object });
  s.dispatch(['test/start'] as unknown as AnyEvent);
  await s.settled();
  expect(log()).toEqual(['renamed a', 'first']);

  // A failed event still counts as seen, as watchers run after errors too. The first `test/fail`
  // queues a flow step behind the three events below. That step finds both ids seen, fires the
  // first two rules and halts the flow, so the steps from the second `test/fail` and the rename do
  // nothing. 'renamed a' comes before 'all' because the rename queued it before that step ran.
  s.dispatch(['test/fail']);
  s.dispatch(say('queued behind the event'));
  s.dispatch(['test/fail']);
  s.dispatch(['test/rename', 'a', 'y']);
  await s.settled();
  expect(log().slice(2)).toEqual(['queued behind the event', 'renamed a', 'all', 'any 1', 'any 2']);
});

const renders = { a: 0, b: 0 };
function Book({ id }: { id: 'a' | 'b' }) {
  renders[id] += 1;
  return <Text>{useSub('test/book', id)?.title}</Text>;
}

test('a component renders only when its values change', async () => {
  store.register(part);
  store.register({ effects: { 'test/effect': () => {} } as object });
  store.reset(start());
  render(
    <>
      <Book id="a" />
      <Book id="b" />
    </>,
  );
  // A copy, since `renders` goes on counting. Comparing with it leaves out the renders needed for
  // mounting.
  const before = { ...renders };
  await act(async () => {
    dispatch(['test/rename', 'a', 'Anna']);
    await store.settled();
  });
  expect(screen.getByText('Anna')).toBeTruthy();
  expect(renders).toEqual({ a: before.a + 1, b: before.b });
});

test('a derived value is computed again only when its inputs change, and keeps its identity when equal', async () => {
  const { s } = newStore();
  const titles = s.read(['test/titles']);
  expect(titles).toEqual(['A', 'B']);
  // The log belongs to the shelf, so the input of `test/titles` does change and the titles are
  // computed again. The new array equals the old one, so `read` returns the old one, which `toBe`
  // checks.
  s.dispatch(['test/log', 'something else']);
  await s.settled();
  expect(s.read(['test/titles'])).toBe(titles);
});
