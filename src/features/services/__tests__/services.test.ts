/*
 * Plays events through a real store and checks which events and effects a received link causes.
 * `play` registers the services part, then mock effects under the same names, so no device code is
 * needed. It waits until the store has settled and returns the caused events, the mock and the
 * final state.
 */
import { asId } from '@/lib/ids';
import { initialState } from '@/state/initial';
import { type AnyEvent, Store } from '@/store';
import { servicesPart } from '..';

async function play(...events: AnyEvent[]) {
  const store = new Store();
  const dispatched: AnyEvent[] = [];
  const service = jest.fn();
  const effects = Object.fromEntries(
    Object.keys(servicesPart.effects ?? {}).map(id => [id, (value: unknown) => service(id, value)]),
  );
  // The order matters: the second part reuses the effect names of the first, to put the mock in
  // their place.
  store.register(servicesPart);
  store.register({
    effects: effects as object,
    events: {
      'show-above': () => {},
      toggle: () => {},
      mutate: () => {},
      'auth-none': ({ db }) => {
        // `branch-received` holds a link back only if the check has finished and no user is
        // stored, so this creates just that state.
        Object.assign(db, { session: { authCheckFinished: true }, store: {} });
      },
      'store-auth': ({ db }) => {
        db.store.auth = { user: { id: asId('u1'), email: 'mia@example.test' } };
      },
    },
  });
  const state = initialState();
  // Gives `groupIn` a name to find for `g1`. `g2` is not in the data, so its name is expected to
  // be undefined.
  state.data.queries['asset-groups'] = { data: { property: { assetGroups: [{ id: 'g1', name: 'Attic' }] } } };
  store.reset(state);
  store.watchEvents(seen => dispatched.push(seen));
  for (const event of events) store.dispatch(event);
  await store.settled();
  // Drops as many events from the front as the test played. After a single event, the rest is what
  // it caused.
  return { dispatched: dispatched.slice(events.length), service, state: store.getState() };
}

// An asset wins over a group in the same link, and a referral needs both its id and its type.
test.each([
  [{ asset: 'a1', group: 'g1' }, [['show-above', 'asset', { id: 'a1', shouldFetch: true }]]],
  [{ group: 'g1' }, [['show-above', 'asset-group', { data: { id: 'g1', name: 'Attic' } }]]],
  [{ group: 'g2' }, [['show-above', 'asset-group', { data: { id: 'g2', name: undefined } }]]],
  [
    { group: 'g2', 'referrer-id': 'u1', 'referral-type': 'PRO' },
    [
      ['show-above', 'asset-group', { data: { id: 'g2', name: undefined } }],
      [
        'mutate',
        'mutation/user-referral-create',
        expect.objectContaining({ variables: { referrerId: 'u1', referralType: 'PRO' } }),
      ],
    ],
  ],
  [{ 'referrer-id': 'u1' }, []],
  [null, []],
])('opening a link with %j', async (params, expected) => {
  const link = { error: null, uri: null, params };
  const { dispatched, service, state } = await play(['branch-received', link]);
  expect(dispatched).toEqual(expected);
  expect(state.session.branch?.data).toEqual(link);
  // The message depends on all fields of the link: null `params` count as empty here because
  // `error` and `uri` are null too.
  const message = params ? 'Non-empty branch bundle!' : 'Empty branch bundle';
  expect(service).toHaveBeenCalledWith('capture-crash-message', [message, { extra: { bundle: link } }]);
});

test('a link received while nobody is signed in opens after the next sign-in', async () => {
  const link = { error: null, uri: null, params: { asset: 'a1' } };
  // The first `branch-received` only stores the link as waiting. `branch-subscribe` then
  // dispatches it again, now with a user, so the asset opens once.
  const { dispatched } = await play(
    ['auth-none'],
    ['branch-received', link],
    ['store-auth', null],
    ['branch-subscribe'],
  );
  expect(dispatched.filter(([id]) => id === 'show-above')).toHaveLength(1);
});
