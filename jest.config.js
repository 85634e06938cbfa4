const preset = require('jest-expo/jest-preset');

module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-reanimated/jest/resolver.js',
  roots: ['<rootDir>/src', '<rootDir>/features', '<rootDir>/common', '<rootDir>/platform', '<rootDir>/backend', '<rootDir>/tools'],
  testMatch: ['**/*.test.ts?(x)'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/$1' },
  setupFiles: [...preset.setupFiles, './jest.setup.js', 'react-native-gesture-handler/jestSetup.js'],
  // These packages ship modern modules that the tests must compile too.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!', '(?!redux|react-redux|reselect|')),
};
