import * as users from '@/features/people/data/users';
import { type CallResult, fail, NOT_FOUND } from '@/src/core/callResult';
import { compareObjects } from '@/src/core/objects';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { cacheImagesOffline } from '@/src/services/cacheImagesOffline';
import * as app from '@/src/state/app';
import * as document from './document';
import { actions, selectors } from './insight';
import { INSIGHT } from './insight.graphql';
import { insightRequest, toInsight } from './toInsight';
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
    // Shows the cached article (insight) immediately, then revalidates it with the back end.
    const cached = yield* select(selectors.insightById, insightId);
    if (cached) yield* InsightSagas.show(cached);
    yield* InsightSagas.load(request);
  }

  /** Opens the article (insight), and stores its author for the byline's link to the profile. */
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
        return fail(NOT_FOUND);
      }
      const insight = toInsight(answer);
      yield* put(document.actions.addDocument({ ...answer, docId: insightId }));
      // Don't update an unchanged article (insight): its pages would re-render while the user is reading.
      const open = yield* select(selectors.insight);
      if (!compareObjects({ ...open, openedAt: undefined }, insight)) yield* InsightSagas.show(insight);
      return result;
    },
  ) as (request: Request) => Saga;

  /** Caches the images of the recent articles (insights) for offline reading. */
  static *cacheImagesOffline(): Saga {
    // Delays the offline caching, so that the images on screen download first.
    yield* delay(2000);
    yield* call(cacheImagesOffline, 'insights', Object.values(yield* select(selectors.recentInsights)));
  }

  static *forgetPictures(): Saga {
    yield* call(cacheImagesOffline, 'insights', []);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadInsight, InsightSagas.open),
      latest(actions.loadInsightSuccess, InsightSagas.cacheImagesOffline),
      latest(app.actions.logout, InsightSagas.forgetPictures),
    );
  }
}
