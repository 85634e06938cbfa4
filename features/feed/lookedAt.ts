import { createContext, use, useSyncExternalStore } from 'react';

/** Milliseconds for which the same cards have to stand in view: whoever rushes past them does not look at them. */
const CALM = 150;

/** Which cards are looked at. The list tells which are in view; those that leave are known at once, those that come once it is calm. */
export function createView() {
  let inView: ReadonlySet<string> | undefined;
  let timer: ReturnType<typeof setTimeout>;
  const listeners = new Set<() => void>();
  const change = (docIds: readonly string[]) => {
    if (inView?.size === docIds.length && docIds.every((docId) => inView?.has(docId))) return;
    inView = new Set(docIds);
    for (const listener of listeners) listener();
  };
  return {
    set(docIds: readonly string[]) {
      clearTimeout(timer);
      if (!inView) return change(docIds);
      change(docIds.filter((docId) => inView?.has(docId)));
      timer = setTimeout(() => change(docIds), CALM);
    },
    has: (docId: string) => inView?.has(docId) ?? false,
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
