/** The outcome of a call to the back end. Callers look at `ok`; an expected failure never throws. */
export type CallResult<T = unknown> = { ok: true; data: T } | { ok: false; error: string };

export const success = <T>(data: T): CallResult<T> => ({ ok: true, data });
export const fail = (error: string): { ok: false; error: string } => ({ ok: false, error });

/** What a caught error says; anything can be thrown. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
