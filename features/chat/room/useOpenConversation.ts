import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as me from '@/features/people/data/me';
import { router } from '@/src/services/navigation/router';
import * as appCache from '@/src/state/appCache';
import * as conversation from '../data/conversation';
import * as conversations from '../data/conversations';
import type { ChatConversation } from '../data/types';

/** How many messages stay held when the user leaves; the others come back page by page. */
const KEPT_MESSAGES = 25;

type Unwritten = { conversation: ChatConversation | undefined; draft: string; hasMessages: boolean };

/** Nobody has written anything in it, nor is about to: it leaves the lists with its room. Fixed conversations always stay. */
export const isUnwritten = ({ conversation: held, draft, hasMessages }: Unwritten) =>
  Boolean(
    held && !held.lastMessage && !held.lastMessagesId?.length && !held.reference && !(Number(held.mePriority) >= 2),
  ) &&
  !draft.trim() &&
  !hasMessages;

/**
 * Makes a conversation the open one for as long as its room is there: what arrives in it then counts as read. The next
 * room may open before this one has gone, and another user may have signed in: what is theirs is left alone.
 */
export function useOpenConversation(conversationId: string, draft: string, hasMessages: boolean) {
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof conversation.selectors.conversationId>[0]>();
  const isFocused = useIsFocused();
  const openId = useSelect(conversation.selectors.conversationId);
  const userId = useSelect(me.selectors.userId);
  const held = useSelect(conversations.getConversationByIdSelector(), conversationId);
  const [openedBy] = useState(userId);

  const open = useEffectEvent(() => {
    dispatch(conversation.actions.setConversationId(conversationId));
    dispatch(conversation.actions.requestFetchConversation(0, conversationId, undefined, {}, held === undefined));
    const path = router.getPathByScreenName('conversationRoom', { conversationId });
    if (path) dispatch(appCache.actions.setValue(appCache.START_PAGE_KEY, path));
  });

  const leave = useEffectEvent(() => {
    if (userId !== openedBy) return;
    if (openId === conversationId) {
      dispatch(conversation.actions.setConversationId('-1'));
      dispatch(conversation.actions.clearConversation());
    }
    if (isUnwritten({ conversation: held, draft, hasMessages })) {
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

  // Also what came while another screen lay over the room.
  useEffect(() => {
    if (isFocused && conversationId) dispatch(conversations.actions.requestReadMessage(conversationId));
  }, [isFocused, conversationId, dispatch]);

  // Another room lay over this one, or a conversation that was being created when its room closed has opened itself late.
  const reopen = useEffectEvent(() => {
    if (userId === openedBy && conversation.selectors.conversationId(store.getState()) !== conversationId) open();
  });
  useEffect(() => {
    if (isFocused && conversationId) reopen();
  }, [isFocused, conversationId, openId]);
}
