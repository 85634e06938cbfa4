import { createRenderQueue } from './createRenderQueue';

test('renders cards one at a time, visible ones first, then the most recently queued, and skips cancelled ones', () => {
  jest.useFakeTimers();
  const renderQueue = createRenderQueue(() => ['second', 'third']);
  const rendered: string[] = [];
  const cancels = ['first', 'second', 'third', 'fourth', 'fifth'].map((docId) =>
    renderQueue.wait(docId, () => rendered.push(docId)),
  );
  cancels[3]!();
  expect(rendered).toEqual([]);
  // Rendering one card takes two timers: the queue first waits for the next frame.
  jest.advanceTimersToNextTimer(2);
  expect(rendered).toEqual(['second']);
  jest.runAllTimers();
  expect(rendered).toEqual(['second', 'third', 'fifth', 'first']);

  renderQueue.wait('later', () => rendered.push('later'));
  jest.runAllTimers();
  expect(rendered.at(-1)).toBe('later');
  jest.useRealTimers();
});
