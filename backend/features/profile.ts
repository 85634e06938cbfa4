import type { CreateFeature } from '../backend.ts';
import type { Person } from '../world/people.ts';

/** Accepts e-mails from users to the company. They are logged for tests and never sent. */
export const profile: CreateFeature = ({ requestLog }) => ({
  resolvers: {
    MeMutation: {
      mailing(me: Person, { text, type }: { text: string; type: string }) {
        requestLog.add('mail', type, { from: me.profile.mail, text });
        return true;
      },
    },
  },
});
