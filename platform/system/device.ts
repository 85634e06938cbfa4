import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { brand, modelName, osVersion } from 'expo-device';
import { getLocales } from 'expo-localization';
import { Platform } from 'react-native';
import type { Device } from './device.types';

export const device: Device = {
  platform: Platform.OS as Device['platform'],
  version: nativeApplicationVersion ?? '',
  build: nativeBuildVersion ?? '',
  brand: brand ?? '',
  model: modelName ?? '',
  systemVersion: osVersion ?? '',
  locale: () => getLocales()[0]?.languageTag ?? '',
  country: () => getLocales()[0]?.regionCode ?? null,
};
