import { loadAsync } from 'expo-font';

/** Makes font files usable under the given family names. */
export const loadFontFiles = (files: Readonly<Record<string, number>>): Promise<void> => loadAsync({ ...files });
