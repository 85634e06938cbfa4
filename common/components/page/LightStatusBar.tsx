import { StatusBar } from 'react-native';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';

/** Makes the status bar readable over a dark page, while that page is mounted and its screen has the focus. */
export const LightStatusBar = () => (useIsScreenFocused() ? <StatusBar barStyle="light-content" /> : null);
