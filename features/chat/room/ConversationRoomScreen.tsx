import { useEffect, useState } from 'react';
import { FlatList, Text } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as conversation from '../data/conversation';
import { createMessageIdsSelector, selectors } from '../data/conversations';

/** The texts of a conversation. */
export default function ConversationRoomScreen({ route }: ScreenProps<{ conversationId?: string }>) {
  const conversationId = route.params?.conversationId ?? '';
  const send = useSend();
  const [messageIds] = useState(createMessageIdsSelector);
  useEffect(() => {
    send(conversation.actions.setConversationId(conversationId));
    send(conversation.actions.requestFetchConversation(0, conversationId));
    return () => {
      send(conversation.actions.setConversationId('-1'));
    };
  }, [send, conversationId]);
  return <FlatList inverted data={useSelect(messageIds, conversationId)} renderItem={({ item }) => <MessageText messageId={item} />} />;
}

const MessageText = ({ messageId }: { messageId: string }) => <Text>{useSelect(selectors.messageById, messageId)?.data.text}</Text>;
