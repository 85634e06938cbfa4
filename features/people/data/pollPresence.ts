import { createSelector } from 'reselect';
import * as conversations from '@/features/chat/data/conversations';
import type { ChatConversation } from '@/features/chat/data/types';
import { call, delay, put, race, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as me from './me';
import { actions, selectors } from './users';
import { GET_USERS_CONNECTIONS } from './users.graphql';

const POLL_INTERVAL_MS = 60_000;
/** Delay before the online status of newly stored users is requested. */
const NEW_USER_DELAY_MS = 1000;
const MAX_USERS_PER_REQUEST = 300;

const { activeConversationId, conversationsByIds } = conversations.selectors;

/** Chat contacts, most important first: members of the open conversation, one-to-one contacts, group members. */
const selectWatched = createSelector(
  [conversationsByIds, activeConversationId, me.selectors.userId],
  (byIds, openId, myId): readonly string[] => {
    const rankOf = ({ conversationId, type }: ChatConversation) => {
      if (conversationId === openId) return 0;
      return type === 'MONO' ? 1 : 2;
    };
    const inOrder = Object.values(byIds).sort(
      (one, other) => rankOf(one) - rankOf(other) || other.sortDate - one.sortDate,
    );
    const userIds = new Set(inOrder.flatMap(({ users }) => users ?? []).map(({ userId }) => userId));
    return [...userIds].filter((userId) => userId !== myId).slice(0, MAX_USERS_PER_REQUEST);
  },
);

/** Waits until there is a chat contact who is not in `known`, to request their online status early. */
function* waitForNewUser(known: readonly string[]): Saga {
  do {
    yield* take([actions.addUser, actions.addUsers]);
    yield* delay(NEW_USER_DELAY_MS);
  } while ((yield* select(selectWatched)).every((userId) => known.includes(userId)));
}

/** Loads and stores the online status of the given users. */
export function* fetchPresence(userIds: readonly string[]): Saga {
  if (userIds.length === 0) return;
  const result = yield* AuthService.getService().query(GET_USERS_CONNECTIONS, { userIds: [...userIds] });
  if (result.ok) yield* put(actions.updateUsersStatus(result.data.connectedUsers));
}

/** Polls users' online status every minute, except while the app is in the background or offline. */
export function* pollPresence(): Saga {
  let offset = 0;
  while (true) {
    const isSuspended = (yield* select(app.selectors.isPaused)) || !(yield* select(network.selectors.isConnected));
    if (isSuspended) {
      yield* take([app.actions.appResume, network.actions.networkIsOnline]);
      continue;
    }
    const watched = yield* select(selectWatched);
    const ignored = new Set([...watched, yield* select(me.selectors.userId)]);
    const others = Object.keys(yield* select(selectors.byId)).filter((userId) => !ignored.has(userId));
    if (offset >= others.length) offset = 0;
    // Chat contacts are in every request. The other users take turns, because a request has a maximum size.
    const userIds = [...watched, ...others.slice(offset, offset + MAX_USERS_PER_REQUEST - watched.length)];
    offset += MAX_USERS_PER_REQUEST - watched.length;
    yield* fetchPresence(userIds);
    yield* race({ minute: delay(POLL_INTERVAL_MS), newcomer: call(waitForNewUser, watched) });
  }
}
