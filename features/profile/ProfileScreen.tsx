import { useEffect } from 'react';
import { type Connected, connected, useSelect } from '@/common/components/connected';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import { actions, LOAD_PROFILE_PAGE, selectors } from './data/profile';
import { ProfilePage } from './ProfilePage';
import { useRestartOnLeaving } from './useRestartOnLeaving';

const mapSelectors = {
  profile: meProfile.selectors.profile,
  shortBio: me.selectors.shortBio,
  tags: meTags.selectors.tags,
  layout: selectors.profileTemplate,
  lang: i18nState.selectors.lang,
};
const mapActions = {
  requestLoadProfile: meProfile.actions.requestLoadProfile,
  requestUploadPicture: meProfile.actions.requestUploadPicture,
  requestLoadTags: meTags.actions.requestLoadTags,
  requestLoadProfileTemplate: actions.requestLoadProfileTemplate,
};

/** The signed-in user's profile screen. */
function ProfileScreen(props: Connected<typeof mapSelectors, typeof mapActions>) {
  const { profile, shortBio, tags, layout, lang, t } = props;
  const { requestLoadProfile, requestUploadPicture, requestLoadTags, requestLoadProfileTemplate } = props;
  const state = useSelect(app.selectors.listState, LOAD_PROFILE_PAGE, true);
  useRestartOnLeaving();
  useEffect(() => requestLoadProfile(), [requestLoadProfile]);
  // Reload when the language changes: the server localises section and tag titles.
  useEffect(() => {
    requestLoadProfileTemplate();
    requestLoadTags();
  }, [lang, requestLoadProfileTemplate, requestLoadTags]);

  return (
    <ProfilePage
      title={t('myProfile')}
      profile={{ ...profile, shortBio }}
      tags={tags as never}
      layout={layout.profileTemplate}
      state={state}
      onRetry={requestLoadProfileTemplate}
      onTakeCover={() => requestUploadPicture('picBackground')}
    />
  );
}

export default connected(mapSelectors, mapActions, ProfileScreen);
