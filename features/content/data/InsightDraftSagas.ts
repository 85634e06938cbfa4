import * as users from '@/features/people/data/users';
import { type CallResult, fail, NOT_FOUND } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as document from './document';
import { ADMIN_INSIGHT } from './insight.graphql';
import { actions, selectors } from './insightDraft';
import { insightRequest, toInsight } from './toInsight';

type Request = ReturnType<typeof actions.requestLoadInsight>;

export class InsightDraftSagas {
  static *open(request: Request): Saga {
    if ((yield* select(selectors.insight))?.insightId === request.payload.insightId) return;
    yield* put(actions.destroyInsight());
    yield* InsightDraftSagas.load(request);
  }

  /** Loads an unpublished article (insight) in the given language, or else in the first language that it has. */
  private static load = withRequest(
    ({ payload }: Request) => insightRequest(payload.insightId),
    {},
    function* ({ payload: { insightId, lang } }: Request): Saga<CallResult> {
      const result = yield* AuthService.getService().query(ADMIN_INSIGHT, { insightIds: [Number(insightId)] });
      if (!result.ok) return result;
      const versions = result.data.admin.insights[0]?.versions ?? [];
      const version = versions.find((candidate) => candidate.lang === lang) ?? versions[0];
      if (!version) return fail(NOT_FOUND);
      yield* put(document.actions.addDocument({ ...version, docId: insightId }));
      if (version.author) yield* put(users.actions.addUser(version.author));
      yield* put(actions.loadInsightSuccess(toInsight(version)));
      return result;
    },
  ) as (request: Request) => Saga;

  static *loop(): Saga {
    yield* watch(latest(actions.requestLoadInsight, InsightDraftSagas.open));
  }
}
