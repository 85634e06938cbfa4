import { useCallback, useState } from 'react';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as me from './me';
import type { UserRecord } from './userRecord';
import { actions, createUserSelector, createUsersSelector, selectors } from './users';

/** The app's shared user search: its results, and a function that loads more. */
export function useUsers() {
  const dispatch = useAppDispatch();
  /** Starts or continues the user search. Memoized, so that effects can depend on it. */
  const requestSearchUsers = useCallback(
    (...request: Parameters<typeof actions.requestSearchUsers>) => dispatch(actions.requestSearchUsers(...request)),
    [dispatch],
  );
  return {
    usersIds: useSelect(selectors.resultIds),
    loading: useSelect(selectors.loading),
    endReached: useSelect(selectors.endReached),
    requestSearchUsers,
  };
}

/** Reads a user from the store. The returned `getUser` loads the user from the server. */
export function useUser({ userId, user }: { userId?: string; user?: UserRecord | null }) {
  const dispatch = useAppDispatch();
  const [select] = useState(createUserSelector);
  const stored = useSelect(select, userId ?? '');
  return {
    user: user ?? stored,
    getUser: () => void (userId !== undefined && dispatch(actions.requestLoadUsers([userId]))),
  };
}

/** Like `useUser`, for several users. Also returns the signed-in user's id. */
export function useUsersByIds({ userIds, users }: { userIds?: readonly string[]; users?: readonly UserRecord[] }) {
  const dispatch = useAppDispatch();
  const [select] = useState(createUsersSelector);
  const stored = useSelect(select, userIds);
  return {
    users: users ?? stored,
    myId: useSelect(me.selectors.userId),
    getUsers: () => void (userIds && dispatch(actions.requestLoadUsers(userIds))),
  };
}
