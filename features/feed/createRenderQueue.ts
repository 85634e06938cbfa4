import { afterNextPaint } from '@/src/core/afterNextPaint';

/** Renders feed cards one at a time, visible cards first. Rendering several at once would freeze a fast scroll. */
export function createRenderQueue(inView: () => readonly string[]) {
  const waiting = new Map<string, () => void>();
  let isRunning = false;

  function next() {
    const docId = inView().find((id) => waiting.has(id)) ?? [...waiting.keys()].at(-1);
    isRunning = docId !== undefined;
    if (docId === undefined) return;
    const render = waiting.get(docId)!;
    waiting.delete(docId);
    const start = performance.now();
    render();
    setTimeout(() => setTimeout(next, performance.now() - start));
  }

  return {
    /** Queues a card's `render` callback. Returns a function that cancels it. */
    wait(docId: string, render: () => void) {
      waiting.set(docId, render);
      if (!isRunning) afterNextPaint(next);
      isRunning = true;
      return () => void waiting.delete(docId);
    },
  };
}
