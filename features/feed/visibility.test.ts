import { createVisibilityStore } from './visibility';

test('marks a card visible once scrolling settles, and hidden as soon as it leaves the viewport', () => {
  jest.useFakeTimers();
  const view = createVisibilityStore();
  const changes = jest.fn();
  view.listen(changes);
  view.set(['first']);
  expect(view.has('first')).toBe(true);

  for (const passing of ['second', 'third', 'fourth']) {
    view.set([passing]);
    jest.advanceTimersByTime(50);
  }
  expect(['first', 'second', 'third', 'fourth'].filter(view.has)).toEqual([]);
  jest.advanceTimersByTime(200);
  expect(view.has('fourth')).toBe(true);
  // 'first' became visible, 'first' was hidden, 'fourth' became visible.
  expect(changes).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
