type Named = { profile?: { firstName?: string | null; lastName?: string | null } | null } | null | undefined;

/** Joins a user's first and last name, skipping a missing one. `order` says which comes first. */
export function getFullName(user: Named, order: 'firstName' | 'lastName' = 'firstName'): string {
  const { firstName, lastName } = user?.profile ?? {};
  return (order === 'lastName' ? [lastName, firstName] : [firstName, lastName]).filter(Boolean).join(' ').trim();
}
