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

const PAUSE = 60_000;
/** Milliseconds until somebody is asked about who has just come into a conversation. */
const SOON = 1000;
/** How many people are asked about at once. */
const MOST = 300;

const { activeConversationId, conversationsByIds } = conversations.selectors;

/** Those whose presence the user sees: in the open conversation, then their contacts, then the members of their groups. */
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
    return [...userIds].filter((userId) => userId !== myId).slice(0, MOST);
  },
);

/** Ends soon after the user has got somebody new to watch. */
function* untilSomebodyNew(known: readonly string[]): Saga {
  do {
    yield* take([actions.addUser, actions.addUsers]);
    yield* delay(SOON);
  } while ((yield* select(selectWatched)).every((userId) => known.includes(userId)));
}

/** Asks now who of them is there. */
export function* lookWhoIsThere(userIds: readonly string[]): Saga {
  if (userIds.length === 0) return;
  const result = yield* AuthService.getService().query(GET_USERS_CONNECTIONS, { userIds: [...userIds] });
  if (result.ok) yield* put(actions.updateUsersStatus(result.data.connectedUsers));
}

/**
 * Asks every minute who of the people in the store is there: first those whose presence the user sees, then as many of
 * the others as there is room for, in turns. Rests while the app does, or while there is no network.
 */
export function* pollPresence(): Saga {
  let turn = 0;
  while (true) {
    const isResting = (yield* select(app.selectors.isPaused)) || !(yield* select(network.selectors.isConnected));
    if (isResting) {
      yield* take([app.actions.appResume, network.actions.networkIsOnline]);
      continue;
    }
    const watched = yield* select(selectWatched);
    const ignored = new Set([...watched, yield* select(me.selectors.userId)]);
    const others = Object.keys(yield* select(selectors.byId)).filter((userId) => !ignored.has(userId));
    if (turn >= others.length) turn = 0;
    const userIds = [...watched, ...others.slice(turn, turn + MOST - watched.length)];
    turn += MOST - watched.length;
    yield* lookWhoIsThere(userIds);
    yield* race({ minute: delay(PAUSE), newcomer: call(untilSomebodyNew, watched) });
  }
}
