import { setStringAsync } from 'expo-clipboard';

/** Copies text to the clipboard. Errors are ignored: browsers deny access without a user gesture. */
export const copyText = (text: string): void => void setStringAsync(text).catch(() => {});
