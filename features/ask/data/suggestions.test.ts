import { NavigationService } from '@/src/core/NavigationService';
import { router } from '@/src/services/navigation/router';
import { suggestionsIn } from './suggestions';

test('a document is not suggested if its feature is switched off', () => {
  for (const name of ['lesson', 'insight']) router.addRoute(name, `${name}/:id`, () => ({ type: name, payload: null }));
  NavigationService.setPaths(new Map([['insight', []]]));
  const [lesson, insight] = ['lesson', 'insight'].map((type) => ({ type, docId: '7' }));
  const response = { thumbs: [lesson, insight] } as Parameters<typeof suggestionsIn>[0];
  expect(suggestionsIn(response)).toEqual([{ type: 'thumbs', values: [insight] }]);
});
