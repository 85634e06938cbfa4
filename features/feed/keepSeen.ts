/** Updates the feed, but keeps the order of the first `seen` cards. New cards are added above them. */
export function keepSeen(shown: readonly string[], next: readonly string[], seen: number): readonly string[] {
  const kept = shown.slice(0, seen);
  if (kept.every((id, index) => id === next[index])) return next;
  const known = new Set(shown);
  const firstKnown = next.findIndex((id) => known.has(id));
  const fresh = firstKnown === -1 ? [] : next.slice(0, firstKnown);
  return [...new Set([...fresh, ...kept, ...next])];
}
