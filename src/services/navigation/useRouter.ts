import { NavigationRouteContext } from '@react-navigation/native';
import { use, useMemo } from 'react';
import { useDispatch } from 'react-redux';
import type { RouteName } from '@/src/core/routeNames';
import { actions, type RouteParams } from '@/src/state/navigation';
import { router } from './router';

/** How a screen goes elsewhere. The functions stay the same for the life of the screen. */
export function useRouter() {
  const dispatch = useDispatch();
  const key = use(NavigationRouteContext)?.key;
  return useMemo(
    () => ({
      /** Leaves the screen around, and no other one: not at a second press, nor when an answer comes after the user has gone on. */
      goBack: () => void dispatch(actions.goBack(key === undefined ? undefined : { key })),
      /** Opens a link path; does nothing when no route matches. */
      execute(path: string) {
        const action = router.execute(path);
        if (action) dispatch(action);
      },
      navigate: (routeName: RouteName, params?: RouteParams) => void dispatch(actions.navigate(routeName, params)),
      deepNavigate: (routeName: RouteName, params?: RouteParams) =>
        void dispatch(actions.deepNavigate(routeName, params)),
    }),
    [dispatch, key],
  );
}
