// The expected days and times hold there, wherever the machine stands.
process.env.TZ = 'UTC';

const { transform } = require('jest-expo/jest-preset');

const phoneTest = '<rootDir>/src/start/__tests__/phone.test.tsx';

/** What Metro resolves by itself, or by `metro.config.js`. */
const modulesOfBuild = {
  '^build-settings$': '<rootDir>/jest.settings.js',
  // Metro knows that a picture's file name ends with its density.
  '^(.+/assets/pictures/.+)\\.webp$': ['$1@3x.webp', '$1@2x.webp'],
  '^edition-pictures$': '<rootDir>/src/ui/pictures/generated/abodely/index.ts',
  // Jest does not find pictures that exist in one density only.
  '\\.webp$': '<rootDir>/jest.picture.js',
};

const common = {
  preset: 'jest-expo',
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
};

const unit = {
  ...common,
  displayName: 'unit',
  moduleNameMapper: {
    // Services without their native part, as in the browser.
    '^@/device/native/(.*)$': '<rootDir>/src/device/native/$1.web.ts',
    // Tests find controls by their labels, as in the browser. `labelProps.ts` is the phones' own.
    '^\\./labelProps$': '<rootDir>/src/ui/labelProps.web.ts',
    ...modulesOfBuild,
  },
  testPathIgnorePatterns: ['/node_modules/', '/server/', '/e2e/', phoneTest],
};

const sources = '\\.[jt]sx?$';
const [babel, babelOptions] = transform[sources];

/** The app with this system's own files, translated for it. */
const phone = platform => ({
  ...common,
  displayName: platform,
  haste: { defaultPlatform: platform, platforms: [platform, 'native'] },
  transform: { [sources]: [babel, { ...babelOptions, caller: { ...babelOptions.caller, platform } }] },
  moduleNameMapper: modulesOfBuild,
  setupFilesAfterEnv: ['./jest.phone.js'],
  testMatch: [phoneTest],
});

module.exports = {
  projects: [unit, phone('ios'), phone('android')],
  // The first test of a file loads the app's modules, on a cold machine for many seconds.
  testTimeout: 60_000,
};
