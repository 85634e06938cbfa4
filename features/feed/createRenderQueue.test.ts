import { createRenderQueue } from './createRenderQueue';

test('feed cards render one at a time: visible cards first, then the most recently queued. Cancelled cards are skipped', () => {
  jest.useFakeTimers();
  const renderQueue = createRenderQueue(() => ['second', 'third']);
  const rendered: string[] = [];
  const cancels = ['first', 'second', 'third', 'fourth', 'fifth'].map((docId) =>
    renderQueue.wait(docId, () => rendered.push(docId)),
  );
  cancels[3]!();
  expect(rendered).toEqual([]);
  // The first timer waits for the next frame, the second one renders a card.
  jest.advanceTimersToNextTimer(2);
  expect(rendered).toEqual(['second']);
  jest.runAllTimers();
  expect(rendered).toEqual(['second', 'third', 'fifth', 'first']);

  renderQueue.wait('later', () => rendered.push('later'));
  jest.runAllTimers();
  expect(rendered.at(-1)).toBe('later');
  jest.useRealTimers();
});
