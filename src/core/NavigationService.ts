import type {
  NavigationContainerRef,
  NavigationState,
  ParamListBase,
  PartialState,
  Route,
} from '@react-navigation/native';

export type Navigator = NavigationContainerRef<ParamListBase>;
export type AnyState = NavigationState | PartialState<NavigationState>;
/**
 * One route on the way to a screen. `isAbove`: it opens above the first screen of its stack, so that back leads there.
 * `first`: the screen on which a feature's stack opens.
 */
export type PathStep = { name: string; isAbove: boolean; first?: string };

/** Holds the navigator and the place of every screen in it, so that tasks can move it. The assembly hands both over. */
export class NavigationService {
  private static navigator: Navigator | undefined;
  private static paths: ReadonlyMap<string, readonly PathStep[]> = new Map();
  private static waiting: (() => void)[] = [];

  /** Called once the navigator can take commands, and with nothing when it goes away. */
  static setTopLevelNavigator(navigator: Navigator | null | undefined) {
    NavigationService.navigator = navigator ?? undefined;
    if (navigator) for (const proceed of NavigationService.waiting.splice(0)) proceed();
  }

  static getNavigator(): Navigator | undefined {
    return NavigationService.navigator;
  }

  /** Ends when there is a navigator to command. */
  static whenReady(): Promise<void> {
    return new Promise((proceed) => {
      if (NavigationService.navigator) proceed();
      else NavigationService.waiting.push(proceed);
    });
  }

  /** By route name, the routes that lead to it from the root, itself included. */
  static setPaths(paths: ReadonlyMap<string, readonly PathStep[]>) {
    NavigationService.paths = paths;
  }

  static pathTo(routeName: string): readonly PathStep[] {
    return NavigationService.paths.get(routeName) ?? [{ name: routeName, isAbove: false }];
  }

  /** False for the screens of features that this build does not have: whatever leads there is not shown. */
  static hasRoute(routeName: string): boolean {
    return NavigationService.paths.has(routeName);
  }

  /** The screen in front; nothing before the navigator shows. */
  static getCurrentRoute(): Route<string> | undefined {
    return activeRoute(NavigationService.navigator?.getRootState());
  }

  /**
   * Tells later whether the user is still on the screen that is in front now. What they have waited for opens only there:
   * whoever has gone on is not to be led away. Before there is a screen, nobody can have.
   */
  static markPlace(): () => boolean {
    const key = NavigationService.getCurrentRoute()?.key;
    return () => key === undefined || NavigationService.getCurrentRoute()?.key === key;
  }
}

/** The innermost route in front. */
export function activeRoute(state: AnyState | undefined): Route<string> | undefined {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route?.state ? activeRoute(route.state) : (route as Route<string> | undefined);
}
