import * as me from './me';
import * as meConfig from './meConfig';
import * as meProfile from './meProfile';
import * as meTags from './meTags';

/** The loads of the signed-in user's data, for `allSucceed` and `askUntilSuccess`. */
export const userLoads = {
  profile: [
    meProfile.actions.requestLoadProfile(),
    meProfile.actions.loadProfileSuccess,
    meProfile.actions.loadProfileFail,
  ],
  config: [meConfig.actions.requestLoadConfig(), meConfig.actions.loadConfigSuccess, meConfig.actions.loadConfigFail],
  userId: [me.actions.requestloadUserId(), me.actions.loadUserIdSuccess, me.actions.loadUserIdFail],
  tags: [meTags.actions.requestLoadTags(), meTags.actions.loadTagsSuccess, meTags.actions.loadTagsFail],
} as const;
