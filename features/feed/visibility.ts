import { createContext, use, useSyncExternalStore } from 'react';

/** How long the same cards must stay in the viewport to count as visible. Filters out fast scrolling. */
const VISIBLE_DEBOUNCE_MS = 150;

/** Tracks which cards are visible. A card that scrolls into view counts after a short delay, to skip fast scrolling. */
export function createVisibilityStore() {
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
      timer = setTimeout(() => change(docIds), VISIBLE_DEBOUNCE_MS);
    },
    has: (docId: string) => inView?.has(docId) ?? false,
    listen(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const VisibilityContext = createContext(createVisibilityStore());

/** Whether a card is visible. The component re-renders only when this changes. */
export function useInView(docId: string): boolean {
  const view = use(VisibilityContext);
  return useSyncExternalStore(view.listen, () => view.has(docId));
}
