import { useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import * as me from './me';
import type { UserRecord } from './userRecord';
import { actions, createUserSelector, createUsersSelector, selectors } from './users';

type PeopleRoot = Parameters<typeof selectors.byId>[0] & Parameters<typeof me.selectors.userId>[0];
const usePeople = <T>(read: (state: PeopleRoot) => T): T => useSelector(read);

/** The app's shared user search: its results, and a function that loads more. */
export function useUsers() {
  const dispatch = useDispatch();
  /** Starts or continues the user search. Memoized, so that effects can depend on it. */
  const requestSearchUsers = useCallback(
    (...request: Parameters<typeof actions.requestSearchUsers>) =>
      void dispatch(actions.requestSearchUsers(...request)),
    [dispatch],
  );
  return {
    usersIds: usePeople(selectors.resultIds),
    loading: usePeople(selectors.loading),
    endReached: usePeople(selectors.endReached),
    requestSearchUsers,
  };
}

/** Reads a user from the store. The returned `getUser` loads the user from the server. */
export function useUser({ userId, user }: { userId?: string; user?: UserRecord | null }) {
  const dispatch = useDispatch();
  const [select] = useState(createUserSelector);
  const stored = usePeople((state) => (userId === undefined ? null : select(state, userId)));
  return {
    user: user ?? stored,
    getUser: () => void (userId !== undefined && dispatch(actions.requestLoadUsers([userId]))),
  };
}

/** Like `useUser`, for several users. Also returns the signed-in user's id. */
export function useUsersByIds({ userIds, users }: { userIds?: readonly string[]; users?: readonly UserRecord[] }) {
  const dispatch = useDispatch();
  const [select] = useState(createUsersSelector);
  const stored = usePeople((state) => (userIds ? select(state, userIds) : null));
  return {
    users: users ?? stored,
    myId: usePeople(me.selectors.userId),
    getUsers: () => void (userIds && dispatch(actions.requestLoadUsers(userIds))),
  };
}
