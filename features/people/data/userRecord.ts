import { mergeDeep } from '@/src/core/mergeDeep';

export type UserProfile = {
  firstName?: string | null;
  lastName?: string | null;
  /** Address of the profile picture. */
  pic?: string | null;
  /** A short presentation. */
  resume?: string | null;
  /** The configured profile fields, once their profile page has asked for them. */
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

/** A person as the back end gives them; how much of it is there depends on who asked. */
export type UserRecord = {
  userId: string;
  /** Carried along, without a meaning of its own for the app. */
  convRole?: string | null;
  /** Shown as their role under the name. */
  shortBio?: string | null;
  userGrants?: readonly { name: string; value: unknown }[] | null;
  profile?: UserProfile | null;
  tags?: readonly UserTag[] | null;
  /** The back end no longer has them; old conversations still name them. */
  hasLeft?: boolean;
  /** Only on the stand-in for somebody who is not in the store. */
  notLoaded?: 1;
};

const standIns = new Map<string, UserRecord>();

/** What is read of somebody who is not in the store: always the same object for the same person. */
export function standInFor(userId: string): UserRecord {
  const known = standIns.get(userId);
  if (known) return known;
  const made: UserRecord = { userId, shortBio: '', notLoaded: 1, profile: { firstName: '', lastName: '' } };
  standIns.set(userId, made);
  return made;
}

/** What rows and cells show of a person. */
const faceOf = ({ profile, shortBio }: UserRecord) => [profile?.firstName, profile?.lastName, profile?.pic, shortBio];

/**
 * A person arrives again, perhaps with fewer fields. When nothing that rows show has changed the stored record stays
 * the same object, so that the same people coming in with every message redraw nothing.
 */
export function mergeUser(stored: UserRecord | undefined, incoming: UserRecord): UserRecord {
  if (!stored) return incoming;
  const face = faceOf(stored);
  return faceOf(incoming).every((value, index) => value === face[index]) ? stored : mergeDeep(stored, incoming);
}
