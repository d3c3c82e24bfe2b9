import { supportPart } from '@/features/support';
import { initialState } from '@/state/initial';
import { type AnyEvent, Store } from '@/store';
import { servicesPart } from '..';

const item = { manufacturerName: 'Acme', modelNumber: 'X1', tagName: 'Kettle' };

async function play(event: AnyEvent) {
  const store = new Store();
  const dispatched: AnyEvent[] = [];
  const service = jest.fn();
  const effects = Object.fromEntries(
    Object.keys(servicesPart.effects ?? {}).map(id => [id, (value: unknown) => service(id, value)]),
  );
  store.register(servicesPart);
  store.register(supportPart);
  store.register({
    effects: effects as object,
    events: { 'navigate-to': () => {}, toggle: () => {}, mutate: () => {} },
  });
  const state = initialState();
  state.data.queries['asset-groups'] = { data: { property: { assetGroups: [{ id: 'g1', name: 'Attic' }] } } };
  store.reset(state);
  store.watchEvents(seen => dispatched.push(seen));
  store.dispatch(event);
  await store.settled();
  return { dispatched: dispatched.slice(1), service, state: store.getState() };
}

test.each([
  [{ asset: 'a1', group: 'g1' }, [['navigate-to', 'asset', { id: 'a1', shouldFetch: true }]]],
  [{ group: 'g1' }, [['navigate-to', 'asset-group', { data: { id: 'g1', name: 'Attic' } }]]],
  [{ group: 'g2' }, [['navigate-to', 'asset-group', { data: { id: 'g2', name: undefined } }]]],
  [
    { group: 'g2', 'referrer-id': 'u1', 'referral-type': 'PRO' },
    [
      ['navigate-to', 'asset-group', { data: { id: 'g2', name: undefined } }],
      [
        'mutate',
        'mutation/user-referral-create',
        expect.objectContaining({ variables: { referrerId: 'u1', referralType: 'PRO' } }),
      ],
    ],
  ],
  [{ 'referrer-id': 'u1' }, []],
  [null, []],
])('a link with %j', async (params, expected) => {
  const link = { error: null, uri: null, params };
  const { dispatched, service, state } = await play(['branch-received', link]);
  expect(dispatched).toEqual(expected);
  expect(state.session.branch?.data).toEqual(link);
  const message = params ? 'Non-empty branch bundle!' : 'Empty branch bundle';
  expect(service).toHaveBeenCalledWith('capture-crash-message', [message, { extra: { bundle: link } }]);
});

test('feedback on an item opens the chat with a text about it', async () => {
  const { service } = await play(['on-asset-details-feedback', item]);
  expect(service).toHaveBeenCalledWith('call-intercom', [
    'display-message-composer',
    expect.stringMatching(
      /^Hi Abodely,\nSomething seems wrong with my:\nhttps?:.*Acme\/X1\nBrand: Acme\nModel: X1\nType: Kettle\nand\.\.\.$/,
    ),
  ]);
});

test('requests for help name the user and the item', async () => {
  const email = await play(['request-help-by-email', 'documents', item]);
  expect(email.service).toHaveBeenCalledWith('send-email', {
    emails: [expect.stringContaining('@')],
    subject: 'The Rendo App - Item document request',
    body: 'Hello Rendo App! Can you help me find documents for:\n\n\nAcme\nX1\nKettle',
  });
  const chat = await play(['request-help-in-chat', 'parts', { ...item, modelNumber: null }]);
  expect(chat.service).toHaveBeenCalledWith('call-intercom', [
    'display-message-composer',
    "Hi Abodely, \nCan you help me find parts for Brand: Acme, \nModel: , \nType: Kettle\n\nSpecifically, I'm looking for this part: ",
  ]);
});
