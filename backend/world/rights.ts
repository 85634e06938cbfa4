import type { Person } from './people.ts';

/** What comes with a role tag. */
type Rights = { identityRoles: readonly string[]; grants: readonly string[]; hasBackOffice: boolean };

const RIGHTS: Readonly<Record<string, Rights>> = {
  /** Administrator */
  '8': { identityRoles: ['admin'], grants: ['manageInvite', 'eventCreate'], hasBackOffice: true },
  /** Developer: sees the app's log over every page. */
  '7': { identityRoles: ['admin'], grants: ['devNurv', 'manageInvite', 'eventCreate'], hasBackOffice: true },
  /** Trainer */
  '9': { identityRoles: ['admin', 'trainer'], grants: ['manageInvite', 'eventCreate'], hasBackOffice: true },
  /** Product expert */
  '21': { identityRoles: [], grants: ['eventCreate'], hasBackOffice: false },
};
const NONE: Rights = { identityRoles: [], grants: [], hasBackOffice: false };

/** By tag id. */
export const BACK_OFFICE_ROLES = Object.keys(RIGHTS).filter((tagId) => RIGHTS[tagId]!.hasBackOffice);

export const GRANTS = ['devNurv', 'manageInvite', 'eventCreate'] as const;

/** The saved role tag decides, whatever the app asks for. */
export const rightsOf = ({ tags }: Person): Rights =>
  [...tags.keys()].map((tagId) => RIGHTS[tagId]).find(Boolean) ?? NONE;

export const isExpert = ({ tags }: Person) => tags.has('21') || tags.has('9');

/** The roles that an identity token may carry: those asked for that the role tag still allows. */
export const identityRolesOf = (person: Person) =>
  rightsOf(person).identityRoles.filter((role) => person.identityRoles.has(role));
