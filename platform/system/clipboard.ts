import { setStringAsync } from 'expo-clipboard';

/** Puts a text where the user can paste it from. Browsers refuse it to a page that the user has not touched. */
export const copyText = (text: string): void => void setStringAsync(text).catch(() => {});
