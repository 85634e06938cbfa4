import type {
  NavigationContainerRef,
  NavigationState,
  ParamListBase,
  PartialState,
  Route,
} from '@react-navigation/native';

export type Navigator = NavigationContainerRef<ParamListBase>;
export type AnyState = NavigationState | PartialState<NavigationState>;
/** One route on the path to a nested screen. */
export type PathStep = {
  name: string;
  /** True if opening this route also opens its stack's first screen below it, as the target of the back button. */
  isAbove: boolean;
  /** If this route is a navigator: the name of its first route. */
  first?: string;
};

/** Holds the navigator ref and the path to every route, so that sagas can navigate. `src/app` provides both. */
export class NavigationService {
  private static navigator: Navigator | undefined;
  private static paths: ReadonlyMap<string, readonly PathStep[]> = new Map();
  private static waiting: (() => void)[] = [];
  /** Pending while a screen with unsaved changes asks whether it may close. Resolves to whether it has closed. */
  static question: Promise<boolean> | undefined;
  /** One for each open modal with unsaved changes: asks the user, and resolves to whether the modal may close. */
  static readonly modalQuestions = new Set<() => Promise<boolean>>();

  /** Called with the navigator when it is ready, and with null on unmount. */
  static setTopLevelNavigator(navigator: Navigator | null | undefined) {
    NavigationService.navigator = navigator ?? undefined;
    if (navigator) for (const proceed of NavigationService.waiting.splice(0)) proceed();
  }

  static getNavigator(): Navigator | undefined {
    return NavigationService.navigator;
  }

  static whenReady(): Promise<void> {
    return new Promise((proceed) => {
      if (NavigationService.navigator) proceed();
      else NavigationService.waiting.push(proceed);
    });
  }

  /** Sets the path from the root navigator to each route, by route name. */
  static setPaths(paths: ReadonlyMap<string, readonly PathStep[]>) {
    NavigationService.paths = paths;
  }

  static pathTo(routeName: string): readonly PathStep[] {
    return NavigationService.paths.get(routeName) ?? [{ name: routeName, isAbove: false }];
  }

  /** False for screens of features that are switched off in this build. Callers hide the links to those screens. */
  static hasRoute(routeName: string): boolean {
    return NavigationService.paths.has(routeName);
  }

  /** The focused route, or undefined before the navigator has mounted. */
  static getCurrentRoute(): Route<string> | undefined {
    return activeRoute(NavigationService.navigator?.getRootState());
  }

  /** Returns a function that tells whether the user has stayed on this screen, e.g. during a slow request. */
  static captureFocusedScreen(): () => boolean {
    const key = NavigationService.getCurrentRoute()?.key;
    return () => key === undefined || NavigationService.getCurrentRoute()?.key === key;
  }
}

/** The innermost focused route of a navigation state. */
export function activeRoute(state: AnyState | undefined): Route<string> | undefined {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route?.state ? activeRoute(route.state) : (route as Route<string> | undefined);
}
