import { NavigationService } from '@/src/core/NavigationService';
import { router } from './router';
import { pathTo } from './pathTo';

test('a document has no path if its feature is switched off, although its link is registered', () => {
  router.addRoute('battleIntro', 'battle/:docId', () => ({ type: 'open battle', payload: null }));
  expect(pathTo('battle', '7')).toBeUndefined();
  NavigationService.setPaths(new Map([['battleIntro', []]]));
  expect(pathTo('battle', '7')).toBe('//battle/7');
});
