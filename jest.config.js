const preset = require('jest-expo/jest-preset');

// An editor may start Jest with an older Node of the system. Many tests would then fail with misleading errors.
if (Number.parseInt(process.versions.node, 10) < Number.parseInt(require('node/package.json').version, 10))
  throw new Error('Run the tests with `npx jest`, or let your editor use node_modules/node/bin/node.');

// Stops Expo from replacing Node's `fetch`, with which the tests call a real server.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' };

/** Unit and integration tests: plain functions, the store with its sagas, and single components. */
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
  // These packages ship ES modules, so Jest has to transform them too.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!redux|react-redux|reselect|@noble/hashes|'),
  ),
};

/** End-to-end tests: the web build in Chromium, against the development back end. */
const browser = {
  displayName: 'browser',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/e2e/**/*.test.ts'],
  // Tests send functions to the browser, which lacks Babel's helpers. Code compiled for `web` needs no helpers.
  transform: { '\\.ts$': ['babel-jest', { presets: ['babel-preset-expo'], caller: { platform: 'web' } }] },
  moduleNameMapper,
  globalSetup: '<rootDir>/e2e/build.mjs',
};

module.exports = {
  projects: [app, browser],
  // The timeout of one test, long enough for a busy machine. The steps of a browser test have shorter timeouts.
  testTimeout: 240_000,
  // An exiting worker takes half a second to free its memory, longer than Jest waits before it warns of leaks.
  workerGracefulExitTimeout: 10_000,
};
