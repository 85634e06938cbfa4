import { useEffect } from 'react';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { ProfilePage } from './ProfilePage';
import MyProfileScreen from './ProfileScreen';

/** Another user's read-only profile. */
function Colleague({ userId }: { userId: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const layout = useSelect(users.selectors.userTemplate);
  const isConnected = useSelect(network.selectors.isConnected);
  const lang = useSelect(i18nState.selectors.lang);
  const { navigate, goBack } = useRouter();
  const { profile, shortBio, tags, notLoaded, hasLeft } = useSelect(users.selectors.user, userId);
  const state = useSelect(app.selectors.listState, users.personRequest(userId), true);
  useEffect(() => {
    if (isConnected) dispatch(users.actions.requestLoadMoreInfosUser(userId));
  }, [userId, isConnected, lang, dispatch]);

  if (hasLeft || (notLoaded && state === 'complete')) {
    return (
      <Page>
        <Notice icon="profile" text="person_gone" action={{ label: 'go_back', onPress: goBack }} />
      </Page>
    );
  }
  const write = () => navigate('conversationRoom', { newUserIds: [userId] });
  return (
    <ProfilePage
      title={t('profile')}
      profile={{ ...profile, shortBio }}
      tags={tags ?? []}
      layout={notLoaded ? undefined : layout?.profileTemplate}
      state={isConnected ? state : 'failed'}
      onRetry={() => dispatch(users.actions.requestLoadMoreInfosUser(userId))}
      isReadOnly
      right={
        !notLoaded &&
        NavigationService.hasRoute('conversationRoom') && (
          <SecondaryButton level="secondary" label={t('chat')} onPress={write} />
        )
      }
    />
  );
}

/** The profile of the user in the route params. Renders the editable profile if that is the signed-in user. */
export default function UserProfileScreen({ route }: ScreenProps<{ userId?: string | number }>) {
  const userId = String(route.params?.userId ?? '');
  const isMe = useSelect(me.selectors.userId) === userId;
  // The key remounts the screen for another user. Otherwise the previous user's picture could stay while offline.
  return isMe ? <MyProfileScreen /> : <Colleague key={userId} userId={userId} />;
}
