jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));

// The phone's abilities are played by a device that tests can steer.
jest.mock('@/platform/storage/storage', () => require('@/platform/testing/device').testDevice.modules.storage);
jest.mock('@/platform/storage/secrets', () => require('@/platform/testing/device').testDevice.modules.secrets);
jest.mock('@/platform/system/appState', () => require('@/platform/testing/device').testDevice.modules.appState);
jest.mock('@/platform/system/network', () => require('@/platform/testing/device').testDevice.modules.network);
jest.mock('@/platform/system/device', () => require('@/platform/testing/device').testDevice.modules.device);
jest.mock('@/platform/system/links', () => require('@/platform/testing/device').testDevice.modules.links);
jest.mock('@/platform/system/browser', () => require('@/platform/testing/device').testDevice.modules.browser);
jest.mock('@/platform/system/splash', () => require('@/platform/testing/device').testDevice.modules.splash);
jest.mock('@/platform/system/restart', () => require('@/platform/testing/device').testDevice.modules.restart);
jest.mock('@/platform/system/orientation', () => require('@/platform/testing/device').testDevice.modules.orientation);
jest.mock(
  '@/platform/storage/keptPictures',
  () => require('@/platform/testing/device').testDevice.modules.keptPictures,
);
jest.mock('@/platform/storage/keptFiles', () => require('@/platform/testing/device').testDevice.modules.keptFiles);
jest.mock('@/platform/system/integrity', () => require('@/platform/testing/device').testDevice.modules.integrity);
jest.mock('@/platform/files/openedFiles', () => require('@/platform/testing/device').testDevice.modules.openedFiles);
jest.mock('@/platform/files/files', () => require('@/platform/testing/device').testDevice.modules.files);
jest.mock('@/platform/files/upload', () => require('@/platform/testing/device').testDevice.modules.upload);
jest.mock('@/platform/system/alert', () => require('@/platform/testing/device').testDevice.modules.alert);
jest.mock('@/platform/media/gallery', () => require('@/platform/testing/device').testDevice.modules.gallery);
jest.mock('@/platform/media/pictures', () => require('@/platform/testing/device').testDevice.modules.pictures);
jest.mock('@/platform/media/pickers', () => require('@/platform/testing/device').testDevice.modules.pickers);
jest.mock('@/platform/system/permissions', () => require('@/platform/testing/device').testDevice.modules.permissions);
jest.mock('@/platform/files/downloads', () => require('@/platform/testing/device').testDevice.modules.downloads);
jest.mock('@/platform/media/VideoView', () => require('@/platform/testing/mocks').modules.VideoView);
jest.mock('@/platform/media/CameraView', () => require('@/platform/testing/mocks').modules.CameraView);
jest.mock('@/platform/views/WebPage', () => require('@/platform/testing/mocks').modules.WebPage);
jest.mock('@/platform/views/VectorAnimation', () => require('@/platform/testing/mocks').modules.VectorAnimation);
jest.mock('@/platform/views/DateDialog', () => require('@/platform/testing/mocks').modules.DateDialog);
jest.mock('@/platform/media/sound', () => require('@/platform/testing/mocks').modules.sound);
jest.mock('@/platform/media/recorder', () => require('@/platform/testing/mocks').modules.recorder);
jest.mock('@/platform/media/photoRoll', () => require('@/platform/testing/mocks').modules.photoRoll);
jest.mock('@/platform/system/push', () => require('@/platform/testing/device').testDevice.modules.push);
jest.mock('@/platform/system/deviceOrientation', () => require('@/platform/testing/mocks').modules.deviceOrientation);
