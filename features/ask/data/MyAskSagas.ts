import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { FETCH_MY_ASKS } from './ask.graphql';
import { actions, LOAD_MY_ASKS, PAGE_SIZE, selectors } from './myAsk';

/** Loads the user's past questions, one page at a time. */
export class MyAskSagas {
  static fetch = withRequest<ReturnType<typeof actions.requestFetchMyAsks>>(LOAD_MY_ASKS, {}, function* () {
    const result = yield* AuthService.getService().query(FETCH_MY_ASKS, {
      skip: yield* select(selectors.skip),
      limit: PAGE_SIZE,
    });
    if (result.ok) yield* put(actions.addAsks(result.data.me.asks, receivedLength(result.data.me.asks) < PAGE_SIZE));
    return result;
  });

  static *loop(): Saga {
    yield* watch(latest(actions.requestFetchMyAsks, MyAskSagas.fetch));
  }
}
