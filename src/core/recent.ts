/**
 * The newest of something that grows for ever, by id: what is stored on the device of it. Each entry knows its place, because
 * the device gives entries back in no order.
 */
export type Recent<T> = Readonly<Record<string, { value: T; place: number }>>;

/** Puts entries in front, and lets the oldest go beyond `limit`. */
export function remember<T>(recent: Recent<T>, entries: readonly (readonly [id: string, value: T])[], limit: number): Recent<T> {
  if (entries.length === 0) return recent;
  const after: Record<string, { value: T; place: number }> = { ...recent };
  let place = 0;
  for (const id in recent) place = Math.max(place, recent[id]!.place);
  for (const [id, value] of entries) after[id] = { value, place: (place += 1) };
  const ids = Object.keys(after);
  if (ids.length <= limit) return after;
  const oldest = ids.sort((one, other) => after[one]!.place - after[other]!.place).slice(0, ids.length - limit);
  for (const id of oldest) delete after[id];
  return after;
}

/** Newest first. */
export const recentEntries = <T>(recent: Recent<T>): (readonly [id: string, value: T])[] =>
  Object.entries(recent)
    .sort(([, one], [, other]) => other.place - one.place)
    .map(([id, { value }]) => [id, value]);
