export type Paging = { skip?: number | null; limit?: number | null };

/** Returns the requested page of a list, with `most` as the maximum page size. */
export const pageOf = <Entry>(entries: readonly Entry[], { skip, limit }: Paging, most = 100): Entry[] =>
  entries.slice(skip ?? 0, (skip ?? 0) + Math.min(limit ?? most, most));
