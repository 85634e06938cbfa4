export const USER_STATUS = { ONLINE: 0, AWAY: 1, BUSY: 2, OFFLINE: 3 } as const;
export type UserStatus = (typeof USER_STATUS)[keyof typeof USER_STATUS];
/** The name of each code; the dot beside a picture takes its style by it. */
export const USER_STATUS_VALUES = ['online', 'away', 'busy', 'offline'] as const;

export type UserPresence = {
  userId: string;
  /** The back end's word for it. */
  status: string;
  /** Their last sign of life; absent for somebody who never gave one. */
  lastDate?: string | number | null;
  /** False when the entry brought news; true once a poll has confirmed that the person fell silent. */
  refreshed: boolean;
};
export type PresenceReport = Omit<UserPresence, 'refreshed'>;

/** Milliseconds after which somebody who said "online" no longer counts as being there. */
const SILENCE = 90_000;

const isSilent = (lastDate: string | number) => Date.now() - new Date(lastDate).getTime() > SILENCE;

const codeOf = (status: string): UserStatus =>
  Object.hasOwn(USER_STATUS, status) ? USER_STATUS[status as keyof typeof USER_STATUS] : USER_STATUS.ONLINE;

export function statusOf(presence: UserPresence | undefined): UserStatus {
  if (!presence?.lastDate) return USER_STATUS.OFFLINE;
  const code = codeOf(presence.status);
  return code === USER_STATUS.ONLINE && isSilent(presence.lastDate) ? USER_STATUS.OFFLINE : code;
}

/**
 * The entry to keep after a poll. It is a new object when there is news, and once more when the person has fallen
 * silent: readers that remember their answer look at the clock again only then.
 */
export function updatePresence(stored: UserPresence | undefined, report: PresenceReport): UserPresence {
  if (!stored || stored.status !== report.status || stored.lastDate !== report.lastDate)
    return { ...report, refreshed: false };
  return report.lastDate && !stored.refreshed && isSilent(report.lastDate) ? { ...report, refreshed: true } : stored;
}
