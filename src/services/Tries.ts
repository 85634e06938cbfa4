import type { CallResult, Failure } from '@/src/core/callResult';
import { AuthService } from './AuthService';

/** Counts the failed tries of one request, and tells whether a failure is final, so that a retry is pointless. */
export class Tries {
  count = 0;
  /** For a change of several requests: the results of those that need no retry. */
  readonly settled = new Map<string, CallResult<unknown>>();
  /** When each of the latest tries failed with a status that may be about this request, such as 403 or 500. */
  private refusedAt: number[] = [];

  readonly isFinal = ({ retry = 0 }: Failure): boolean =>
    retry === 0 || (this.refusedAt.length >= retry - 1 && AuthService.getService().lastSuccessAt > this.refusedAt[0]!);

  add({ retry }: Failure) {
    this.count += 1;
    this.refusedAt = retry === Infinity ? [] : [...this.refusedAt, Date.now()];
  }
}
