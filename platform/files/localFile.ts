import { Platform } from 'react-native';

/** Gives the bare path of a file the form of an address, which Android wants. */
export const localFileAddress = (path: string): string =>
  Platform.OS === 'android' && path.startsWith('/') ? `file://${path}` : path;
