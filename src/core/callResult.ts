export type Failure = {
  ok: false;
  error: string;
  /**
   * "later": the same request may succeed later. "unclear": a status such as 403, which a Wi-Fi login page sends too.
   * Undefined: the back end has rejected the request.
   */
  retry?: 'later' | 'unclear';
};
/** The result of a request to the back end. Callers check `ok`; an expected failure never throws. */
export type CallResult<T = unknown> = { ok: true; data: T } | Failure;

export const success = <T>(data: T): CallResult<T> => ({ ok: true, data });
export const fail = (error: string): Failure => ({ ok: false, error });
export const notYet = (error: string): Failure => ({ ok: false, error, retry: 'later' });

/** The message of a caught value, which need not be an `Error`. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
