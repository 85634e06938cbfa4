/** How the navigator is moved to a route that may stand anywhere in the tree, open or not. */
import { CommonActions, StackActions } from '@react-navigation/native';
import { type AnyState, type Navigator, NavigationService, type PathStep } from '@/src/core/NavigationService';
import type { NavigatorAction, RouteParams } from '@/src/state/navigation';

type OpenRoute = { name: string; params?: object; state?: AnyState };

/** Parameters that have navigators not open yet lead on to the last step. */
function nest(steps: readonly PathStep[], params: object | undefined): object | undefined {
  return steps.reduceRight<object | undefined>(
    (inner, { name, isAbove }) => ({ screen: name, params: inner, initial: !isAbove, pop: true }),
    params,
  );
}

/** A navigator that is still to open, and knows already on what: a screen that belongs above that one joins it. */
function putAbove(
  pending: { screen?: string; params?: object } | undefined,
  [next, ...steps]: readonly PathStep[],
  params: object | undefined,
) {
  if (!next?.isAbove || !pending?.screen || pending.screen === next.name) return undefined;
  const routes = [
    { name: pending.screen, params: pending.params },
    { name: next.name, params: nest(steps, params) },
  ];
  return { state: { index: 1, routes } };
}

/**
 * Shows a route. Where it is open already, the screens above it close and it gets the new parameters. A stack that opens
 * hands them on to its first screen.
 */
export function open(navigator: Navigator, routeName: string, params?: object) {
  const first = NavigationService.pathTo(routeName).at(-1)?.first;
  show(navigator, routeName, params, first && params ? { ...params, screen: first, params } : params);
}

/** `opening` takes the place of `params` for a navigator that is not open yet. */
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
        nest(steps.slice(depth + 1), isLast && route?.state ? params : opening);
      navigator.dispatch({ ...CommonActions.navigate(name, handed, { pop: true }), target });
      return;
    }
    if (!isScreenFocused)
      navigator.dispatch({ ...CommonActions.navigate(name, undefined, { pop: true }), target: state?.key });
    state = route.state;
  }
}

/** The open navigator that holds a route. */
function ownerOf(routeName: string, state: AnyState | undefined): AnyState | undefined {
  if (state?.routeNames?.includes(routeName)) return state;
  for (const route of state?.routes ?? []) {
    const owner = ownerOf(routeName, route.state);
    if (owner) return owner;
  }
  return undefined;
}

/** Has the stack that holds a route do something to itself, and shows it. False when that stack is not open. */
function changeOwner(navigator: Navigator, routeName: string, action: NavigatorAction): boolean {
  const owner = ownerOf(routeName, navigator.getRootState());
  if (!owner?.key) return false;
  navigator.dispatch({ ...action, target: owner.key });
  const parent = NavigationService.pathTo(routeName).at(-2);
  if (parent) open(navigator, parent.name);
  return true;
}

type Step = { owner: AnyState; index: number };

/** The open navigators around a screen, from the root inwards, with the place of that way in each. Nothing when the screen has gone. */
function wayTo(key: string, owner: AnyState | undefined): readonly Step[] | undefined {
  for (const [index, route] of owner?.routes.entries() ?? []) {
    const inner = route.key === key ? [] : wayTo(key, route.state);
    if (owner && inner) return [{ owner, index }, ...inner];
  }
  return undefined;
}

/**
 * Leaves the screen in front, or the one that is named: that may have gone since, after a second press, or lie behind another
 * one, when it closes with an answer. Then those in front stay.
 */
export function goBack(navigator: Navigator, key?: string) {
  const way = key === undefined ? [] : wayTo(key, navigator.getRootState());
  if (!way) return;
  if (way.every(({ owner, index }) => index === (owner.index ?? owner.routes.length - 1))) {
    if (navigator.canGoBack()) navigator.dispatch(CommonActions.goBack());
    return;
  }
  // A stack that holds nothing else goes with its screen.
  const { owner, index } = way.findLast((step) => step.owner.routes.length > 1)!;
  if (owner.type === 'stack' && index > 0)
    navigator.dispatch({ ...CommonActions.goBack(), source: owner.routes[index]!.key, target: owner.key });
}

/** Opens a new screen of a route, even where one is open already. */
export function push(navigator: Navigator, routeName: string, params?: RouteParams) {
  carryOut(navigator, StackActions.push(routeName, params));
}

/** A screen gives way to another. */
export function replace(navigator: Navigator, key: string, routeName: string, params?: RouteParams) {
  const owner = ownerOf(routeName, navigator.getRootState());
  if (owner?.key) navigator.dispatch({ ...StackActions.replace(routeName, params), source: key, target: owner.key });
}

/** Leaves only the given routes in the stack that holds them, and shows it. */
export function reset(
  navigator: Navigator,
  state: { index?: number; routes: readonly { name: string; params?: RouteParams }[] },
) {
  const name = state.routes[0]?.name;
  if (name === undefined || changeOwner(navigator, name, CommonActions.reset(state as never) as NavigatorAction))
    return;
  const parent = NavigationService.pathTo(name).at(-2);
  if (parent) show(navigator, parent.name, { state });
}

/** Carries out an action of the navigation library, whose route may stand anywhere. */
export function carryOut(navigator: Navigator, action: NavigatorAction) {
  const { name, params } = (action.payload ?? {}) as { name?: string; params?: RouteParams };
  if (name === undefined) navigator.dispatch(action);
  else if (action.type === 'NAVIGATE' || !changeOwner(navigator, name, action)) open(navigator, name, params);
}
