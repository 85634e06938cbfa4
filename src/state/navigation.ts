import type { RouteName } from '@/src/core/routeNames';
import { action, createReducer } from '@/src/core/slice';

export type RouteParams = Record<string, unknown>;
/** A React Navigation action, such as `CommonActions.navigate('home')`. */
export type NavigatorAction = { type: string; payload?: object };

/** Builds one step for the `navigateList` action, e.g. `toRoute('chat')`. */
export const toRoute = (name: RouteName, params?: RouteParams): NavigatorAction => ({
  type: 'NAVIGATE',
  payload: { name, params },
});

/** This slice only defines actions; React Navigation keeps the navigation state itself. */
export type NavigationState = Record<never, never>;

export const initialState: NavigationState = {};

export const actions = {
  navigate: action('navigate', (routeName: RouteName, params?: RouteParams, nested?: NavigatorAction) => ({
    routeName,
    params,
    action: nested,
  })),
  /** Closes the focused screen, or the screen with `key` wherever it is in the stack. */
  goBack: action('go back', (from?: { key?: string }) => from),
  push: action('push', (routeName: RouteName, params?: RouteParams) => ({ routeName, params })),
  replace: action('replace', (key: string, newKey: string | undefined, routeName: RouteName, params?: RouteParams) => ({
    key,
    newKey,
    routeName,
    params,
  })),
  deepNavigate: action('deep navigate', (routeName: RouteName, params?: RouteParams) => ({ routeName, params })),
  /** Unused. Opens the route `second` inside the nested navigator `first`. */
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
