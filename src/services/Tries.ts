import type { CallResult, Failure } from '@/src/core/callResult';
import { AuthService } from './AuthService';

/** A Wi-Fi login page may answer with 403 too, so such a status counts only from this try on. */
const FINAL_TRY = 3;

/** Counts the failed tries of one request, and tells whether a failure is final, so that a retry is pointless. */
export class Tries {
  count = 0;
  /** For a change of several requests: the results of those that need no retry. */
  readonly settled = new Map<string, CallResult<unknown>>();
  /** When each of the latest tries failed with a client error, such as status 403. */
  private refusedAt: number[] = [];

  /** A client error is final if the back end has meanwhile answered other requests. */
  readonly isFinal = ({ retry }: Failure): boolean =>
    !retry ||
    (retry === 'unclear' &&
      this.refusedAt.length >= FINAL_TRY - 1 &&
      AuthService.getService().lastSuccessAt > this.refusedAt[0]!);

  add({ retry }: Failure) {
    this.count += 1;
    this.refusedAt = retry === 'unclear' ? [...this.refusedAt, Date.now()] : [];
  }
}
