import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { NavigationService } from '@/src/core/NavigationService';

const listen = (onChange: () => void) => NavigationService.getNavigator()?.addListener('state', onChange) ?? (() => {});

/**
 * Whether the current screen can go back. Subscribes to the navigation state, because the home screen is inserted below
 * the app's initial screen only after that screen has mounted.
 */
export function useCanGoBack(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(listen, () => navigation?.canGoBack() ?? false);
}
