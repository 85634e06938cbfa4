import { ROUTE_NAMES } from '@/src/core/routeNames';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { createRouter } from '@/src/services/navigation/router';
import { collectPaths } from './buildNavigator';
import { createAppNavigation } from './createAppNavigation';
import { appStackFull, registerDeeplink } from './features';

test.each([
  ['battle', ['profile', 'ObjectCoreStack'], 'battles'],
  ['profile', ['battleWebview'], 'battles'],
  ['calendar', ['ObjectCoreStack'], 'eventStack'],
])("switching off a feature removes only that feature's screens: %s", (feature, kept, removed) => {
  const config = { blackList: { [feature]: true } } as AppNavigationConfig;
  const routes = Object.keys(appStackFull(config));
  expect(routes).toEqual(expect.arrayContaining(kept));
  expect(routes).not.toContain(removed);

  // Links to battles and polls work even if the battle feature is switched off.
  const router = createRouter();
  registerDeeplink(router, config);
  expect([router.screenOf('//battle/1'), router.screenOf('//poll/1')]).not.toContain(undefined);
});

test('the list of route names matches the navigator', () => {
  const routes = collectPaths(createAppNavigation({ blackList: {} } as AppNavigationConfig));
  expect([...routes.keys()].toSorted()).toEqual(ROUTE_NAMES.toSorted());
});

test('without the feed, the first tab starts with the courses', () => {
  const paths = collectPaths(createAppNavigation({ blackList: { flow: true } } as unknown as AppNavigationConfig));
  expect(paths.get('flowStack')!.at(-1)!.first).toBe('lessonCategories');
});

test('every link names an existing route, because start-up ignores other links', () => {
  const names: string[] = [];
  const router = { ...createRouter(), addRoute: (name: string) => void names.push(name) };
  registerDeeplink(router, { blackList: {} });
  expect(ROUTE_NAMES).toEqual(expect.arrayContaining(names));
});
