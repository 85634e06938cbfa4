import { NavigationRouteContext } from '@react-navigation/native';
import { use, useMemo } from 'react';
import type { RouteName } from '@/src/core/routeNames';
import { actions, type RouteParams } from '@/src/state/navigation';
import { useAppDispatch } from '@/src/state/storeHooks';
import { router } from './router';

/** The navigation functions for screens. They are stable for as long as the screen is mounted. */
export function useRouter() {
  const dispatch = useAppDispatch();
  const key = use(NavigationRouteContext)?.key;
  return useMemo(
    () => ({
      /** Closes only the calling screen, so a double press or a late response cannot close another one. */
      goBack: () => dispatch(actions.goBack(key === undefined ? undefined : { key })),
      /** Opens a link path; does nothing when no route matches. */
      execute(path: string) {
        const action = router.execute(path);
        if (action) dispatch(action);
      },
      navigate: (routeName: RouteName, params?: RouteParams) => dispatch(actions.navigate(routeName, params)),
      deepNavigate: (routeName: RouteName, params?: RouteParams) => dispatch(actions.deepNavigate(routeName, params)),
    }),
    [dispatch, key],
  );
}
