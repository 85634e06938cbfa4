import { useAppDispatch } from '../connected';
import { MiniAppButton } from './MiniAppButton';
import { actions } from '@/features/chat/data/conversations';
import type { MiniAppProps } from './miniApps';

/**
 * The "file" tile in the tray below the message composer. It opens the file picker and attaches the picked file to the
 * draft message.
 */
export function FileSlot({ conversationId, size, onClose }: MiniAppProps) {
  const dispatch = useAppDispatch();
  return (
    <MiniAppButton
      icon="attachment"
      label="chat_file_message"
      size={size}
      onPress={() => {
        onClose();
        dispatch(actions.pickForDraft(conversationId, 'draftFiles'));
      }}
    />
  );
}
