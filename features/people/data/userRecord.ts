import { mergeDeep } from '@/src/core/mergeDeep';

export type UserProfile = {
  firstName?: string | null;
  lastName?: string | null;
  /** The URL of the profile image. */
  pic?: string | null;
  /** A short biography. */
  resume?: string | null;
  /** Further profile fields that the app config defines. Loaded when the user's profile screen is opened. */
  [field: string]: unknown;
};

export type UserTag = {
  tagId: string;
  title: string;
  clusterId: string;
  clusterParentId?: string | null;
  clusterName?: string | null;
  parentTag?: { tagId: string } | null;
  clusterDeepness?: number | string | null;
};

/** A user from the server. Which fields are present depends on the query that loaded the user. */
export type UserRecord = {
  userId: string;
  /** Passed through from the server; the app does not interpret it. */
  convRole?: string | null;
  /** Shown under the name as the user's role. */
  shortBio?: string | null;
  userGrants?: readonly { name: string; value: unknown }[] | null;
  profile?: UserProfile | null;
  tags?: readonly UserTag[] | null;
  /** True when the user no longer exists on the server but still appears in old conversations. */
  hasLeft?: boolean;
  /** Set only on the placeholder for a user who is not in the store. */
  notLoaded?: 1;
};

const placeholders = new Map<string, UserRecord>();

/** The placeholder for a user who is not in the store. Always the same object for the same id. */
export function placeholderUser(userId: string): UserRecord {
  const known = placeholders.get(userId);
  if (known) return known;
  const made: UserRecord = { userId, shortBio: '', notLoaded: 1, profile: { firstName: '', lastName: '' } };
  placeholders.set(userId, made);
  return made;
}

/** The user fields that list rows display. */
const displayedFieldsOf = ({ profile, shortBio }: UserRecord) => [
  profile?.firstName,
  profile?.lastName,
  profile?.pic,
  shortBio,
];

/** Merges new data into a stored user. If no displayed field has changed, keeps the same object and drops the rest. */
export function mergeUser(stored: UserRecord | undefined, incoming: UserRecord): UserRecord {
  if (!stored) return incoming;
  const displayed = displayedFieldsOf(stored);
  return displayedFieldsOf(incoming).every((value, index) => value === displayed[index])
    ? stored
    : mergeDeep(stored, incoming);
}
