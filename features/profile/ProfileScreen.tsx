import { useEffect } from 'react';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, LOAD_PROFILE_PAGE, selectors } from './data/profile';
import { ProfilePage } from './ProfilePage';
import { useRestartOnLeaving } from './useRestartOnLeaving';

/** The signed-in user's profile screen. */
export default function ProfileScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const profile = useSelect(meProfile.selectors.profile);
  const shortBio = useSelect(me.selectors.shortBio);
  const tags = useSelect(meTags.selectors.tags);
  const layout = useSelect(selectors.profileTemplate);
  const lang = useSelect(i18nState.selectors.lang);
  const state = useSelect(app.selectors.listState, LOAD_PROFILE_PAGE, true);
  useRestartOnLeaving();
  useEffect(() => dispatch(meProfile.actions.requestLoadProfile()), [dispatch]);
  // Reload when the language changes: the server localises section and tag titles, and the line below the name.
  useEffect(() => {
    dispatch(actions.requestLoadProfileTemplate());
    dispatch(meTags.actions.requestLoadTags());
    dispatch(me.actions.requestloadUserId());
  }, [lang, dispatch]);

  return (
    <ProfilePage
      title={t('myProfile')}
      profile={{ ...profile, shortBio }}
      tags={tags as never}
      layout={layout.profileTemplate}
      state={state}
      onRetry={() => dispatch(actions.requestLoadProfileTemplate())}
      onTakeCover={() => dispatch(meProfile.actions.requestUploadPicture('picBackground'))}
    />
  );
}
