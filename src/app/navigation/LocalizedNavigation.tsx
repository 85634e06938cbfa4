import {
  DefaultTheme,
  NavigationContainer,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native';
import { type ComponentType, useEffect, useRef } from 'react';
import { onBackButton } from '@/platform/keyboard/backButton';
import { setPageLanguage } from '@/platform/system/pageLanguage';
import { activeRoute, type Navigator } from '@/src/core/NavigationService';
import type { Router } from '@/src/services/navigation/router';
import * as appCache from '@/src/state/appCache';
import * as stats from '@/src/state/stats';
import { useAppDispatch } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';

type Props = {
  /** The component that renders the navigator tree. */
  navigationRoot: ComponentType;
  /** Called with the navigator when it is ready, and with null on unmount. */
  navigationRef: (navigator: Navigator | null) => void;
  router: Router;
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'white' } };
const documentTitle = { enabled: false };

/** Contains all navigators. Saves the shown screen for the next launch, if that screen has a deep link. */
export function LocalizedNavigation({ navigationRoot: Root, navigationRef, router }: Props) {
  const dispatch = useAppDispatch();
  const container = useRef<NavigationContainerRef<ParamListBase>>(null);
  /** The shown screen's path, or its name if it has no deep link. Other params, e.g. a search text, do not count. */
  const shownPlace = useRef<string>(undefined);

  const { lang } = useLang();
  useEffect(() => setPageLanguage(lang), [lang]);

  useEffect(() => () => navigationRef(null), [navigationRef]);
  // Handles the browser's back button; React Navigation handles only Android's.
  useEffect(
    () =>
      onBackButton(() => {
        const canGoBack = container.current?.canGoBack() ?? false;
        if (canGoBack) container.current?.goBack();
        return canGoBack;
      }),
    [],
  );

  function remember() {
    const route = activeRoute(container.current?.getRootState());
    if (!route) return;
    const params = route.params as Record<string, unknown> | undefined;
    const path = router.getPathByScreenName(route.name, params);
    const place = path ?? route.name;
    if (place === shownPlace.current) return;
    // A new conversation gets its deep link when the server has created it. That is no second page view.
    if (shownPlace.current !== route.name) dispatch(stats.actions.trackPage(route.name, params));
    shownPlace.current = place;
    dispatch(
      path
        ? appCache.actions.setValue(appCache.START_PAGE_KEY, path)
        : appCache.actions.deleteKey(appCache.START_PAGE_KEY),
    );
  }

  return (
    <NavigationContainer
      ref={container}
      theme={theme}
      documentTitle={documentTitle}
      onReady={() => navigationRef(container.current)}
      onStateChange={remember}
    >
      <Root />
    </NavigationContainer>
  );
}
