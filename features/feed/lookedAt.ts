import { createContext, use, useSyncExternalStore } from 'react';

/** Which cards are in view, as the list has told last. */
export function createView() {
  let inView: ReadonlySet<string> = new Set();
  const listeners = new Set<() => void>();
  return {
    set(docIds: readonly string[]) {
      inView = new Set(docIds);
      for (const listener of listeners) listener();
    },
    has: (docId: string) => inView.has(docId),
    listen(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const ViewContext = createContext(createView());

/** Whether a card is in view. It is drawn again only when that changes, and knows it too if the list has told before it was there. */
export function useInView(docId: string): boolean {
  const view = use(ViewContext);
  return useSyncExternalStore(view.listen, () => view.has(docId));
}
