import { applicationId } from 'expo-application';
import { getCameraPermissionsAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { Linking, Platform } from 'react-native';
import type { Permissions } from './permissions.types';

export const permissions: Permissions = {
  hasCamera: async () => (await getCameraPermissionsAsync()).granted,
  askForCamera: async () => (await requestCameraPermissionsAsync()).granted,
  openSettings: () => Linking.openSettings(),
  openNotificationSettings() {
    if (Platform.OS !== 'android') return Linking.openSettings();
    const extras = [{ key: 'android.provider.extra.APP_PACKAGE', value: applicationId ?? '' }];
    // Android 7 has no notification settings screen, so fall back to the app's settings.
    return Linking.sendIntent('android.settings.APP_NOTIFICATION_SETTINGS', extras).catch(() => Linking.openSettings());
  },
};
