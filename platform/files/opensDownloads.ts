import { Platform } from 'react-native';

/** iOS has no downloads folder for apps: a downloaded document opens in the system's viewer instead. */
export const opensDownloads = Platform.OS === 'ios';
