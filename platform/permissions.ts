import { getCameraPermissionsAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { Linking } from 'react-native';
import type { Permissions } from './permissions.types';

export const permissions: Permissions = {
  hasCamera: async () => (await getCameraPermissionsAsync()).granted,
  askForCamera: async () => (await requestCameraPermissionsAsync()).granted,
  openSettings: () => Linking.openSettings(),
};
