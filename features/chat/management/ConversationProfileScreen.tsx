import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useAskBeforeLeaving } from '@/common/components/hooks/useAskBeforeLeaving';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as conversation from '../data/conversation';
import { getConversationByIdSelector } from '../data/conversations';
import { priorityOf } from '../data/listing';
import type { ChatConversation } from '../data/types';
import { LeaveButton } from './LeaveButton';
import { MediaSection } from './MediaSection';
import { MemberRow } from './MemberRow';
import { profileStyles } from './profile.styles';
import { ProfileHead } from './ProfileHead';
import { changesOf, type Edited } from './profileEdit';

const findConversation = getConversationByIdSelector();

/** One conversation: its picture, title and description, who is in it, and what has been shared in it. */
export default function ConversationProfileScreen({ route }: ScreenProps<{ conversationId: string }>) {
  const held = useSelect(findConversation, route.params?.conversationId);
  if (held) return <Profile conversation={held} />;
  return (
    <Page>
      <Notice icon="chat" text="conversation_gone" />
    </Page>
  );
}

function Profile({ conversation: held }: { conversation: ChatConversation }) {
  const { conversationId, type } = held;
  const t = useLocalize();
  const { navigate, goBack } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const canManage = useCanManage(held);
  const { setSwipeable, closeRow } = useOneOpenRow();
  const [edited, setEdited] = useState<Edited>({});
  const changes = changesOf(held, edited);
  const isChanged = Object.keys(changes).length > 0;
  const { isSaving, hasFailed, save } = useSave(conversationId, isChanged, goBack);
  // Who leaves the conversation itself has been asked already.
  useAskBeforeLeaving(
    isChanged && !isSaving,
    (state: Parameters<typeof findConversation>[0]) => !findConversation(state, conversationId),
  );

  const members = held.users ?? [];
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
      right={
        isChanged && (
          <SecondaryButton level="secondary" label={t('save')} loading={isSaving} onPress={() => save(changes)} />
        )
      }
    >
      {hasFailed && <ErrorField style={profileStyles.style.saveError} value={t('not_saved')} />}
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
              onPress={openProfile}
            />
          )}
          empty={{ text: 'no_members' }}
          ListHeaderComponent={
            <ProfileHead
              conversation={held}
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
              {isGroup && priorityOf(held) < 2 && <LeaveButton conversationId={conversationId} />}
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

/** What the firm has fixed only its back office may change. */
function useCanManage(held: ChatConversation) {
  const [selectRoles] = useState(auth.createJwtRolesSelector);
  const isBackOffice = useSelect(selectRoles).includes('admin');
  return priorityOf(held) < 2 || isBackOffice;
}

/** The page closes once the back end has the change; a refused one stays written. */
function useSave(conversationId: string, isChanged: boolean, onSaved: () => void) {
  const dispatch = useAppDispatch();
  const isSaving = useSelect(conversation.selectors.isSaving);
  const [status, setStatus] = useState<'awaited' | 'failed'>();
  const isOver = status === 'awaited' && !isSaving;
  const isSaved = isOver && !isChanged;
  if (isOver && isChanged) setStatus('failed');
  if (status === 'failed' && !isChanged) setStatus(undefined);
  useEffect(() => {
    if (isSaved) onSaved();
  }, [isSaved, onSaved]);
  return {
    isSaving,
    hasFailed: status === 'failed',
    save(changes: ReturnType<typeof changesOf>) {
      Tracker.chat.edit('edit conversation details', changes);
      Keyboard.dismiss();
      dispatch(conversation.actions.requestUpdateGroupConversation(conversationId, changes));
      setStatus('awaited');
    },
  };
}
