import { splash } from '@/platform/splash';
import { NavigationService } from '@/src/core/NavigationService';

/**
 * Takes the splash screen away. A start that finds everything on the device is over before the app has been drawn for the
 * first time: then the splash screen stays until that is done, so that no empty screen shows between the two.
 */
export const uncoverApp = () => void NavigationService.whenReady().then(splash.hide);
