import { useEffect } from 'react';
import { useTemplates } from '@/common/components/templates';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions } from './data/battles';
import { GameTile, type SlotProps } from './GameTile';

/** The button in the chat composer's attachment tray that posts a poll. The message appears at once, even offline. */
export default function PollSlot({ conversationId, size, onClose }: SlotProps) {
  const dispatch = useAppDispatch();
  const { getTemplate } = useTemplates();
  useEffect(() => void getTemplate('conversation', 'message_doc_poll').preload?.(), [getTemplate]);
  return (
    <GameTile
      type="poll"
      size={size}
      onClose={onClose}
      onChoose={(docId) => dispatch(actions.postReference(conversationId, docId))}
    />
  );
}
