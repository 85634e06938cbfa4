import { useEffect, useState } from 'react';
import { PageView } from '@/common/components/page/PageView';
import type { ChatExtraOption, ScreenProps } from '@/src/services/navigation/featureNavigation';
import { Room } from './Room';
import type { RoomParams } from './RoomHeader';
import type { Target } from './history/useJump';
import type { StartPopUp } from './useStartPopUp';
import { useNewConversation } from './useNewConversation';

/** What the app's navigation offers to send beside the composer's own. */
type Slots = { slots?: { chatMiniApps?: readonly ChatExtraOption[] } };

/** One conversation, or a new one for the people that the route names. */
export default function ConversationRoomScreen({ route, navigation, slots }: ScreenProps<RoomParams> & Slots) {
  const { conversationId, newUserIds, groupType, isSearching = false, search = '' } = route.params ?? {};
  const createdId = useNewConversation(!conversationId && newUserIds ? { newUserIds, groupType } : undefined);
  useEffect(() => {
    if (createdId) navigation.setParams({ conversationId: createdId });
  }, [createdId, navigation]);

  // The room of a conversation that has just been created stays as it is, with all that was typed meanwhile.
  const knownId = conversationId ?? createdId;
  const key = newUserIds ? JSON.stringify([newUserIds, groupType]) : conversationId;
  return (
    <>
      <PageView.Chat page="Conversation" />
      <RoomWithTarget
        key={key}
        {...{ route, navigation, isSearching, search }}
        conversationId={knownId ?? ''}
        draftId={knownId ?? `new ${newUserIds?.join()}`}
        extraOptions={slots?.chatMiniApps}
        startPopUp={route.params?.startPopUp}
      />
    </>
  );
}

type Props = ScreenProps<RoomParams> & {
  conversationId: string;
  draftId: string;
  isSearching: boolean;
  search: string;
  extraOptions?: readonly ChatExtraOption[];
  startPopUp?: StartPopUp;
};

/** A link to a message is followed once: the route forgets it, so that the next one counts even when it is the same. */
function RoomWithTarget({ route, navigation, ...props }: Props) {
  const { isSearching, search } = props;
  const messageId = route.params?.messageId;
  const [asked, setAsked] = useState<string>();
  const [target, setTarget] = useState<Target>();
  const [hit, setHit] = useState<Target & { search: string }>();
  const showHit = (id: string) => {
    setTarget({ messageId: id });
    setHit({ messageId: id, search });
  };
  if (asked !== messageId) {
    setAsked(messageId);
    if (messageId && isSearching) showHit(messageId);
    else if (messageId) setTarget({ messageId });
  }
  // Another word, and another search, begin at the newest message.
  if (hit && !(isSearching && hit.search === search)) setHit(undefined);
  useEffect(() => {
    if (messageId) navigation.setParams({ messageId: undefined });
  }, [messageId, navigation]);
  return <Room {...props} {...{ target, setTarget, showHit }} hitId={hit?.messageId} />;
}
