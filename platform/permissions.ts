import * as ImagePicker from 'expo-image-picker';
import { Linking, type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { Ability, Permissions } from './permissions.types';

const ANDROID_12 = 31;
const { CAMERA, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO, READ_MEDIA_VISUAL_USER_SELECTED, WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;
/**
 * What to ask for, and what else will do: a user may let the app see some of their pictures only, and asking again would
 * have them choose those again.
 */
const ANDROID: Record<Ability, readonly Permission[]> = {
  Camera: [CAMERA!],
  Photo: [READ_MEDIA_IMAGES!, READ_MEDIA_VISUAL_USER_SELECTED!],
  Video: [READ_MEDIA_VIDEO!, READ_MEDIA_VISUAL_USER_SELECTED!],
  Storage: [WRITE_EXTERNAL_STORAGE!],
};

const android: Omit<Permissions, 'openSettings'> = {
  toPick: Number(Platform.Version) >= ANDROID_12 ? ['Photo', 'Video'] : ['Camera', 'Storage'],
  isNeededToPick: false,
  isGranted: async (ability) => (await Promise.all(ANDROID[ability].map((permission) => PermissionsAndroid.check(permission)))).includes(true),
  request: async (ability) => (await PermissionsAndroid.request(ANDROID[ability][0]!)) === 'granted',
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
