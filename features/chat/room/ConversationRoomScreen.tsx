import { useEffect, useState } from 'react';
import { PageView } from '@/common/components/page/PageView';
import type { ChatExtraOption, ScreenProps } from '@/src/services/navigation/featureNavigation';
import { Room } from './Room';
import type { RoomParams } from './RoomHeader';
import type { Target } from './history/useJump';
import type { StartPopUp } from './useStartPopUp';
import { useNewConversation } from './useNewConversation';

/** `chatMiniApps` are extra composer buttons that other features supply through the navigation config. */
type Slots = { slots?: { chatMiniApps?: readonly ChatExtraOption[] } };

/** The room screen. Opens an existing conversation, or creates one for the route's `newUserIds`. */
export default function ConversationRoomScreen({ route, navigation, slots }: ScreenProps<RoomParams> & Slots) {
  const { conversationId, newUserIds, groupType, isSearching = false, search = '' } = route.params ?? {};
  const createdId = useNewConversation(!conversationId && newUserIds ? { newUserIds, groupType } : undefined);
  useEffect(() => {
    if (createdId) navigation.setParams({ conversationId: createdId });
  }, [createdId, navigation]);

  const knownId = conversationId ?? createdId;
  // Keep the same `key` when a new conversation gets its id: remounting the room would lose the typed text.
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

/** Scrolls to `messageId` from the route params, then clears this param, so that the same link can be pressed again. */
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
  // Reset the current search result when the query changes or the search closes.
  if (hit && !(isSearching && hit.search === search)) setHit(undefined);
  useEffect(() => {
    if (messageId) navigation.setParams({ messageId: undefined });
  }, [messageId, navigation]);
  return <Room {...props} {...{ target, setTarget, showHit }} hitId={hit?.messageId} />;
}
