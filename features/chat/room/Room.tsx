import { useEffect, useMemo, useRef, useState } from 'react';
import { KeyboardAvoidingView, type TextInputInstance, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelect, useSend } from '@/common/components/connected';
import { useBackButton } from '@/common/components/useBackButton';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as conversation from '../data/conversation';
import { getConversationByIdSelector } from '../data/conversations';
import { AttachementComponent } from '../messages/AttachementComponent';
import type { ReplyTarget } from '../messages/bubbleProps';
import { ReplyArea } from '../messages/ReplyArea';
import { useSelection } from '../messages/selection';
import { EditNotice } from './EditNotice';
import { MessageList } from './MessageList';
import { PictureTray } from './PictureTray';
import { RichMessageBar } from './RichMessageBar';
import { roomStyles } from './Room.styles';
import { HEADER_HEIGHT } from './RoomHeader';
import { RoomContext } from './roomContext';
import { createRowsSelector, currentId } from './rows';
import { SearchFooter } from './SearchFooter';
import { SelectionFooter } from './SelectionFooter';
import { submit } from './sending';
import { createTyping } from './typing';
import { useUnreadOffer, useUnreadStart } from './unread';
import { useKeptDraft, useStoredDraft } from './useDraft';
import type { Target } from './useJump';
import { useOpenConversation } from './useOpenConversation';
import { toMedia, usePictures } from './usePictures';

type Props = {
  /** Empty while the conversation is being created. */
  conversationId: string;
  target: Target | undefined;
  setTarget: (target: Target | undefined) => void;
  isSearching: boolean;
  search: string;
};

const findConversation = getConversationByIdSelector();
const NOBODY: readonly never[] = [];
/** Milliseconds until a message's menu has gone: as long as it is there, it holds the focus. */
const MENU_CLOSING = 300;

/**
 * A conversation with its composer. It lives as long as the conversation is in front: another one gets a room of its own,
 * so that no text, answer or mark of this one can reach it.
 */
export function Room({ conversationId, target, setTarget, isSearching, search }: Props) {
  const send = useSend();
  const { navigate } = useRouter();
  const { top } = useSafeAreaInsets();
  const [selectRows] = useState(createRowsSelector);
  const rows = useSelect(selectRows, conversationId);
  const held = useSelect(findConversation, conversationId);
  const myId = useSelect(me.selectors.userId);
  const unread = useUnreadStart(held);
  const offerUnread = useUnreadOffer(conversationId, unread);
  const { input, draft, entries, isEditing, setInput, handleSelect, endSelection } = useSelection(useStoredDraft(conversationId));
  const [replyTo, setReplyTo] = useState<ReplyTarget>();
  const typing = useTyping(conversationId);
  const { pictures, pick, remove, clear } = usePictures(conversationId);
  useKeptDraft(conversationId, draft);
  useOpenConversation(conversationId, draft, rows.length + pictures.length > 0);
  const field = useRef<TextInputInstance>(null);
  const isAsked = isEditing || replyTo !== undefined;
  useEffect(() => {
    if (!isAsked) return undefined;
    const timer = setTimeout(() => field.current?.focus(), MENU_CLOSING);
    return () => clearTimeout(timer);
  }, [isAsked]);
  useBackButton(entries.length > 0, endSelection);
  useBackButton(replyTo !== undefined && entries.length === 0, () => setReplyTo(undefined));

  const isSelecting = entries.length > 0 && !isEditing;
  const [edited] = isEditing ? entries : [];
  const editedId = edited && currentId(rows, edited.id);
  const repliedId = replyTo && (currentId(rows, replyTo.messageId) ?? replyTo.messageId);

  function write(text: string) {
    setInput(text);
    typing.type(text);
  }

  function post(text: string) {
    if (edited && !editedId) {
      // The reader has gone far away from the message that they are changing.
      setTarget({ messageId: edited.id });
      return;
    }
    const isArchived = held?.meStatus === 'ARCHIVED';
    const reply = replyTo && { parentId: repliedId, parentBackEndId: replyTo.backEndId };
    const actions = submit({ conversationId, text, pictures: pictures.map(toMedia), isArchived, replyTo: reply, editedId });
    if (actions.length === 0) return;
    for (const action of actions) send(action);
    if (edited) endSelection();
    else {
      setInput('');
      clear();
    }
    typing.stop();
    setReplyTo(undefined);
  }

  const context = {
    conversationTitle: held?.title,
    conversationReference: held?.reference,
    entries,
    isEditing,
    lastReadId: unread?.lastReadId,
    foundId: isSearching ? target?.messageId : undefined,
    search,
    handleSelect,
    handleReply: setReplyTo,
    onUserPress: NavigationService.hasRoute('userProfile') ? (userId: string) => navigate('userProfile', { userId }) : undefined,
  };
  const sheet = roomStyles.style;
  const users = held?.users ?? NOBODY;
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top + HEADER_HEIGHT} style={sheet.screen}>
      <RoomContext value={context}>
        <ReplyArea>
          <MessageList conversationId={conversationId} rows={rows} target={target} onReady={offerUnread} />
        </ReplyArea>
      </RoomContext>
      {isSearching && (
        <SearchFooter conversationId={conversationId} search={search} messageId={target?.messageId} onPress={(messageId) => setTarget({ messageId })} />
      )}
      {!isSearching && isSelecting && <SelectionFooter {...{ conversationId, entries }} onDone={endSelection} />}
      {!isSearching && !isSelecting && (
        <RichMessageBar
          value={input}
          onChange={write}
          onSendPress={post}
          showSend={conversationId !== '' && (input.trim() !== '' || (!edited && pictures.length > 0))}
          onPickPictures={conversationId && !edited ? pick : undefined}
          items={users.filter(({ userId }) => userId !== myId)}
          onBlur={typing.stop}
          fieldRef={field}
        >
          {edited && <EditNotice messageId={editedId ?? edited.id} onClose={endSelection} />}
          {repliedId && !edited && (
            <View style={sheet.reply}>
              <AttachementComponent messageId={repliedId} onCancel={() => setReplyTo(undefined)} />
            </View>
          )}
          {pictures.length > 0 && !edited && <PictureTray pictures={pictures} onRemove={remove} />}
        </RichMessageBar>
      )}
    </KeyboardAvoidingView>
  );
}

function useTyping(conversationId: string) {
  const send = useSend();
  const typing = useMemo(
    () => createTyping((isTyping) => conversationId && send(conversation.actions.setUserTyping(conversationId, isTyping))),
    [conversationId, send],
  );
  useEffect(() => () => typing.stop(), [typing]);
  return typing;
}
