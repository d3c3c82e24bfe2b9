module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  moduleNameMapper: {
    '^build-settings$': '<rootDir>/jest.settings.js',
    // Services without their native part, as in the browser.
    '^@/device/native/(.*)$': '<rootDir>/src/device/native/$1.web.ts',
    // Tests find controls by their labels, as in the browser. `named.ts` is the phones' own.
    '^\\./named$': '<rootDir>/src/ui/named.web.ts',
    // Metro knows that a picture's file name ends with its density.
    '^(.+/assets/pictures/.+)\\.webp$': ['$1@3x.webp', '$1@2x.webp'],
    '^edition-pictures$': '<rootDir>/src/ui/pictures/generated/abodely/index.ts',
    // Jest does not find pictures that exist in one density only.
    '\\.webp$': '<rootDir>/jest.picture.js',
  },
  // The first test of a file loads the app's modules, on a cold machine for many seconds.
  testTimeout: 60_000,
  testPathIgnorePatterns: ['/node_modules/', '/server/', '/e2e/'],
};
