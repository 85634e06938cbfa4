import { memo, useRef } from 'react';
import { CellWrapper, type RenderActions } from '@/common/components/lists/CellWrapper';
import type { SetSwipeable, SwipeableRow } from '@/common/components/lists/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../data/conversations';
import type { ChatConversation } from '../data/types';
import { type ActionName, actionsOf, commandOf } from './conversationActions';
import { conversationCellStyles } from './ConversationCell.styles';
import { ConversationSummary } from './ConversationSummary';
import { SwipeActions } from './SwipeActions';
import { useRowHeight } from './useRowHeight';

type Props = {
  conversationId: string;
  onPress: (conversationId: string) => void;
  /** Opens the conversation's profile screen. Without it the row has no "more" action. */
  goToConversationProfile?: (conversationId: string) => void;
  /** Called when the row is swiped, so that the list can close another open row. */
  setSwipeable?: SetSwipeable;
};

/** A row of the conversation list. Re-renders only when its own conversation changes. */
export const ConversationCell = memo(function ConversationRow(props: Props) {
  const conversation = useSelect(findConversation, props.conversationId);
  return conversation ? <LoadedConversationCell {...props} conversation={conversation} /> : null;
});

function LoadedConversationCell({
  conversationId,
  onPress,
  goToConversationProfile,
  setSwipeable,
  conversation,
}: Props & { conversation: ChatConversation }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const row = useRef<SwipeableRow>(null);
  const height = useRowHeight();
  const { left, right } = actionsOf(conversation, goToConversationProfile !== undefined);

  function act(name: ActionName) {
    row.current?.close();
    if (name === 'more') goToConversationProfile?.(conversationId);
    else dispatch(commandOf(name).send(conversationId));
  }
  const panel = (side: 'left' | 'right', names: readonly ActionName[]): RenderActions | undefined =>
    names.length === 0
      ? undefined
      : (offset) => <SwipeActions {...{ names, side, offset }} size={height} onPress={act} />;

  return (
    <CellWrapper
      border
      noOvershoot
      // The conversation with the question assistant (type ASK) opens the user's question history, not a room.
      onPress={() => (conversation.type === 'ASK' ? navigate('askHistory') : onPress(conversationId))}
      renderLeftActions={panel('left', left)}
      renderRightActions={panel('right', right)}
      setSwipeable={setSwipeable}
      updateRef={(handle) => {
        row.current = handle;
      }}
      contentStyle={[conversationCellStyles.style.content, { height }]}
      accessibilityActions={[...left, ...right].map((name) => ({ name, label: t(`conversation_${name}`) }))}
      onAccessibilityAction={({ nativeEvent }) => act(nativeEvent.actionName as ActionName)}
    >
      <ConversationSummary conversation={conversation} />
    </CellWrapper>
  );
}
