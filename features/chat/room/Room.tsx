import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { NavigationService } from '@/src/core/NavigationService';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../data/conversations';
import { ShowMessage } from '../messages/showMessage';
import { useImageFull } from '../viewer/useImageFull';
import { MessageList, type MessageListRef } from './history/MessageList';
import { roomStyles } from './Room.styles';
import { RoomComposer } from './composer/RoomComposer';
import { RoomContext } from './roomContext';
import { PendingActions } from './PendingActions';
import { createRowsSelector } from './history/rows';
import { SearchFooter } from './SearchFooter';
import { SelectionFooter } from './SelectionFooter';
import { useUnreadOffer, useUnreadStart } from './history/unread';
import { useComposer } from './composer/useComposer';
import type { Target } from './history/useJump';
import { useOpenConversation } from './useOpenConversation';
import { type StartPopUp, useStartPopUp } from './useStartPopUp';

type Props = {
  /** The conversation's id; empty while the conversation is being created. */
  conversationId: string;
  /** The key under which the draft is stored; available before the conversation exists. */
  draftId: string;
  target: Target | undefined;
  setTarget: (target: Target) => void;
  isSearching: boolean;
  search: string;
  /** The id of the currently focused search result. */
  hitId: string | undefined;
  showHit: (messageId: string) => void;
  extraOptions?: readonly ChatExtraOption[];
  startPopUp?: StartPopUp;
};

/** A conversation's messages and composer. Needs a `key` per conversation, so that typed text never carries over. */
export function Room({
  conversationId,
  draftId,
  target,
  setTarget,
  isSearching,
  search,
  hitId,
  showHit,
  extraOptions,
  startPopUp,
}: Props) {
  const { navigate } = useRouter();
  const { bottom } = useSafeAreaInsets();
  const [selectRows] = useState(createRowsSelector);
  const rows = useSelect(selectRows, conversationId);
  const stored = useSelect(findConversation, conversationId);
  const unread = useUnreadStart(stored);
  const offerUnread = useUnreadOffer(conversationId, unread);
  useStartPopUp(startPopUp, conversationId, unread);
  const showMessage = (messageId: string) => setTarget({ messageId });
  const list = useRef<MessageListRef>(null);
  const composer = useComposer(conversationId, draftId, rows, {
    showMessage,
    scrollToEnd: () => list.current?.scrollToEnd(),
  });
  const { setImageFull, viewer } = useImageFull(conversationId);
  const { entries, isEditing, handleSelect, endSelection } = composer;
  const isSelecting = entries.length > 0 && !isEditing;
  useOpenConversation(conversationId, composer.draft, rows.length > 0 || composer.hasMedia);

  const context = {
    conversationTitle: stored?.title,
    conversationReference: stored?.reference,
    entries,
    isEditing,
    lastReadId: unread?.lastReadId,
    foundId: hitId,
    search,
    handleSelect,
    handleReply: composer.replyTo,
    setImageFull,
    onUserPress: NavigationService.hasRoute('userProfile')
      ? (userId: string) => navigate('userProfile', { userId })
      : undefined,
  };
  return (
    <View style={roomStyles.style.screen}>
      <RoomContext value={context}>
        <SwipeArea toRight>
          <ShowMessage value={showMessage}>
            <MessageList
              ref={list}
              conversationId={conversationId}
              rows={rows}
              target={target}
              onReady={startPopUp ? () => {} : offerUnread}
            />
          </ShowMessage>
          <PendingActions conversationId={conversationId} />
          <DownloadNotice />
        </SwipeArea>
      </RoomContext>
      {viewer}
      {isSearching && <SearchFooter {...{ conversationId, search }} messageId={hitId} onPress={showHit} />}
      {!isSearching && isSelecting && <SelectionFooter {...{ conversationId, entries }} onDone={endSelection} />}
      {!isSearching && !isSelecting && <RoomComposer {...{ conversationId, composer, extraOptions }} />}
      <KeyboardSpace inset={bottom} />
    </View>
  );
}
