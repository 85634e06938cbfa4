import type { RouteName } from '@/src/core/routeNames';
import { action, createReducer } from '@/src/core/slice';

export type RouteParams = Record<string, unknown>;
/** An action of the navigation library, such as `CommonActions.navigate('home')`. */
export type NavigatorAction = { type: string; payload?: object };

/** A step of `navigateList`. */
export const toRoute = (name: RouteName, params?: RouteParams): NavigatorAction => ({
  type: 'NAVIGATE',
  payload: { name, params },
});

/** Commands to the navigator; the navigator keeps its own state. */
export type NavigationState = Record<never, never>;

export const initialState: NavigationState = {};

export const actions = {
  navigate: action('navigate', (routeName: RouteName, params?: RouteParams, nested?: NavigatorAction) => ({
    routeName,
    params,
    action: nested,
  })),
  /** Leaves the screen in front, or the one with this key wherever it stands by now. */
  goBack: action('go back', (from?: { key?: string }) => from),
  push: action('push', (routeName: RouteName, params?: RouteParams) => ({ routeName, params })),
  replace: action('replace', (key: string, newKey: string | undefined, routeName: RouteName, params?: RouteParams) => ({
    key,
    newKey,
    routeName,
    params,
  })),
  deepNavigate: action('deep navigate', (routeName: RouteName, params?: RouteParams) => ({ routeName, params })),
  /** Opens `first` and, inside it, `second`. */
  navigateBy: action('navigate by', (first: RouteName, second: RouteName, secondParams?: RouteParams) => ({
    first,
    second,
    secondParams,
  })),
  navigateList: action('navigate list', (list: readonly NavigatorAction[]) => ({ list })),
  reset: action(
    'reset navigation',
    (state: { index?: number; routes: readonly { name: RouteName; params?: RouteParams }[] }) => state,
  ),
};

export const reducer = createReducer(initialState, () => {});
