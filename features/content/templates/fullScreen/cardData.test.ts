/*
 * Checks the number of screens for missing, empty and filled card lists.
 */
import { countCards } from './cardData';

test('a slider page without cards still takes up one screen, so that the next page does not overlap it', () => {
  expect([{}, { cards: [] }, { cards: [{}, {}] }].map(countCards)).toEqual([1, 1, 2]);
});
