import * as ImagePicker from 'expo-image-picker';
import { Linking, type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { Ability, Permissions } from './permissions.types';

const ANDROID_12 = 31;
const ANDROID: Record<Ability, Permission> = {
  Camera: PermissionsAndroid.PERMISSIONS.CAMERA!,
  Photo: PermissionsAndroid.PERMISSIONS.READ_MEDIA_IMAGES!,
  Video: PermissionsAndroid.PERMISSIONS.READ_MEDIA_VIDEO!,
  Storage: PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!,
};

const android: Omit<Permissions, 'openSettings'> = {
  toPick: Number(Platform.Version) >= ANDROID_12 ? ['Photo', 'Video'] : ['Camera', 'Storage'],
  isNeededToPick: false,
  isGranted: (ability) => PermissionsAndroid.check(ANDROID[ability]),
  request: async (ability) => (await PermissionsAndroid.request(ANDROID[ability])) === 'granted',
};

const ios: Omit<Permissions, 'openSettings'> = {
  toPick: ['Camera', 'Photo'],
  isNeededToPick: true,
  isGranted: async (ability) =>
    (ability === 'Camera' ? await ImagePicker.getCameraPermissionsAsync() : await ImagePicker.getMediaLibraryPermissionsAsync()).granted,
  request: async (ability) =>
    (ability === 'Camera' ? await ImagePicker.requestCameraPermissionsAsync() : await ImagePicker.requestMediaLibraryPermissionsAsync()).granted,
};

export const permissions: Permissions = { ...(Platform.OS === 'android' ? android : ios), openSettings: () => Linking.openSettings() };
