/** Which part of a list a call asks for. */
export type Paging = { skip?: number | null; limit?: number | null };

/** That part, with at most so many entries. */
export const pageOf = <Entry>(entries: readonly Entry[], { skip, limit }: Paging, most = 100): Entry[] =>
  entries.slice(skip ?? 0, (skip ?? 0) + Math.min(limit ?? most, most));
