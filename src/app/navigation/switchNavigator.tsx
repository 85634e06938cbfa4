import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationState,
  type ParamListBase,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment } from 'react';

type Options = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  NavigationState,
  object,
  Record<never, never>,
  unknown
>;

let resetCount = 0;

/** Resets the route that the user leaves, by giving it a new key. The route then remounts when it is shown again. */
function resetExitedRoute<State extends NavigationState>(before: State, after: State | null): State | null {
  if (!after || after.index === before.index) return after;
  resetCount += 1;
  const routes = after.routes.map((route, index) =>
    index === before.index ? { key: `${route.name}-left-${resetCount}`, name: route.name } : route,
  );
  return { ...after, routes };
}

const SwitchRouter = (options: Parameters<typeof TabRouter>[0]) => {
  const tabs = TabRouter({ ...options, backBehavior: 'none' });
  return {
    ...tabs,
    getStateForAction: ((state, action, more) =>
      resetExitedRoute(state, tabs.getStateForAction(state, action, more) as never)) as typeof tabs.getStateForAction,
  };
};

function SwitchView(props: Options) {
  const { state, descriptors, render } = useNavigationBuilder(SwitchRouter as never, props as never);
  const route = state.routes[state.index]!;
  return render(<Fragment key={route.key}>{descriptors[route.key]!.render()}</Fragment>);
}

/** A navigator that shows one route at a time, has no back behavior, and resets the route that it leaves. */
export const createSwitchNavigator = createNavigatorFactory(SwitchView as never) as unknown as () => {
  Navigator: (props: Partial<Options>) => React.ReactElement;
  Screen: (props: object) => null;
};
