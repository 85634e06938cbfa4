import { afterNextPaint } from '@/src/core/afterNextPaint';

/**
 * Draws cards one at a time, first those that `inView` tells, then those that have come last, and leaves the thread to the list
 * for as long as each of them has taken. A card is a lot of work: if a quick finger brought several at once, the list would
 * stand still for them and show nothing.
 */
export function createTurns(inView: () => readonly string[]) {
  const waiting = new Map<string, () => void>();
  let isRunning = false;

  function next() {
    const docId = inView().find((id) => waiting.has(id)) ?? [...waiting.keys()].at(-1);
    isRunning = docId !== undefined;
    if (docId === undefined) return;
    const draw = waiting.get(docId)!;
    waiting.delete(docId);
    const start = performance.now();
    draw();
    setTimeout(() => setTimeout(next, performance.now() - start));
  }

  return {
    /** Calls `draw` when it is the card's turn, unless what it returns is called before. */
    wait(docId: string, draw: () => void) {
      waiting.set(docId, draw);
      if (!isRunning) afterNextPaint(next);
      isRunning = true;
      return () => void waiting.delete(docId);
    },
  };
}
