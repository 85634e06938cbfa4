/*
 * Answers queries about the signed-in user and changes that user's roles, password and account.
 * Both `me` entries hand the user from the request context to the fields below them, which work on
 * that same `Person` object.
 */
import type { Context, CreateFeature } from '../backend.ts';
import type { Person } from '../world/people.ts';
import { GRANTS, rightsOf } from '../world/rights.ts';

type UpdateMode = 'set' | 'add' | 'remove';

/** Resolvers for the signed-in user's account and permissions. */
export const auth: CreateFeature = ({ accounts, people, settings }) => ({
  resolvers: {
    Query: { me: (_root, _args, { user }: Context) => user },
    Mutation: { me: (_root, _args, { user }: Context) => user },

    Me: {
      boGranted: (me: Person) => rightsOf(me).hasBackOffice,
      config: ({ isOnboard }: Person) => ({ isOnboard, autoLogout: settings.autoLogout }),
      grants: (me: Person) => ({
        app: GRANTS.map((name) => ({ name, isGranted: rightsOf(me).grants.includes(name) })),
      }),
    },

    MeMutation: {
      logged: () => true,

      updateAuthRoles(me: Person, { sens, roles }: { sens: UpdateMode; roles: string[] }) {
        // `set` starts from an empty list, so the given roles replace the old ones. With roles a
        // and b, `add` of b and c gives a, b and c, because the Set drops the duplicate.
        const before = sens === 'set' ? [] : [...me.identityRoles];
        me.identityRoles = new Set(
          sens === 'remove' ? before.filter((role) => !roles.includes(role)) : [...before, ...roles],
        );
        return true;
      },

      async changePassword(
        me: Person,
        { email, oldPassword, newPassword }: { email: string; oldPassword: string; newPassword: string },
      ) {
        const found = await accounts.check(email, oldPassword);
        if (found === 'too_many_attempts') return JSON.stringify({ status: false, error: found });
        // The credentials must belong to the signed-in user: a correct password for another
        // account counts as wrong here.
        if (found !== me) return JSON.stringify({ status: false, error: 'wrong_password' });
        if (newPassword.length < 8) return JSON.stringify({ status: false, error: 'password_too_weak' });
        accounts.setPassword(email, newPassword);
        return JSON.stringify({ status: true });
      },

      removeMe(me: Person) {
        accounts.remove(me);
        return people.remove(me);
      },
    },
  },
});
