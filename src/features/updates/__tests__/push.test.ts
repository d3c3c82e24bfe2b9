import { keystoreNames } from '@/device/keystore';
import { configurePushNotifications } from '@/device/pushNotifications';
import { setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { dispatch, type State, store } from '@/store';
import { updatesPart } from '..';

jest.mock('@/device/pushNotifications');

const sent: unknown[][] = [];
const stored = jest.fn();
const chat = jest.fn();

beforeAll(() => {
  setLogLevel('fatal');
  store.register(updatesPart);
  store.register({
    events: { mutate: (_, document, { variables }) => void sent.push([document, variables]) },
    effects: { 'store-to-keystore': stored, 'call-intercom': chat },
  });
});

const register = 'mutation/app-register-mutation';
const update = 'mutation/app-update-device-token';

test.each<[string, string | null, { id: string; deviceToken: string }[], string[], unknown[][]]>([
  [
    'a new installation, told its token twice',
    null,
    [{ id: 'tablet', deviceToken: 'T' }],
    ['T', 'T'],
    [[register, { id: 'new-id', deviceToken: 'T', platform: 'ios' }]],
  ],
  ['a known token', 'phone', [{ id: 'phone', deviceToken: 'T' }], ['T'], []],
  [
    'a changed token',
    'phone',
    [{ id: 'phone', deviceToken: 'T' }],
    ['U'],
    [[update, { id: 'phone', deviceToken: 'U' }]],
  ],
])('registration for push: %s', async (_, deviceId, apps, tokens, expected) => {
  sent.length = 0;
  chat.mockClear();
  const ids = ['new-id', 'another-id'];
  store.options = { newId: () => ids.shift() ?? '' };
  store.reset({
    ...initialState(),
    keystore: { [keystoreNames.deviceUuid]: deviceId },
    data: { queries: { 'initial-data': { data: { me: { apps } } } }, mutations: {} },
  } as State);

  // The boot flow and a later sign-in both register.
  for (const token of tokens) {
    dispatch(['app-register']);
    await store.settled();
    const [callbacks] = (configurePushNotifications as jest.Mock).mock.lastCall;
    callbacks.onRegister({ token, os: 'ios' });
    await store.settled();
  }
  expect(sent).toEqual(expected);
  expect(chat).toHaveBeenLastCalledWith(['send-push-token', tokens.at(-1)]);
  expect(stored).toHaveBeenLastCalledWith({ [keystoreNames.deviceUuid]: deviceId ?? 'new-id' });
});
