/**
 * Merges the feed's new ids (`next`) into the displayed ones (`shown`). The first `seen` ids keep their order, because
 * the user has seen them. New ids at the top are placed before them, all other ids after them.
 */
export function keepSeen(shown: readonly string[], next: readonly string[], seen: number): readonly string[] {
  const kept = shown.slice(0, seen);
  if (kept.every((id, index) => id === next[index])) return next;
  const known = new Set(shown);
  const firstKnown = next.findIndex((id) => known.has(id));
  const fresh = firstKnown === -1 ? [] : next.slice(0, firstKnown);
  return [...new Set([...fresh, ...kept, ...next])];
}
