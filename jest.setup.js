jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));
jest.mock('@/platform/storage', () => require('@/platform/testing/storage'));
jest.mock('@/platform/secrets', () => require('@/platform/testing/storage'));
