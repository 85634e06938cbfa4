export const USER_STATUS = { ONLINE: 0, AWAY: 1, BUSY: 2, OFFLINE: 3 } as const;
export type UserStatus = (typeof USER_STATUS)[keyof typeof USER_STATUS];
/** The names of the numeric status codes, in order. The dot on an avatar is styled by this name. */
export const USER_STATUS_VALUES = ['online', 'away', 'busy', 'offline'] as const;

export type UserPresence = {
  userId: string;
  /** The status string from the server, e.g. "ONLINE". */
  status: string;
  /** When the user was last active. Missing if they never were. */
  lastDate?: string | number | null;
  /** Turns true when an inactive user becomes offline. Its only purpose is to make memoized selectors recompute. */
  refreshed: boolean;
};
export type PresenceReport = Omit<UserPresence, 'refreshed'>;

/** A user reported as online counts as offline after this long without activity. */
const INACTIVITY_TIMEOUT_MS = 90_000;

const isInactive = (lastDate: string | number) => Date.now() - new Date(lastDate).getTime() > INACTIVITY_TIMEOUT_MS;

const codeOf = (status: string): UserStatus =>
  Object.hasOwn(USER_STATUS, status) ? USER_STATUS[status as keyof typeof USER_STATUS] : USER_STATUS.ONLINE;

export function statusOf(presence: UserPresence | undefined): UserStatus {
  if (!presence?.lastDate) return USER_STATUS.OFFLINE;
  const code = codeOf(presence.status);
  return code === USER_STATUS.ONLINE && isInactive(presence.lastDate) ? USER_STATUS.OFFLINE : code;
}

/** Returns the user's new online status. Keeps the stored object if nothing has changed, to avoid re-renders. */
export function updatePresence(stored: UserPresence | undefined, report: PresenceReport): UserPresence {
  if (!stored || stored.status !== report.status || stored.lastDate !== report.lastDate)
    return { ...report, refreshed: false };
  return report.lastDate && !stored.refreshed && isInactive(report.lastDate) ? { ...report, refreshed: true } : stored;
}
