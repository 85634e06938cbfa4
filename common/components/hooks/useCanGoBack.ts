import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { NavigationService } from '@/src/core/NavigationService';

const listen = (onChange: () => void) => NavigationService.getNavigator()?.addListener('state', onChange) ?? (() => {});

/** Whether there is a way back from the screen around. The one that the app starts on comes first, and home below it a moment later. */
export function useCanGoBack(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(listen, () => navigation?.canGoBack() ?? false);
}
