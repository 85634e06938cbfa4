import { type ComponentType, useState } from 'react';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUsersSelector } from '@/features/people/data/users';
import { useSelect } from '@/src/state/storeHooks';

type WithUsers = { userIds: readonly string[]; users?: readonly (UserRecord | undefined)[] };

/** Passes the component the `users` with the ids `userIds`. A user who is not loaded is undefined. */
export const withUsers =
  () =>
  <P extends WithUsers>(Component: ComponentType<P>) =>
    function ConnectedToUsers(props: Omit<P, 'users'>) {
      const [selectUsers] = useState(createUsersSelector);
      const users = useSelect(selectUsers, props.userIds);
      return <Component {...(props as P)} users={users} />;
    };
