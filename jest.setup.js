jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// The modules in `platform/`, which wrap the device's APIs, are replaced by mocks that tests can control.
const mocked = () => ({
  ...require('@/platform/testing/device').testDevice.modules,
  ...require('@/platform/testing/mocks').modules,
});
for (const path of Object.keys(mocked())) jest.doMock(path, () => mocked()[path]);
