import { Appearance } from 'react-native';

/** Whether the system color scheme is dark right now. */
export const getIsDarkMode = () => Appearance.getColorScheme() === 'dark';
