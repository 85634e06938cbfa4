import * as users from '@/features/people/data/users';
import { type CallResult, fail } from '@/src/core/callResult';
import { compareObjects } from '@/src/core/objects';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { keepPictures } from '@/src/services/keepPictures';
import * as app from '@/src/state/app';
import * as document from './document';
import { actions, selectors } from './insight';
import { INSIGHT } from './insight.graphql';
import { insightRequest, NO_INSIGHT, toInsight } from './loadInsight';
import type { Insight } from './types';

type Request = ReturnType<typeof actions.requestLoadInsight>;

export class InsightSagas {
  static *open(request: Request): Saga {
    const { insightId } = request.payload;
    const open = yield* select(selectors.insight);
    if (open?.insightId === insightId) {
      yield* put(document.actions.requestReadDocument(insightId, open.langId));
      return;
    }
    yield* put(actions.destroyInsight());
    // What was read before is there at once; the back end tells whether it is still so.
    const held = yield* select(selectors.insightById, insightId);
    if (held) yield* InsightSagas.show(held);
    yield* InsightSagas.load(request);
  }

  /** Its author becomes one of the people whom the app knows: their name leads to their page. */
  private static *show(loaded: Insight): Saga {
    if (loaded.author) yield* put(users.actions.addUser(loaded.author));
    yield* put(actions.loadInsightSuccess(loaded));
  }

  private static load = withRequest(
    ({ payload }: Request) => insightRequest(payload.insightId),
    {},
    function* ({ payload: { insightId } }: Request): Saga<CallResult> {
      const result = yield* AuthService.getService().query(INSIGHT, { insightIds: [insightId] });
      if (!result.ok) return result;
      const answer = result.data.insights[0];
      if (!answer) {
        yield* put(actions.forgetInsight(insightId));
        return fail(NO_INSIGHT);
      }
      const insight = toInsight(answer);
      yield* put(document.actions.addDocument({ ...answer, docId: insightId }));
      // The same pages are not drawn again under the reader's eyes.
      const open = yield* select(selectors.insight);
      if (!compareObjects({ ...open, openedAt: undefined }, insight)) yield* InsightSagas.show(insight);
      return result;
    },
  ) as (request: Request) => Saga;

  /** What can be read without a network has its pictures. */
  static *keepPictures(): Saga {
    // What is on screen comes first.
    yield* delay(2000);
    yield* call(keepPictures, 'insights', Object.values(yield* select(selectors.recentInsights)));
  }

  static *forgetPictures(): Saga {
    yield* call(keepPictures, 'insights', []);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadInsight, InsightSagas.open),
      latest(actions.loadInsightSuccess, InsightSagas.keepPictures),
      latest(app.actions.logout, InsightSagas.forgetPictures),
    );
  }
}
