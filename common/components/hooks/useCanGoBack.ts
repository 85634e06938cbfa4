import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { NavigationService } from '@/src/core/NavigationService';

const listen = (onChange: () => void) => NavigationService.getNavigator()?.addListener('state', onChange) ?? (() => {});

/**
 * Whether there is a screen to go back to. The result can change after mount: when the app starts on another screen,
 * the home screen is inserted below it later.
 */
export function useCanGoBack(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(listen, () => navigation?.canGoBack() ?? false);
}
