import * as auth from '@/features/auth/data/auth';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { userLoads } from '@/features/people/data/userLoads';
import { put, select } from '@/src/core/sagas/effects';
import { allSucceed } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import { retryUntilDone } from './retryUntilDone';

function* refreshUser(): Saga {
  yield* put(meProfile.actions.requestLoadProfile());
  yield* put(meConfig.actions.requestLoadConfig());
  yield* put(meTags.actions.requestLoadTags());
}

const refreshRequests = new Set([
  'load appConfig',
  'load grants',
  'load profile',
  'load user config',
  meTags.LOAD_TAGS,
]);

/** Loads the remote config and the user's data again if that failed before, e.g. when the network returns. */
export function* retryFailedRefreshes(): Saga {
  const requests = yield* select(app.selectors.allRequests);
  if (!requests.some(([name, { fail }]) => fail && refreshRequests.has(name))) return;
  yield* put(appConfig.actions.requestLoadAppConfig());
  if (!(yield* select(auth.selectors.logged))) return;
  yield* put(grants.actions.requestLoadGrants());
  yield* refreshUser();
}

/** Loads the signed-in user's data. Waits for it, unless all of it is cached and the user has completed onboarding. */
export function* loadUser(): Saga {
  yield* put(me.actions.updateLogged());
  const profile = yield* select(meProfile.selectors.profile);
  const { isOnboard } = yield* select(meConfig.selectors.config);
  const isCached = Object.keys(profile).length > 0 && isOnboard && (yield* select(me.selectors.userId)) !== null;
  if (isCached) return yield* refreshUser();
  yield* retryUntilDone(() => allSucceed(...Object.values(userLoads)));
}
