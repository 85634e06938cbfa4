import { LOAD_MOCK } from '@/features/content/data/objectCore2.graphql';
import { type CallResult, success } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as event from './event';
import * as events from './events';
import { loadEvents } from './loadEvents';
import * as objectCore from './objectCore';
import { toRecord } from './objectRecord';

/** Name of the request that loads the event for the event screen. */
export const EVENT_REQUEST = 'load event';

/** Loads the event for the event screen. The other sagas fill the slice `events`, which no screen reads. */
export class EventSagas {
  /** Shows the cached event immediately, if there is one, and then refreshes it from the server. */
  static *loadEvent({ payload: { ocId } }: ReturnType<typeof event.actions.requestLoadEvent>): Saga<CallResult> {
    const held = yield* select(objectCore.selectors.object, ocId);
    if (held) yield* put(event.actions.loadEventSuccess(event.toDetail(held)));
    const result = yield* loadEvents({ ocIds: [ocId] });
    if (!result.ok) return held ? success(held) : result;
    const [found] = result.data.events;
    if (found) {
      yield* put(objectCore.actions.updateObjects([found]));
      yield* put(event.actions.loadEventSuccess(event.toDetail(toRecord(found))));
    } else {
      yield* put(objectCore.actions.removeById(ocId));
      yield* put(event.actions.loadEventFailed());
    }
    return result;
  }

  static *loadMock(): Saga {
    const result = yield* AuthService.getService().query(LOAD_MOCK, { notion: 'Event', type: 'types' });
    const mock = result.ok && parseJson<events.EventTypeCatalogue | undefined>(result.data.mock, undefined);
    if (mock) yield* put(events.actions.loadMockSuccess(mock));
  }

  static *loadEvents({ payload: { dateStart, dateEnd } }: ReturnType<typeof events.actions.requestLoadEvents>): Saga {
    const result = yield* loadEvents({ dateStart: { before: dateEnd }, dateEnd: { after: dateStart } });
    if (result.ok) yield* put(events.actions.requestEventsSuccess(result.data.events.map(toRecord)));
  }

  static *search({ payload: { search } }: ReturnType<typeof events.actions.requestSearchResults>): Saga {
    const result = yield* loadEvents({ search });
    if (result.ok) yield* put(events.actions.searchResultsSuccess(result.data.events.map(toRecord)));
  }

  static *loop(): Saga {
    const load = withRequest(EVENT_REQUEST, {}, EventSagas.loadEvent);
    yield* watch(
      // `clearEvent` cancels a running load. The event screen dispatches it when it unmounts.
      latest([event.actions.requestLoadEvent, event.actions.clearEvent], (action) =>
        event.actions.requestLoadEvent.match(action) ? load(action) : undefined,
      ),
      latest(events.actions.requestLoadMock, EventSagas.loadMock),
      latest(events.actions.requestLoadEvents, EventSagas.loadEvents),
      latest(events.actions.requestSearchResults, EventSagas.search),
    );
  }
}
