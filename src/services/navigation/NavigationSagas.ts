import { CommonActions, type NavigationState, type PartialState, StackActions } from '@react-navigation/native';
import { type Navigator, NavigationService } from '@/src/core/NavigationService';
import { call } from '@/src/core/tasks/effects';
import type { PayloadOf } from '@/src/core/slice';
import { every, type Steps, watch } from '@/src/core/tasks/watch';
import { actions, type NavigatorAction, type RouteParams } from '@/src/state/navigation';

type Command<Name extends keyof typeof actions> = { payload: PayloadOf<(typeof actions)[Name]> };
type AnyState = NavigationState | PartialState<NavigationState>;

/** The action that shows a route wherever it stands, and goes back to it where it is open already. */
function open(routeName: string, params?: object): NavigatorAction {
  const path = NavigationService.pathTo(routeName) ?? [routeName];
  const nested = path.slice(1).reduceRight<object | undefined>((inner, screen) => ({ screen, params: inner, initial: false, pop: true }), params);
  return CommonActions.navigate(path[0]!, nested, { pop: true }) as NavigatorAction;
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

/** Has the stack that holds a route do something to itself, and shows it. A stack not open yet opens on the route. */
function change(navigator: Navigator, routeName: string, params: RouteParams | undefined, action: NavigatorAction) {
  const owner = ownerOf(routeName, navigator.getRootState());
  if (!owner?.key) return navigator.dispatch(open(routeName, params));
  navigator.dispatch({ ...action, target: owner.key });
  const parent = NavigationService.pathTo(routeName)?.at(-2);
  if (parent) navigator.dispatch(open(parent));
}

/** Carries out an action of the navigation library whose route may stand anywhere in the tree. */
function carryOut(navigator: Navigator, action: NavigatorAction) {
  const { name, params } = (action.payload ?? {}) as { name?: string; params?: RouteParams };
  if (!name) navigator.dispatch(action);
  else if (action.type === 'NAVIGATE') navigator.dispatch(open(name, params));
  else change(navigator, name, params, action);
}

/** Waits until there is a navigator, so that a command sent while the app still draws its first screen is not lost. */
function* withNavigator(command: (navigator: Navigator) => void): Steps {
  if (!NavigationService.getNavigator()) yield* call(() => NavigationService.whenReady());
  const navigator = NavigationService.getNavigator();
  if (navigator) command(navigator);
}

/** Moves the navigator for screens and tasks, in the order in which they ask. */
export class NavigationSagas {
  static *navigate({ payload: { routeName, params, action } }: Command<'navigate'>) {
    yield* withNavigator((navigator) => {
      if (action) carryOut(navigator, action);
      else navigator.dispatch(open(routeName, params));
    });
  }

  static *deepNavigate({ payload: { routeName, params } }: Command<'deepNavigate'>) {
    yield* withNavigator((navigator) => navigator.dispatch(open(routeName, params)));
  }

  static *goBack({ payload }: Command<'goBack'>) {
    yield* withNavigator((navigator) => {
      if (navigator.canGoBack()) navigator.dispatch({ ...CommonActions.goBack(), source: payload?.key });
    });
  }

  static *push({ payload: { routeName, params } }: Command<'push'>) {
    yield* withNavigator((navigator) => change(navigator, routeName, params, StackActions.push(routeName, params)));
  }

  static *replace({ payload: { key, routeName, params } }: Command<'replace'>) {
    yield* withNavigator((navigator) => {
      const owner = ownerOf(routeName, navigator.getRootState());
      navigator.dispatch({ ...StackActions.replace(routeName, params), source: key, target: owner?.key });
    });
  }

  static *navigateBy({ payload: { second, secondParams } }: Command<'navigateBy'>) {
    yield* withNavigator((navigator) => navigator.dispatch(open(second, secondParams)));
  }

  static *navigateList({ payload: { list } }: Command<'navigateList'>) {
    yield* withNavigator((navigator) => {
      for (const action of list) carryOut(navigator, action);
    });
  }

  /** Leaves only the given routes in the stack that holds them. */
  static *reset({ payload: state }: Command<'reset'>) {
    yield* withNavigator((navigator) => {
      const first = state.routes[0]!;
      const parent = NavigationService.pathTo(first.name)?.at(-2);
      const owner = ownerOf(first.name, navigator.getRootState());
      if (owner?.key) navigator.dispatch({ ...CommonActions.reset(state as never), target: owner.key });
      if (parent) navigator.dispatch(open(parent, owner ? undefined : { state }));
    });
  }

  static *loop() {
    yield* watch(
      every(actions.navigate, NavigationSagas.navigate),
      every(actions.deepNavigate, NavigationSagas.deepNavigate),
      every(actions.goBack, NavigationSagas.goBack),
      every(actions.push, NavigationSagas.push),
      every(actions.replace, NavigationSagas.replace),
      every(actions.navigateBy, NavigationSagas.navigateBy),
      every(actions.navigateList, NavigationSagas.navigateList),
      every(actions.reset, NavigationSagas.reset),
    );
  }
}
