/** Navigation commands that reach a route anywhere in the nested navigators, whether or not those are mounted. */
import { CommonActions, StackActions } from '@react-navigation/native';
import { type AnyState, type Navigator, NavigationService, type PathStep } from '@/src/core/NavigationService';
import type { NavigatorAction, RouteParams } from '@/src/state/navigation';

type OpenRoute = { name: string; params?: object; state?: AnyState };

/** Builds nested params, `{ screen, params }`, to open a screen whose navigators have not mounted yet. */
function nestParams(steps: readonly PathStep[], params: object | undefined): object | undefined {
  return steps.reduceRight<object | undefined>(
    (inner, { name, isAbove }) => ({ screen: name, params: inner, initial: !isAbove, pop: true }),
    params,
  );
}

/** If a stack has been opened but has not mounted yet, keeps its first screen (`pending`) below the new screen. */
function putAbove(
  pending: { screen?: string; params?: object } | undefined,
  [next, ...steps]: readonly PathStep[],
  params: object | undefined,
) {
  if (!next?.isAbove || !pending?.screen || pending.screen === next.name) return undefined;
  const routes = [
    { name: pending.screen, params: pending.params },
    { name: next.name, params: nestParams(steps, params) },
  ];
  return { state: { index: 1, routes } };
}

/** Navigates to a route. If the route is already open, closes the screens above it and updates its params. */
export function open(navigator: Navigator, routeName: string, params?: object) {
  const first = NavigationService.pathTo(routeName).at(-1)?.first;
  // If the route is a stack that has not mounted yet, its first screen gets the same params.
  show(navigator, routeName, params, first && params ? { ...params, screen: first, params } : params);
}

/** Navigates to a nested route with `params`. A stack that has not mounted yet gets `opening` instead. */
function show(navigator: Navigator, routeName: string, params: object | undefined, opening = params) {
  const steps = NavigationService.pathTo(routeName);
  let state: AnyState | undefined = navigator.getRootState();
  for (const [depth, { name }] of steps.entries()) {
    const route: OpenRoute | undefined = (state?.routes as readonly OpenRoute[] | undefined)?.findLast(
      (candidate) => candidate.name === name,
    );
    const isLast = depth === steps.length - 1;
    const isScreenFocused = route !== undefined && route === state?.routes[state.index ?? 0];
    if (isLast || !route?.state?.key) {
      const target = state?.key;
      const handed =
        putAbove(route?.params, steps.slice(depth + 1), opening) ??
        nestParams(steps.slice(depth + 1), isLast && route?.state ? params : opening);
      navigator.dispatch({ ...CommonActions.navigate(name, handed, { pop: true }), target });
      return;
    }
    if (!isScreenFocused)
      navigator.dispatch({ ...CommonActions.navigate(name, undefined, { pop: true }), target: state?.key });
    // A screen above asks before it closes. Opening a nested screen now would close it anyway.
    if (NavigationService.question) return;
    state = route.state;
  }
}

/** Returns the state of the mounted navigator that defines a route. The route itself may be closed. */
function ownerOf(routeName: string, state: AnyState | undefined): AnyState | undefined {
  if (state?.routeNames?.includes(routeName)) return state;
  for (const route of state?.routes ?? []) {
    const owner = ownerOf(routeName, route.state);
    if (owner) return owner;
  }
  return undefined;
}

/** Dispatches an action to the stack that defines a route, and shows the stack. False if the stack is not mounted. */
function dispatchToOwner(navigator: Navigator, routeName: string, action: NavigatorAction): boolean {
  const owner = ownerOf(routeName, navigator.getRootState());
  if (!owner?.key) return false;
  navigator.dispatch({ ...action, target: owner.key });
  const parent = NavigationService.pathTo(routeName).at(-2);
  if (parent) open(navigator, parent.name);
  return true;
}

/** A navigator, and the index of its route that contains the wanted screen. */
type Step = { owner: AnyState; index: number };

/** The navigators around the screen with `key`, outermost first. Undefined if the screen is closed. */
function pathToScreen(key: string, owner: AnyState | undefined): readonly Step[] | undefined {
  for (const [index, route] of owner?.routes.entries() ?? []) {
    const inner = route.key === key ? [] : pathToScreen(key, route.state);
    if (owner && inner) return [{ owner, index }, ...inner];
  }
  return undefined;
}

/** Closes the focused screen, or the screen with `key`. Screens that have opened above that screen stay open. */
export function goBack(navigator: Navigator, key?: string) {
  const way = key === undefined ? [] : pathToScreen(key, navigator.getRootState());
  if (!way) return;
  if (way.every(({ owner, index }) => index === (owner.index ?? owner.routes.length - 1))) {
    if (navigator.canGoBack()) navigator.dispatch(CommonActions.goBack());
    return;
  }
  // Another screen is focused. Close the wanted screen, or its whole stack if it is the only screen there.
  const { owner, index } = way.findLast((step) => step.owner.routes.length > 1)!;
  if (owner.type === 'stack' && index > 0)
    navigator.dispatch({ ...CommonActions.goBack(), source: owner.routes[index]!.key, target: owner.key });
}

/** Opens a new instance of a route, even if one is already open. */
export function push(navigator: Navigator, routeName: string, params?: RouteParams) {
  applyAction(navigator, StackActions.push(routeName, params));
}

/** Replaces the screen with `key` by another route. */
export function replace(navigator: Navigator, key: string, routeName: string, params?: RouteParams) {
  const owner = ownerOf(routeName, navigator.getRootState());
  if (owner?.key) navigator.dispatch({ ...StackActions.replace(routeName, params), source: key, target: owner.key });
}

/** Replaces all screens of a stack by the given routes, and shows that stack. */
export function reset(
  navigator: Navigator,
  state: { index?: number; routes: readonly { name: string; params?: RouteParams }[] },
) {
  const name = state.routes[0]?.name;
  if (name === undefined || dispatchToOwner(navigator, name, CommonActions.reset(state as never) as NavigatorAction))
    return;
  const parent = NavigationService.pathTo(name).at(-2);
  if (parent) show(navigator, parent.name, { state });
}

/** Applies a React Navigation action whose route may be in any nested navigator. */
export function applyAction(navigator: Navigator, action: NavigatorAction) {
  const { name, params } = (action.payload ?? {}) as { name?: string; params?: RouteParams };
  if (name === undefined) navigator.dispatch(action);
  else if (action.type === 'NAVIGATE' || !dispatchToOwner(navigator, name, action)) open(navigator, name, params);
}
