import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import * as me from '@/features/people/data/me';
import { router } from '@/src/services/navigation/router';
import * as appCache from '@/src/state/appCache';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import * as conversations from '../data/conversations';
import type { ChatConversation } from '../data/types';

/** Number of messages kept in the store when the room closes. Older ones are loaded again by paging. */
const KEPT_MESSAGES = 25;

type RoomContent = { conversation: ChatConversation | undefined; draft: string; hasMessages: boolean };

/** Whether closing the room removes its conversation from the list: if empty, unnamed and not pinned by the company. */
export const isEmptyConversation = ({ conversation: stored, draft, hasMessages }: RoomContent) =>
  Boolean(
    stored &&
    !stored.title &&
    !stored.lastMessage &&
    !stored.lastMessagesId?.length &&
    !stored.reference &&
    !(Number(stored.mePriority) >= 2),
  ) &&
  !draft.trim() &&
  !hasMessages;

/** Marks a conversation as open in the store while its room is mounted, so that incoming messages count as read. */
export function useOpenConversation(conversationId: string, draft: string, hasMessages: boolean) {
  const dispatch = useAppDispatch();
  const store = useStore<
    Parameters<typeof conversation.selectors.conversationId>[0] & Parameters<typeof conversations.findConversation>[0]
  >();
  const isFocused = useIsFocused();
  const openId = useSelect(conversation.selectors.conversationId);
  const userId = useSelect(me.selectors.userId);
  const stored = useSelect(conversations.findConversation, conversationId);
  const [openedBy] = useState(userId);

  const open = useEffectEvent(() => {
    dispatch(conversation.actions.setConversationId(conversationId));
    // Not `stored`: if a link has opened the same conversation again, its previous room may just have removed it.
    const isMissing = !conversations.findConversation(store.getState(), conversationId);
    dispatch(conversation.actions.requestFetchConversation(0, conversationId, undefined, {}, isMissing));
    const path = router.getPathByScreenName('conversationRoom', { conversationId });
    if (path) dispatch(appCache.actions.setValue(appCache.START_PAGE_KEY, path));
  });

  const leave = useEffectEvent(() => {
    if (userId !== openedBy) return;
    if (openId === conversationId) {
      dispatch(conversation.actions.setConversationId('-1'));
      dispatch(conversation.actions.clearConversation());
    }
    if (isEmptyConversation({ conversation: stored, draft, hasMessages })) {
      dispatch(conversations.actions.deleteConversationSuccess(conversationId));
      return;
    }
    dispatch(conversations.actions.requestArchiveRead(conversationId));
    dispatch(conversations.actions.cropMessages(conversationId, KEPT_MESSAGES));
  });

  useEffect(() => {
    if (!conversationId) return undefined;
    open();
    return () => leave();
  }, [conversationId]);

  // The user may have been removed from the conversation while another screen, e.g. a game, covered the room.
  const wasStored = useRef(false);
  useEffect(() => {
    if (stored) wasStored.current = true;
  }, [stored]);
  const closeIfGone = useEffectEvent(() => {
    if (wasStored.current && !stored) dispatch(conversations.actions.deleteConversationSuccess(conversationId));
  });
  useEffect(() => {
    if (isFocused) closeIfGone();
  }, [isFocused]);

  // On focus, mark messages as read, including those that arrived while another screen covered the room.
  useEffect(() => {
    if (isFocused && conversationId) dispatch(conversations.actions.requestReadMessage(conversationId));
  }, [isFocused, conversationId, dispatch]);

  // When the user returns from a room that was opened on top of this one, mark this conversation as open again.
  const reopen = useEffectEvent(() => {
    if (userId === openedBy && conversation.selectors.conversationId(store.getState()) !== conversationId) open();
  });
  useEffect(() => {
    if (isFocused && conversationId) reopen();
  }, [isFocused, conversationId, openId]);
}
