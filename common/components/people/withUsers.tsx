import { type ComponentType, useState } from 'react';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUsersSelector } from '@/features/people/data/users';
import { useSelect } from '../connected';

type WithUsers = { userIds: readonly string[]; users?: readonly (UserRecord | undefined)[] };

/**
 * Injects the `users` for the `userIds` prop, with undefined for users that are not loaded. Store updates re-render the
 * component only when one of these users changes.
 */
export const withUsers =
  () =>
  <P extends WithUsers>(Component: ComponentType<P>) =>
    function ConnectedToUsers(props: Omit<P, 'users'>) {
      const [selectUsers] = useState(createUsersSelector);
      const users = useSelect(selectUsers, props.userIds);
      return <Component {...(props as P)} users={users} />;
    };
