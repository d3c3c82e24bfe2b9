// The tests expect dates and times in UTC, whatever the machine's time zone is.
process.env.TZ = 'UTC';

const { transform } = require('jest-expo/jest-preset');

const phoneTest = '<rootDir>/src/start/__tests__/phone.test.tsx';

/** Modules that Metro finds by itself or through `metro.config.js`, but jest does not. */
const modulesOfBuild = {
  '^build-settings$': '<rootDir>/jest.settings.js',
  // The app imports "a.webp", but the file is called "a@3x.webp", for its density. Metro finds the file by
  // itself, but jest needs this rule.
  '^(.+/assets/pictures/.+)\\.webp$': ['$1@3x.webp', '$1@2x.webp'],
  '^edition-pictures$': '<rootDir>/src/ui/pictures/generated/abodely/index.ts',
  // Pictures outside of `assets/pictures` are replaced by a placeholder.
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
    // Tests use the browser version of the modules in `device/native`, which needs no native code.
    '^@/device/native/(.*)$': '<rootDir>/src/device/native/$1.web.ts',
    // Tests find controls by their labels. The browser version sets all labels; on phones, some of them
    // become the `testID` instead.
    '^\\./labelProps$': '<rootDir>/src/ui/labelProps.web.ts',
    ...modulesOfBuild,
  },
  testPathIgnorePatterns: ['/node_modules/', '/server/', '/e2e/', phoneTest],
};

const sources = '\\.[jt]sx?$';
const [babel, babelOptions] = transform[sources];

/** A jest project that loads and compiles the app as a build for this platform does. */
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
  // The first test of a file also loads the app's modules. Without a cache, this takes many seconds.
  testTimeout: 60_000,
};
