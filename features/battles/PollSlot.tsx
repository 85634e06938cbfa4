import { useSend } from '@/common/components/connected';
import { actions } from './data/battles';
import { GameTile, type SlotProps } from './GameTile';

/** Sends a poll into a conversation. */
export default function PollSlot({ conversationId, size, onClose }: SlotProps) {
  const send = useSend();
  return <GameTile type="poll" size={size} onClose={onClose} onChoose={(docId) => send(actions.postReference(conversationId, docId))} />;
}
