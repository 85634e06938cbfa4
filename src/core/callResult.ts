export type Failure = {
  ok: false;
  error: string;
  /**
   * How many tries make the failure final, if the back end answers other requests meanwhile. Infinity: the same request
   * may always succeed later. Undefined: the back end has rejected the request, so a retry is pointless.
   */
  retry?: number;
};
/** The result of a request to the back end. Callers check `ok`; an expected failure never throws. */
export type CallResult<T = unknown> = { ok: true; data: T } | Failure;

export const success = <T>(data: T): CallResult<T> => ({ ok: true, data });
export const fail = (error: string): Failure => ({ ok: false, error });
/** The error of a request for something that no longer exists, or that the user may not see. */
export const NOT_FOUND = 'not found';
export const notYet = (error: string): Failure => ({ ok: false, error, retry: Infinity });

/** The message of a caught value, which need not be an `Error`. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
