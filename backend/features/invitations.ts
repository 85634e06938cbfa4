import type { CreateFeature } from '../backend.ts';
import { iso } from '../time.ts';
import type { Invite } from '../world/invitations.ts';
import type { Person } from '../world/people.ts';

/** Parses an expiry date. A date without a time expires at the end of that day, in UTC. */
const endOf = (date: string) => Date.parse(date.length > 10 ? date : `${date}T23:59:59Z`);

/** Resolvers for the invite codes that trainers create for new users. */
export const invitations: CreateFeature = ({ invitations: all }) => ({
  resolvers: {
    Me: { invites: (me: Person) => all.of(me) },
    Mutation: { invite: () => ({}) },
    InviteMutation: {
      create: (_root, { tagIds, endDate }: { tagIds?: string[] | null; endDate?: string | null }, { user }) =>
        all.create(user, tagIds ?? [], endDate ? endOf(endDate) : undefined),
      delete: (_root, { inviteId }: { inviteId: string }, { user }) => all.delete(user, inviteId),
    },
    Invite: {
      startDate: ({ startDate }: Invite) => iso(startDate),
      endDate: ({ endDate }: Invite) => endDate && iso(endDate),
      status: (invite: Invite) => (all.isOpen(invite) ? 'ACTIVE' : 'ARCHIVED'),
    },
  },
});
