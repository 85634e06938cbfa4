import { systemModalClosed } from '@/platform/views/systemModal';
import { type Navigator, NavigationService } from '@/src/core/NavigationService';
import { call } from '@/src/core/sagas/effects';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { actions } from '@/src/state/navigation';
import { applyAction, goBack, open, push, replace, reset } from './commands';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/**
 * Waits for the navigator, so that an action dispatched before the first screen has mounted is not lost, and until the
 * photo picker and the like have closed: a modal that was unmounted below one would cover the app for good on iOS.
 */
function* withNavigator(command: (navigator: Navigator) => void): Saga {
  while (systemModalClosed()) yield* call(systemModalClosed);
  if (!NavigationService.getNavigator()) yield* call(() => NavigationService.whenReady());
  const navigator = NavigationService.getNavigator();
  if (navigator) command(navigator);
}

/**
 * Opens a route. If a screen with unsaved changes has to close first, it asks the user, and the route opens after that.
 * Returns false if the user stays. A route that is requested during the dialog opens after the answer.
 */
function* opening(command: (navigator: Navigator) => void): Saga<boolean> {
  while (NavigationService.question) yield* call(() => NavigationService.question);
  yield* withNavigator(command);
  const { question } = NavigationService;
  if (!question) return true;
  if (!(yield* call(() => question))) return false;
  yield* withNavigator(command);
  return true;
}

/** Applies the navigation actions of screens and sagas to the navigator, in dispatch order. */
export class NavigationSagas {
  static *navigate({ payload: { routeName, params, action } }: Request<'navigate'>) {
    yield* opening((navigator) => (action ? applyAction(navigator, action) : open(navigator, routeName, params)));
  }

  static *deepNavigate({ payload: { routeName, params } }: Request<'deepNavigate'>) {
    yield* opening((navigator) => open(navigator, routeName, params));
  }

  static *goBack({ payload }: Request<'goBack'>) {
    yield* withNavigator((navigator) => goBack(navigator, payload?.key));
  }

  static *push({ payload: { routeName, params } }: Request<'push'>) {
    yield* withNavigator((navigator) => push(navigator, routeName, params));
  }

  static *replace({ payload: { key, routeName, params } }: Request<'replace'>) {
    yield* withNavigator((navigator) => replace(navigator, key, routeName, params));
  }

  /** Opens the route `second`. Ignores `first`, the navigator that contains the route: route names are unique. */
  static *navigateBy({ payload: { second, secondParams } }: Request<'navigateBy'>) {
    yield* opening((navigator) => open(navigator, second, secondParams));
  }

  static *navigateList({ payload: { list } }: Request<'navigateList'>) {
    for (const action of list) if (!(yield* opening((navigator) => applyAction(navigator, action)))) return;
  }

  static *reset({ payload }: Request<'reset'>) {
    yield* withNavigator((navigator) => reset(navigator, payload));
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
