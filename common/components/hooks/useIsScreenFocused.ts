import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/** Whether the enclosing screen is focused. Always true outside a navigator. */
export function useIsScreenFocused(): boolean {
  const navigation = use(NavigationContext);
  const listen = useCallback(
    (onChange: () => void) => {
      const ends: (() => void)[] = [];
      // Also of the navigators around the screen: a link may change the tab and cover the tabs at once. React Navigation
      // then sends no event to the screen in the old tab.
      for (let each = navigation; each; each = each.getParent())
        ends.push(each.addListener('focus', onChange), each.addListener('blur', onChange));
      return () => ends.forEach((end) => end());
    },
    [navigation],
  );
  return useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
}
