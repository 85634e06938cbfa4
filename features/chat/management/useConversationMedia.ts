import { useEffect, useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import * as app from '@/src/state/app';
import { mediaRequest } from '../data/conversationMedia';
import { actions, createAttachementIdsSelector } from '../data/conversations';

/** The pictures, films, files and recordings of a conversation, newest first, and how to have more of them. */
export function useConversationMedia(conversationId: string) {
  const send = useSend();
  const [selectIds] = useState(createAttachementIdsSelector);
  const ids = useSelect(selectIds, conversationId);
  const oldestId = ids.at(-1);
  /** Older ones than this were asked for last: it still is the oldest, and there are none. */
  const [askedId, setAskedId] = useState<string>();
  const isComplete = oldestId === undefined || oldestId === askedId;
  const state = useSelect(app.selectors.listState, mediaRequest(conversationId), isComplete);

  useEffect(() => send(actions.fetchAttachementsMessages(conversationId)), [conversationId, send]);
  return {
    ids,
    state,
    loadMore() {
      setAskedId(oldestId);
      send(actions.fetchAttachementsMessages(conversationId, oldestId));
    },
  };
}
