import type { Person } from './people.ts';

/** The permissions that a role tag grants. */
type Rights = { identityRoles: readonly string[]; grants: readonly string[]; hasBackOffice: boolean };

const RIGHTS: Readonly<Record<string, Rights>> = {
  /** The role tag "Administrator". */
  '8': { identityRoles: ['admin'], grants: ['manageInvite', 'eventCreate'], hasBackOffice: true },
  /** The role tag "Developer". The permission `devNurv` shows the app's log on top of every screen. */
  '7': { identityRoles: ['admin'], grants: ['devNurv', 'manageInvite', 'eventCreate'], hasBackOffice: true },
  /** The role tag "Trainer". */
  '9': { identityRoles: ['admin', 'trainer'], grants: ['manageInvite', 'eventCreate'], hasBackOffice: true },
  /** The role tag "Product expert". */
  '21': { identityRoles: [], grants: ['eventCreate'], hasBackOffice: false },
};
const NONE: Rights = { identityRoles: [], grants: [], hasBackOffice: false };

/** The tag ids of the roles with back-office access. */
export const BACK_OFFICE_ROLES = Object.keys(RIGHTS).filter((tagId) => RIGHTS[tagId]!.hasBackOffice);

export const GRANTS = ['devNurv', 'manageInvite', 'eventCreate'] as const;

/** A user's permissions, derived from the stored role tag and never from what the app requests. */
export const rightsOf = ({ tags }: Person): Rights =>
  [...tags.keys()].map((tagId) => RIGHTS[tagId]).find(Boolean) ?? NONE;

export const isExpert = ({ tags }: Person) => tags.has('21') || tags.has('9');

/** The roles in a user's ID token. The app requests roles, and gets only those that the user is allowed to have. */
export const identityRolesOf = (person: Person) =>
  rightsOf(person).identityRoles.filter((role) => person.identityRoles.has(role));
