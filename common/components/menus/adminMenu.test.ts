import { NavigationService } from '@/src/core/NavigationService';
import { adminEntries } from './adminMenu';

test('administrators have a menu for the screens that they may open and the app has', () => {
  const routes = () => adminEntries({ canInvite: true, isBoGranted: false }).map(({ routeName }) => routeName);
  expect(routes()).toEqual([]);
  NavigationService.setPaths(new Map(['codeGeneratorCategory', 'UnpublishedContentStack'].map((name) => [name, []])));
  expect(routes()).toEqual(['codeGeneratorCategory']);
});
