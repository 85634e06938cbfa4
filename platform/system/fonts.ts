import { loadAsync } from 'expo-font';

/** Loads font files under the given family names. */
export const loadFontFiles = (files: Readonly<Record<string, number>>): Promise<void> => loadAsync({ ...files });
