import { createTurns } from './createTurns';

test('renders cards one at a time, visible ones first, then the newest, and skips cancelled ones', () => {
  jest.useFakeTimers();
  const turns = createTurns(() => ['second', 'third']);
  const drawn: string[] = [];
  const steps = ['first', 'second', 'third', 'fourth', 'fifth'].map((docId) =>
    turns.wait(docId, () => drawn.push(docId)),
  );
  steps[3]!();
  expect(drawn).toEqual([]);
  // One timer for the next frame, one for the card.
  jest.advanceTimersToNextTimer(2);
  expect(drawn).toEqual(['second']);
  jest.runAllTimers();
  expect(drawn).toEqual(['second', 'third', 'fifth', 'first']);

  turns.wait('later', () => drawn.push('later'));
  jest.runAllTimers();
  expect(drawn.at(-1)).toBe('later');
  jest.useRealTimers();
});
