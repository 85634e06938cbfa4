import { type ComponentType, useState } from 'react';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUserSelector } from '@/features/people/data/users';
import { useSelect } from '../connected';

type WithUser = { userId: string | number; user?: UserRecord };

/** Injects the `user` for the `userId` prop, once loaded. Store updates re-render only when that user changes. */
export const withUser =
  () =>
  <P extends WithUser>(Component: ComponentType<P>) =>
    function ConnectedToUser(props: Omit<P, 'user'>) {
      const [selectUser] = useState(createUserSelector);
      const user = useSelect(selectUser, String(props.userId));
      return <Component {...(props as P)} user={user} />;
    };
