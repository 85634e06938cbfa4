import { useState } from 'react';
import { Keyboard } from 'react-native';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useAskBeforeLeaving } from '@/common/components/hooks/useAskBeforeLeaving';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import { findConversation } from '../data/conversations';
import { priorityOf } from '../data/listing';
import { saveRequest } from '../data/manageConversations';
import type { ChatConversation } from '../data/types';
import { LeaveButton } from './LeaveButton';
import { MediaSection } from './MediaSection';
import { MemberRow } from './MemberRow';
import { profileStyles } from './profile.styles';
import { ProfileHead } from './ProfileHead';
import { changesOf, type Edited } from './profileEdit';

/** A conversation's profile screen: cover image, title, description, members and shared media. */
export default function ConversationProfileScreen({ route }: ScreenProps<{ conversationId: string }>) {
  const stored = useSelect(findConversation, route.params?.conversationId);
  if (stored) return <Profile conversation={stored} />;
  return (
    <Page>
      <Notice icon="chat" text="conversation_gone" />
    </Page>
  );
}

function Profile({ conversation: stored }: { conversation: ChatConversation }) {
  const { conversationId, type } = stored;
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate, goBack } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const canManage = useCanManage(stored);
  const { setSwipeable, closeRow } = useOneOpenRow();
  const [edited, setEdited] = useState<Edited>({});
  const changes = changesOf(stored, edited);
  const isChanged = Object.keys(changes).length > 0;
  // Ask before discarding edits, also during a save, unless the conversation is gone because the user has left it.
  const closeSaved = useAskBeforeLeaving(
    isChanged,
    (state: Parameters<typeof findConversation>[0]) => !findConversation(state, conversationId),
  );
  // The page stays open if the user has typed on during the save.
  const { isRunning, error } = useOwnRequest(saveRequest(conversationId), () => isChanged || closeSaved());
  function save() {
    Tracker.chat.edit('edit conversation details', changes);
    Keyboard.dismiss();
    dispatch(conversation.actions.requestUpdateGroupConversation(conversationId, changes));
  }

  const members = stored.users ?? [];
  const ids = members.map(({ userId }) => userId);
  const isGroup = type === 'GROUP';
  const openProfile = (userId: string) => {
    closeRow();
    Tracker.chat.click('profile', { userId });
    navigate('userProfile', { userId });
  };
  const back = () => {
    Tracker.chat.click('back');
    goBack();
  };
  return (
    <Page
      onBack={back}
      right={isChanged && <SecondaryButton level="secondary" label={t('save')} loading={isRunning} onPress={save} />}
    >
      {error !== undefined && isChanged && <ErrorField style={profileStyles.style.saveError} value={t('not_saved')} />}
      <SwipeArea>
        <PagedList
          ids={[...ids.filter((id) => id === myId), ...ids.filter((id) => id !== myId)]}
          state="complete"
          renderItem={(userId) => (
            <MemberRow
              {...{ conversationId, userId, setSwipeable, closeRow }}
              isMe={userId === myId}
              canContact={isGroup}
              canRemove={isGroup && canManage}
              onPress={NavigationService.hasRoute('userProfile') ? openProfile : undefined}
            />
          )}
          empty={{ text: 'no_members' }}
          ListHeaderComponent={
            <ProfileHead
              conversation={stored}
              canManage={canManage}
              edited={edited}
              onEdit={(change) => setEdited({ ...edited, ...change })}
              onAddMembers={
                isGroup && canManage
                  ? () =>
                      navigate('conversationAddMembers', {
                        limit: 99,
                        selection: [],
                        withOutUsers: ids,
                        conversationId,
                      })
                  : undefined
              }
            />
          }
          ListFooterComponent={
            <>
              <MediaSection conversationId={conversationId} />
              {isGroup && priorityOf(stored) < 2 && <LeaveButton conversationId={conversationId} />}
            </>
          }
          initialNumToRender={10}
          windowSize={5}
          onScrollBeginDrag={closeRow}
          automaticallyAdjustKeyboardInsets
        />
        <DownloadNotice />
      </SwipeArea>
    </Page>
  );
}

/** Whether the user may edit the conversation. Only admins may edit a conversation that the company pinned. */
function useCanManage(stored: ChatConversation) {
  const [selectRoles] = useState(auth.createJwtRolesSelector);
  const isBackOffice = useSelect(selectRoles).includes('admin');
  return priorityOf(stored) < 2 || isBackOffice;
}
