/** These loaders fetch the signed-in user's data and retry until they succeed. */
import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { askUntilSuccess } from '@/src/state/askUntilSuccess';

/**
 * The arguments are the request to dispatch, then the action that ends the retries, then the one
 * that reports a failed attempt.
 */
export const loadUserId = () =>
  askUntilSuccess(me.actions.requestloadUserId(), me.actions.loadUserIdSuccess, me.actions.loadUserIdFail);
export const loadConfig = () =>
  askUntilSuccess(
    meConfig.actions.requestLoadConfig(),
    meConfig.actions.loadConfigSuccess,
    meConfig.actions.loadConfigFail,
  );
/**
 * The success and failure actions must belong to the same slice as the request, or the loader
 * would wait for an answer to something else.
 */
export const loadProfile = () =>
  askUntilSuccess(
    meProfile.actions.requestLoadProfile(),
    meProfile.actions.loadProfileSuccess,
    meProfile.actions.loadProfileFail,
  );
export const loadTags = () =>
  askUntilSuccess(meTags.actions.requestLoadTags(), meTags.actions.loadTagsSuccess, meTags.actions.loadTagsFail);
