import { put } from '@/src/core/sagas/effects';
import { fact } from '@/src/state/changes';
import * as auth from './auth';
import { SET_ROLES } from './auth.graphql';

type Roles = ReturnType<typeof auth.actions.updateAuth0Roles>['payload'];

/** The user's roles at the identity provider. */
export const userRoles = fact('user roles', {
  send: (roles: Roles, call) => call(SET_ROLES, roles),
  *accepted() {
    // Only a refreshed token carries the new roles.
    yield* put(auth.actions.forceExpire());
  },
});
