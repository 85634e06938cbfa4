import { NavigationService } from '@/src/core/NavigationService';
import { put, select, takeFrom } from '@/src/core/tasks/effects';
import { contained, latest, type Steps, watch } from '@/src/core/tasks/watch';
import { liveEvents } from '@/src/services/liveEvents';
import type { ResultOf } from '@/src/services/graphql';
import { EVENT_UPDATE } from './calendar.graphql';
import * as event from './event';
import { loadEvents } from './loadEvents';
import { actions, selectors } from './objectCore';

/** Keeps events as their owners have them, wherever they show. */
export class LiveEventSagas {
  /** Until the user signs out. */
  static *follow(): Steps {
    const updates = liveEvents('eventUpdate', EVENT_UPDATE);
    try {
      while (true) {
        const { data } = yield* takeFrom(updates);
        const ocId = (data as ResultOf<typeof EVENT_UPDATE> | undefined)?.eventUpdate.ocId;
        if (ocId) yield* contained(LiveEventSagas.renew, ocId);
      }
    } finally {
      updates.close();
    }
  }

  static *renew(ocId: string): Steps {
    const filterNames = Object.keys(yield* select(selectors.filters));
    const held = yield* select(selectors.object, ocId);
    if (!held && filterNames.length === 0) return;
    const result = yield* loadEvents({ ocIds: [ocId] });
    // Whoever changes it here meanwhile knows better.
    if (!result.ok || (yield* select(selectors.object, ocId)) !== held) return;
    if (result.data.events.length === 0) yield* put(actions.removeById(ocId));
    else {
      yield* put(actions.updateObjects(result.data.events));
      for (const filterName of filterNames) yield* put(actions.mergeMore(filterName, { ocIds: [ocId] }));
    }
    const { name, params } = NavigationService.getCurrentRoute() ?? {};
    if (name === 'event' && (params as { ocId?: string } | undefined)?.ocId === ocId) yield* put(event.actions.requestLoadEvent(ocId));
  }

  static *loop(): Steps {
    yield* watch(latest(actions.followEvents, LiveEventSagas.follow));
  }
}
