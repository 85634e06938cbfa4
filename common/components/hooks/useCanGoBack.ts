import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { NavigationService } from '@/src/core/NavigationService';

const listen = (onChange: () => void) => NavigationService.getNavigator()?.addListener('state', onChange) ?? (() => {});

/**
 * Whether the current screen can go back. It subscribes to the navigation state, because the answer can change after
 * mount: when the app starts on another screen, the home screen is then inserted below it.
 */
export function useCanGoBack(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(listen, () => navigation?.canGoBack() ?? false);
}
