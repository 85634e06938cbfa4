import * as auth from '@/features/auth/data/auth';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import { persistently, succeed } from './persistently';

const userRequests = [
  [meProfile.actions.requestLoadProfile, meProfile.actions.loadProfileSuccess, meProfile.actions.loadProfileFail],
  [meConfig.actions.requestLoadConfig, meConfig.actions.loadConfigSuccess, meConfig.actions.loadConfigFail],
  [me.actions.requestloadUserId, me.actions.loadUserIdSuccess, me.actions.loadUserIdFail],
  [meTags.actions.requestLoadTags, meTags.actions.loadTagsSuccess, meTags.actions.loadTagsFail],
] as const;

/** Who the user is comes with each new token, which every start and every new connection asks for. */
function* renewUser(): Saga {
  yield* put(meProfile.actions.requestLoadProfile());
  yield* put(meConfig.actions.requestLoadConfig());
  yield* put(meTags.actions.requestLoadTags());
}

const renewedRequests = new Set(['load appConfig', 'load grants', 'load profile', 'load user config', 'load meTags']);

/** What a start could not renew comes with the next connection, or when the user returns to the app. */
export function* catchUp(): Saga {
  const requests = yield* select(app.selectors.allRequests);
  if (!requests.some(([name, { fail }]) => fail && renewedRequests.has(name))) return;
  yield* put(appConfig.actions.requestLoadAppConfig());
  if (!(yield* select(auth.selectors.logged))) return;
  yield* put(grants.actions.requestLoadGrants());
  yield* renewUser();
}

/** Gets the signed-in user's data ready. What the device holds is renewed beside; only what it lacks is waited for. */
export function* loadUser(): Saga {
  yield* put(me.actions.updateLogged());
  const profile = yield* select(meProfile.selectors.profile);
  const { isOnboard } = yield* select(meConfig.selectors.config);
  const isHeld =
    Object.keys(profile).length > 0 && isOnboard !== undefined && (yield* select(me.selectors.userId)) !== null;
  if (isHeld) return yield* renewUser();
  yield* persistently(() =>
    succeed(...userRequests.map(([request, success, failure]) => [request(), success, failure] as const)),
  );
}
