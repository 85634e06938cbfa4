import { expo } from '@/app.json';
import type { Device } from './device.types';

const region = (locale: string) => {
  try {
    return new Intl.Locale(locale).region ?? null;
  } catch {
    return null;
  }
};

export const device: Device = {
  platform: 'web',
  version: expo.version,
  build: '',
  brand: '',
  model: '',
  systemVersion: '',
  locale: () => navigator.language,
  country: () => region(navigator.language),
};
