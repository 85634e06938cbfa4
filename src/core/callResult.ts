/** The result of a request to the back end. Callers check `ok`; an expected failure never throws. */
export type CallResult<T = unknown> = { ok: true; data: T } | { ok: false; error: string };

export const success = <T>(data: T): CallResult<T> => ({ ok: true, data });
export const fail = (error: string): { ok: false; error: string } => ({ ok: false, error });

/** The message of a caught value, which need not be an `Error`. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
