import { delay, put, select, take } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as me from './me';
import { actions, selectors } from './users';
import { GET_USERS_CONNECTIONS } from './users.graphql';

const PAUSE = 60_000;

/** Asks every minute who of the people in the store is there. Rests while the app does, or while there is no network. */
export function* pollPresence(): Steps {
  while (true) {
    const isResting = (yield* select(app.selectors.isPaused)) || !(yield* select(network.selectors.isConnected));
    if (isResting) {
      yield* take([app.actions.appResume, network.actions.networkIsOnline]);
      continue;
    }
    const myId = yield* select(me.selectors.userId);
    const userIds = Object.keys(yield* select(selectors.byId)).filter((userId) => userId !== myId);
    if (userIds.length > 0) {
      const result = yield* AuthService.getService().query(GET_USERS_CONNECTIONS, { userIds });
      if (result.ok) yield* put(actions.updateUsersStatus(result.data.connectedUsers));
    }
    yield* delay(PAUSE);
  }
}
