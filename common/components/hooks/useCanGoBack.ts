import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { NavigationService } from '@/src/core/NavigationService';

const listen = (onChange: () => void) => NavigationService.getNavigator()?.addListener('state', onChange) ?? (() => {});

/**
 * Whether there is a screen to go back to. This can change after mount, so the hook subscribes to the navigation state:
 * when the app starts on a screen other than home, the home screen is added below it afterwards.
 */
export function useCanGoBack(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(listen, () => navigation?.canGoBack() ?? false);
}
