// Hides the app's log, in which the reason for a failed test would be hard to find. Errors are still shown.
if (!process.env.LOG_LEVEL) console.log = () => {};

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-video', () => ({ useVideoPlayer: jest.fn(), VideoView: 'VideoView' }));
// Loading the real package takes seconds.
jest.mock('@sentry/react-native', () =>
  Object.fromEntries(
    ['addBreadcrumb', 'captureException', 'captureMessage', 'getClient', 'init', 'setTag', 'setUser'].map(
      name => [name, jest.fn()],
    ),
  ),
);
jest.mock('expo-secure-store', () => {
  const secrets = new Map();
  return {
    getItemAsync: async name => secrets.get(name) ?? null,
    setItemAsync: async (name, value) => void secrets.set(name, value),
    deleteItemAsync: async name => void secrets.delete(name),
  };
});
