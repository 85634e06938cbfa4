import { type ComponentType, useState } from 'react';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUserSelector } from '@/features/people/data/users';
import { useSelect } from '@/src/state/storeHooks';

type WithUser = { userId: string | number; user?: UserRecord };

/** Passes the component the `user` with the id `userId`, or undefined while that user is not loaded. */
export const withUser =
  () =>
  <P extends WithUser>(Component: ComponentType<P>) =>
    function ConnectedToUser(props: Omit<P, 'user'>) {
      const [selectUser] = useState(createUserSelector);
      const user = useSelect(selectUser, String(props.userId));
      return <Component {...(props as P)} user={user} />;
    };
