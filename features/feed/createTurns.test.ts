import { createTurns } from './createTurns';

test('cards are drawn one by one: first those in view, then those that came last, and none that has gone', () => {
  jest.useFakeTimers();
  const turns = createTurns(() => ['second', 'third']);
  const drawn: string[] = [];
  const steps = ['first', 'second', 'third', 'fourth', 'fifth'].map((docId) =>
    turns.wait(docId, () => drawn.push(docId)),
  );
  steps[3]!();
  expect(drawn).toEqual([]);
  // One for the next picture, one for the card.
  jest.advanceTimersToNextTimer(2);
  expect(drawn).toEqual(['second']);
  jest.runAllTimers();
  expect(drawn).toEqual(['second', 'third', 'fifth', 'first']);

  turns.wait('later', () => drawn.push('later'));
  jest.runAllTimers();
  expect(drawn.at(-1)).toBe('later');
  jest.useRealTimers();
});
