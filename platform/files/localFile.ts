import { Platform } from 'react-native';

/** Turns a bare file path into a "file://" URI, which Android requires. */
export const toFileUri = (path: string): string =>
  Platform.OS === 'android' && path.startsWith('/') ? `file://${path}` : path;
