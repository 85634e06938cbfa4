import { useEffect, useState } from 'react';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { mediaRequest } from '../data/conversationMedia';
import { actions, createAttachementIdsSelector, selectors } from '../data/conversations';

/** A paged list of a conversation's images, videos, files and voice messages, newest first. */
export function useConversationMedia(conversationId: string) {
  const dispatch = useAppDispatch();
  const [selectIds] = useState(createAttachementIdsSelector);
  const ids = useSelect(selectIds, conversationId);
  const isComplete = useSelect(selectors.mediaFrom, conversationId) === null;
  const state = useSelect(app.selectors.listState, mediaRequest(conversationId), isComplete);

  // Fetch again after each reconnect, to get media sent while disconnected.
  const connection = useSelect(selectors.connection);
  useEffect(() => dispatch(actions.fetchAttachementsMessages(conversationId)), [conversationId, connection, dispatch]);
  return { ids, state, loadMore: () => dispatch(actions.fetchAttachementsMessages(conversationId, ids.at(-1))) };
}
