import { NavigationService } from '@/src/core/NavigationService';
import { adminEntries } from './adminMenu';

test('the admin menu lists only screens that the user may open and that are registered', () => {
  const routes = () => adminEntries({ canInvite: true, isBoGranted: false }).map(({ routeName }) => routeName);
  expect(routes()).toEqual([]);
  NavigationService.setPaths(new Map(['codeGeneratorCategory', 'UnpublishedContentStack'].map((name) => [name, []])));
  expect(routes()).toEqual(['codeGeneratorCategory']);
});
