import * as me from '@/features/people/data/me';
import { select } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { appInsights } from '@/src/services/telemetry/appInsights';
import { setUser } from '@/src/services/telemetry/Tracker';
import * as app from './app';
import * as stats from './stats';

/** Reports the current user and screen views to the telemetry service. */
export class StatsSagas {
  static init({ payload: { env } }: ReturnType<typeof stats.actions.init>) {
    setUser('notlogged', env);
  }

  static *onUserId(): Saga {
    setUser((yield* select(me.selectors.userId)) ?? 'notlogged', yield* select(stats.selectors.env));
  }

  static *logout(): Saga {
    setUser('logout', yield* select(stats.selectors.env));
  }

  static *trackPage({ payload: { pageName, params } }: ReturnType<typeof stats.actions.trackPage>): Saga {
    const userId = yield* select(me.selectors.userId);
    appInsights.trackEvent(`Page ${pageName}`, { ...params, userId, env: yield* select(stats.selectors.env) });
  }

  static *loop(): Saga {
    yield* watch(
      latest(stats.actions.init, StatsSagas.init),
      latest(stats.actions.trackPage, StatsSagas.trackPage),
      latest(me.actions.loadUserIdSuccess, StatsSagas.onUserId),
      latest(app.actions.logout, StatsSagas.logout),
    );
  }
}
