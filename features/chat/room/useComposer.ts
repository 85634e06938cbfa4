import { useEffect, useMemo, useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import { useBackButton } from '@/common/components/useBackButton';
import * as conversation from '../data/conversation';
import { getConversationByIdSelector } from '../data/conversations';
import { isArchived } from '../data/listing';
import type { RepliedMessage } from '../messages/bubbleProps';
import { useSelection } from '../messages/selection';
import { currentId, type Row } from './rows';
import { submit } from './sending';
import { createTyping } from './typing';
import { useKeptDraft, useStoredDraft } from './useDraft';
import { toMedia, usePictures } from './usePictures';

const findConversation = getConversationByIdSelector();
/** Milliseconds until a message's menu has gone: as long as it is there, it holds the focus. */
const MENU_CLOSING = 300;

function useTyping(conversationId: string) {
  const send = useSend();
  const typing = useMemo(
    () => createTyping((isTyping) => conversationId && send(conversation.actions.setUserTyping(conversationId, isTyping))),
    [conversationId, send],
  );
  useEffect(() => () => typing.stop(), [typing]);
  return typing;
}

/**
 * All that the user is about to write in one conversation: text and pictures, the message that they answer or change, and
 * the messages that they have marked. `showMessage` leads the reader to a message.
 */
export function useComposer(conversationId: string, rows: readonly Row[], showMessage: (messageId: string) => void) {
  const send = useSend();
  const held = useSelect(findConversation, conversationId);
  const { input, draft, entries, isEditing, setInput, handleSelect, endSelection } = useSelection(useStoredDraft(conversationId));
  const [replyTo, setReplyTo] = useState<RepliedMessage>();
  const typing = useTyping(conversationId);
  const tray = usePictures(conversationId);
  const field = useRef<TextInputInstance>(null);
  useKeptDraft(conversationId, draft);

  const isAsked = isEditing || replyTo !== undefined;
  useEffect(() => {
    if (!isAsked) return undefined;
    const timer = setTimeout(() => field.current?.focus(), MENU_CLOSING);
    return () => clearTimeout(timer);
  }, [isAsked]);
  useBackButton(entries.length > 0, endSelection);
  useBackButton(replyTo !== undefined && entries.length === 0, () => setReplyTo(undefined));

  // Ids change when the back end gives a message its number.
  const [edited] = isEditing ? entries : [];
  const editedId = edited && currentId(rows, edited.id);
  const repliedId = replyTo && (currentId(rows, replyTo.messageId) ?? replyTo.messageId);
  const pictures = edited ? [] : tray.pictures;

  return {
    input,
    draft,
    entries,
    isEditing,
    handleSelect,
    endSelection,
    /** The message that is being changed. */
    editedId: editedId ?? edited?.id,
    /** The message that is answered. */
    repliedId: edited ? undefined : repliedId,
    replyTo: setReplyTo,
    pictures,
    pickPictures: conversationId && !edited ? tray.pick : undefined,
    removePicture: tray.remove,
    canSend: conversationId !== '' && (input.trim() !== '' || pictures.length > 0),
    field,
    stopTyping: typing.stop,
    write(text: string) {
      setInput(text);
      typing.type(text);
    },
    post(text: string) {
      if (edited && !editedId) {
        // The reader has gone so far away from the message that it is not held any more.
        showMessage(edited.id);
        return;
      }
      const reply = replyTo && { parentId: repliedId, parentBackEndId: replyTo.backEndId };
      const actions = submit({
        conversationId,
        text,
        pictures: pictures.map(toMedia),
        isArchived: held !== undefined && isArchived(held),
        replyTo: reply,
        editedId,
      });
      if (actions.length === 0) return;
      for (const action of actions) send(action);
      if (edited) endSelection();
      else {
        setInput('');
        tray.clear();
      }
      typing.stop();
      setReplyTo(undefined);
    },
  };
}

export type Composer = ReturnType<typeof useComposer>;
