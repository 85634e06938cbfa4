import type { CreateFeature } from '../backend.ts';
import type { Person } from '../world/people.ts';

/** Mails from people to the firm. They are kept for tests to read, and go nowhere. */
export const profile: CreateFeature = ({ received }) => ({
  resolvers: {
    MeMutation: {
      mailing(me: Person, { text, type }: { text: string; type: string }) {
        received.add('mail', type, { from: me.profile.mail, text });
        return true;
      },
    },
  },
});
