const preset = require('jest-expo/jest-preset');

// Tests talk to a real server: Node's own `fetch` stays in place.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' };

/** Everything but what people see in the browser: plain functions, the store with its tasks, single components. */
const app = {
  displayName: 'app',
  preset: 'jest-expo',
  resolver: 'react-native-reanimated/jest/resolver.js',
  roots: ['src', 'features', 'common', 'platform', 'gallery', 'backend', 'tools'].map(
    (folder) => `<rootDir>/${folder}`,
  ),
  testMatch: ['**/*.test.ts?(x)'],
  moduleNameMapper,
  setupFiles: [...preset.setupFiles, './jest.setup.js', 'react-native-gesture-handler/jestSetup.js'],
  // These packages ship modern modules that the tests must compile too.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!redux|react-redux|reselect|@noble/hashes|'),
  ),
};

/** The built app in Chromium, against the development back end. */
const browser = {
  displayName: 'browser',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/e2e/**/*.test.ts'],
  // Compiled for a modern engine: functions that a test sends into the page must stand alone there.
  transform: { '\\.ts$': ['babel-jest', { presets: ['babel-preset-expo'], caller: { platform: 'web' } }] },
  moduleNameMapper,
  globalSetup: '<rootDir>/e2e/build.mjs',
};

module.exports = {
  projects: [app, browser],
  // For busy machines. The steps of browser tests have their own limits (`e2e/phone.ts`).
  testTimeout: 240_000,
  // A worker that has ended takes half a second to free its memory, longer than jest waits before it warns of leaks.
  workerGracefulExitTimeout: 10_000,
};
