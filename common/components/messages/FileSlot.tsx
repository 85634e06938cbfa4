import { MiniAppButton } from './MiniAppButton';
import { actions } from '@/features/chat/data/conversations';
import { useAppDispatch } from '@/src/state/storeHooks';
import type { MiniAppProps } from './miniApps';

/** The "file" tile below the message composer. It attaches the file that the user picks to the draft message. */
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
