/*
 * Runs the registration for push notifications through the real store events, and checks which
 * mutations are sent and which token reaches the chat. The device module is mocked, so the test
 * plays the phone's part and calls `onRegister` itself.
 */
import { keystoreNames } from '@/device/keystore';
import { registerForPushNotifications } from '@/device/pushNotifications';
import { asId } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { dispatch, type State, store } from '@/store';
import { updatesPart } from '..';

jest.mock('@/device/pushNotifications');

/**
 * Filled by the `mutate` handler below, which records the document and its variables and gives no
 * answer.
 */
const sent: unknown[][] = [];
const chat = jest.fn();

beforeAll(() => {
  setLogLevel('fatal');
  store.register(updatesPart);
  store.register({
    events: { mutate: (_, document, { variables }) => void sent.push([document, variables]) },
    effects: { 'call-intercom': chat, 'store-to-async-storage': () => {} },
  });
});

const register = 'mutation/app-register-mutation';
const update = 'mutation/app-update-device-token';

// The columns are the title, the installations the user already has, the tokens in order of
// arrival, and the expected mutations. In the first row the token belongs to "tablet", so "phone"
// still has to register, but only once for two sign-ins.
test.each<[string, { id: string; deviceToken: string }[], string[], unknown[][]]>([
  [
    'a new installation that gets its token twice',
    [{ id: 'tablet', deviceToken: 'T' }],
    ['T', 'T'],
    [[register, { id: 'phone', deviceToken: 'T', platform: 'ios' }]],
  ],
  ['a known token', [{ id: 'phone', deviceToken: 'T' }], ['T'], []],
  [
    'a changed token',
    [{ id: 'phone', deviceToken: 'T' }],
    ['U'],
    [[update, { id: 'phone', deviceToken: 'U' }]],
  ],
])('registration for push: %s', async (_, apps, tokens, expected) => {
  // The cases share this array, so it is emptied in place.
  sent.length = 0;
  chat.mockClear();
  store.reset({
    ...initialState(),
    store: { auth: { user: { id: asId('mia'), email: 'mia@example.test' } } },
    keystore: { [keystoreNames.deviceUuid]: 'phone' },
    data: { queries: { 'initial-data': { data: { me: { apps } } } }, mutations: {} },
  } as State);

  // The app registers for push notifications at each sign-in.
  for (const token of tokens) {
    dispatch(['app-register']);
    // The callbacks exist only once the store has handled the event.
    await store.settled();
    const [callbacks] = (registerForPushNotifications as jest.Mock).mock.lastCall;
    callbacks.onRegister({ token, os: 'ios' });
    await store.settled();
  }
  expect(sent).toEqual(expected);
  // The chat gets the token even when no mutation is needed.
  expect(chat).toHaveBeenLastCalledWith(['send-push-token', tokens.at(-1)]);
});
