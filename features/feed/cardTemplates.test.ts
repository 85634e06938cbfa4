/*
 * Calls each template's checkData directly, without rendering a card, and pins that malformed
 * data, even null or a bare number, gives false instead of an exception.
 */
import { homeFlow } from './cardTemplates';

test.each([
  ['a quiz without answers', 'FeedQuizzTemplate', { question: 'Which one?', answers: [] }, false],
  ['a quiz', 'FeedQuizzTemplate', { question: 'Which one?', answers: [{ title: 'This one' }] }, true],
  ['a story that is a text', 'PeanutTemplate', { cards: 'none' }, false],
  ['a card without data', 'PeanutTemplate', null, false],
  ['a card whose data is a number', 'InstagramTemplate', 7, false],
])('%s', (_name, template, data, isShown) => {
  expect(homeFlow[template]!.checkData!(data)).toBe(isShown);
});
