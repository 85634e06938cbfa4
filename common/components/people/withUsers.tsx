import { type ComponentType, useState } from 'react';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUsersSelector } from '@/features/people/data/users';
import { useSelect } from '../connected';

type WithUsers = { userIds: readonly string[]; users?: readonly (UserRecord | undefined)[] };

/** Hands a component the people whose `userIds` it is given, with nothing in the place of those not loaded. It is drawn again only when one of them changes. */
export const withUsers =
  () =>
  <P extends WithUsers>(Component: ComponentType<P>) =>
    function ConnectedToUsers(props: Omit<P, 'users'>) {
      const [selectUsers] = useState(createUsersSelector);
      const users = useSelect(selectUsers, props.userIds);
      return <Component {...(props as P)} users={users} />;
    };
