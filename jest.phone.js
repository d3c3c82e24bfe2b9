// Replaces what a phone provides to the app in src/start/__tests__/phone.test.tsx: native code, network and
// backend. To see the app's log, run `LOG_LEVEL=info npm run unit -- phone`.
const { request } = require('node:http');
const { buffer } = require('node:stream/consumers');
const { NativeModules } = require('react-native');
const { startBackend } = require('./e2e/servers');

jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('expo-crypto', () => ({ randomUUID: require('node:crypto').randomUUID }));
jest.mock('expo-tracking-transparency', () => ({ isAvailable: () => false }));
jest.mock('expo-sensors', () => ({ Accelerometer: { isAvailableAsync: async () => false } }));
jest.mock('expo-notifications', () => {
  const listen = () => ({ remove: () => {} });
  let withdrawn = 0;
  return {
    addPushTokenListener: listen,
    addNotificationReceivedListener: listen,
    addNotificationResponseReceivedListener: listen,
    getLastNotificationResponse: () => null,
    AndroidImportance: {},
    setNotificationChannelAsync: async () => {},
    requestPermissionsAsync: async () => ({ granted: true }),
    getDevicePushTokenAsync: async () => ({
      data: `push-token-${withdrawn}`,
      type: require('react-native').Platform.OS,
    }),
    unregisterForNotificationsAsync: async () => {
      withdrawn += 1;
    },
  };
});

// Replaces Node's `FormData` with that of phones, which accepts other values: React Native's, extended by
// Expo.
const { installFormDataPatch } = jest.requireActual('expo/src/winter/FormData');
globalThis.FormData = installFormDataPatch(
  jest.requireActual('react-native/Libraries/Network/FormData').default,
);

/**
 * The address of the machine that serves the bundle. The app has to look for the backend there, because on a
 * phone "localhost" is the phone itself.
 */
const devMachine = '127.0.0.1';
NativeModules.SourceCode.getConstants = () => ({ scriptURL: `http://${devMachine}:8081/index.bundle` });

// The tests use Expo's own `fetch`, as the app does. They replace only the native code that sends the
// requests: here Node sends them.
const { SharedObject, modules } = globalThis.expo;
modules.ExpoFetchModule.NativeResponse = class extends SharedObject {
  get status() {
    return this.answer.statusCode;
  }
  get _rawHeaders() {
    return Object.entries(this.answer.headers);
  }
  async text() {
    return this.bytes.toString();
  }
};
modules.ExpoFetchModule.NativeRequest = class extends SharedObject {
  constructor(response) {
    super();
    this.response = response;
  }
  async start(url, { method, headers }, body) {
    if (new URL(url).hostname !== devMachine) throw new Error(`Nobody answers at ${url}`);
    const answer = await new Promise((resolve, reject) =>
      request(url, { method, headers: Object.fromEntries(headers) }, resolve)
        .on('error', reject)
        .end(body && Buffer.from(body)),
    );
    Object.assign(this.response, { answer, bytes: await buffer(answer) });
  }
  cancel() {}
};

// The app runs with real answers and timers, so its updates are not wrapped in `act`. This setting prevents
// warnings from React about that.
beforeEach(() => {
  globalThis.IS_REACT_ACT_ENVIRONMENT = false;
});

// Stops the app's timers after the tests, before jest removes the environment that they need.
const timers = [];
for (const name of ['setTimeout', 'setInterval']) {
  const set = globalThis[name];
  globalThis[name] = (...args) => {
    timers.push(set(...args));
    return timers.at(-1);
  };
}
afterAll(() => timers.forEach(clearTimeout));

let backend;
beforeAll(async () => {
  backend = await startBackend('abodely');
  process.env.API_URL = backend.url;
  process.env.LOG_LEVEL ??= 'error';
});
afterAll(() => backend?.stop());
