import { StatusBar } from 'react-native';
import { useIsInFront } from '../hooks/useIsInFront';

/** Makes the status bar readable over a dark page, while that page is mounted and its screen has the focus. */
export const LightStatusBar = () => (useIsInFront() ? <StatusBar barStyle="light-content" /> : null);
