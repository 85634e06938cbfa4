/*
 * Checks the timing of `createView` with fake timers, so that no real time passes.
 */
import { createView } from './lookedAt';

test('a card counts as looked at once its reader is calm, and no longer as soon as it has left', () => {
  jest.useFakeTimers();
  const view = createView();
  const changes = jest.fn();
  view.listen(changes);
  view.set(['first']);
  expect(view.has('first')).toBe(true);

  // Each call comes 50 ms after the last, below the 150 ms needed, so it cancels the timer of the
  // card before.
  for (const passing of ['second', 'third', 'fourth']) {
    view.set([passing]);
    jest.advanceTimersByTime(50);
  }
  expect(['first', 'second', 'third', 'fourth'].filter(view.has)).toEqual([]);
  jest.advanceTimersByTime(200);
  expect(view.has('fourth')).toBe(true);
  // The first one came and went, the last one came.
  expect(changes).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
