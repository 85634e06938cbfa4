import { countCards } from './cardData';

test('a slider page without cards is one pager wide, so that the pages after it keep their place', () => {
  expect([{}, { cards: [] }, { cards: [{}, {}] }].map(countCards)).toEqual([1, 1, 2]);
});
