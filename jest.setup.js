jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));
// Nothing moves in tests, and so no sheet could rise: what it holds stands there at once.
jest.mock('@/common/components/GestureBottomSheet', () => ({ GestureBottomSheet: ({ renderContent, onCloseEnd }) => renderContent(onCloseEnd) }));

// The phone's abilities are played by a device that tests can steer.
jest.mock('@/platform/storage', () => require('@/platform/testing/device').testDevice.modules.storage);
jest.mock('@/platform/secrets', () => require('@/platform/testing/device').testDevice.modules.secrets);
jest.mock('@/platform/appState', () => require('@/platform/testing/device').testDevice.modules.appState);
jest.mock('@/platform/network', () => require('@/platform/testing/device').testDevice.modules.network);
jest.mock('@/platform/device', () => require('@/platform/testing/device').testDevice.modules.device);
jest.mock('@/platform/links', () => require('@/platform/testing/device').testDevice.modules.links);
jest.mock('@/platform/browser', () => require('@/platform/testing/device').testDevice.modules.browser);
jest.mock('@/platform/splash', () => require('@/platform/testing/device').testDevice.modules.splash);
jest.mock('@/platform/restart', () => require('@/platform/testing/device').testDevice.modules.restart);
jest.mock('@/platform/orientation', () => require('@/platform/testing/device').testDevice.modules.orientation);
jest.mock('@/platform/keptPictures', () => require('@/platform/testing/device').testDevice.modules.keptPictures);
jest.mock('@/platform/keptFiles', () => require('@/platform/testing/device').testDevice.modules.keptFiles);
jest.mock('@/platform/integrity', () => require('@/platform/testing/device').testDevice.modules.integrity);
jest.mock('@/platform/openedFiles', () => require('@/platform/testing/device').testDevice.modules.openedFiles);
jest.mock('@/platform/files', () => require('@/platform/testing/device').testDevice.modules.files);
jest.mock('@/platform/upload', () => require('@/platform/testing/device').testDevice.modules.upload);
jest.mock('@/platform/alert', () => require('@/platform/testing/device').testDevice.modules.alert);
jest.mock('@/platform/gallery', () => require('@/platform/testing/device').testDevice.modules.gallery);
jest.mock('@/platform/pictures', () => require('@/platform/testing/device').testDevice.modules.pictures);
jest.mock('@/platform/pickers', () => require('@/platform/testing/device').testDevice.modules.pickers);
jest.mock('@/platform/permissions', () => require('@/platform/testing/device').testDevice.modules.permissions);
jest.mock('@/platform/downloads', () => require('@/platform/testing/device').testDevice.modules.downloads);
jest.mock('@/platform/VideoView', () => require('@/platform/testing/played').modules.VideoView);
jest.mock('@/platform/CameraView', () => require('@/platform/testing/played').modules.CameraView);
jest.mock('@/platform/WebPage', () => require('@/platform/testing/played').modules.WebPage);
jest.mock('@/platform/VectorAnimation', () => require('@/platform/testing/played').modules.VectorAnimation);
jest.mock('@/platform/DateDialog', () => require('@/platform/testing/played').modules.DateDialog);
jest.mock('@/platform/sound', () => require('@/platform/testing/played').modules.sound);
jest.mock('@/platform/recorder', () => require('@/platform/testing/played').modules.recorder);
jest.mock('@/platform/photoRoll', () => require('@/platform/testing/played').modules.photoRoll);
jest.mock('@/platform/push', () => require('@/platform/testing/device').testDevice.modules.push);
jest.mock('@/platform/deviceOrientation', () => require('@/platform/testing/played').modules.deviceOrientation);
