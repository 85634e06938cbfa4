import { useEffect, useState } from 'react';
import { FlatList, Text, TextInput, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { IconButton } from '@/common/components/IconButton';
import * as me from '@/features/people/data/me';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as conversation from '../data/conversation';
import { createMessageIdsSelector, selectors } from '../data/conversations';
import { roomStyles } from './ConversationRoomScreen.styles';

/** One conversation: its messages, and a field to write in. */
export default function ConversationRoomScreen({ route }: ScreenProps<{ conversationId?: string }>) {
  const conversationId = route.params?.conversationId ?? '';
  const send = useSend();
  const [messageIds] = useState(createMessageIdsSelector);
  useEffect(() => {
    send(conversation.actions.setConversationId(conversationId));
    send(conversation.actions.requestFetchConversation(0, conversationId, undefined, undefined, true));
    return () => {
      send(conversation.actions.setConversationId('-1'));
    };
  }, [send, conversationId]);
  return (
    <View style={roomStyles.style.screen}>
      <FlatList inverted data={useSelect(messageIds, conversationId)} renderItem={({ item }) => <MessageText messageId={item} />} />
      <Composer key={conversationId} conversationId={conversationId} />
    </View>
  );
}

function MessageText({ messageId }: { messageId: string }) {
  const message = useSelect(selectors.messageById, messageId);
  const isOwn = useSelect(me.selectors.userId) === message?.user?.userId;
  const sheet = roomStyles.style;
  return <Text style={[sheet.message, isOwn && sheet.ownMessage]}>{message?.data.text}</Text>;
}

function Composer({ conversationId }: { conversationId: string }) {
  const [text, setText] = useState('');
  const send = useSend();
  const t = useLocalize();
  function submit() {
    if (text.trim()) send(conversation.actions.postSendMessage(conversationId, { text: text.trim() }));
    setText('');
  }
  return (
    <View style={roomStyles.style.composer}>
      <TextInput
        multiline
        accessibilityLabel={t('type_your_text')}
        placeholder={t('type_your_text')}
        value={text}
        onChangeText={setText}
        style={roomStyles.style.field}
      />
      <IconButton icon="send" accessibilityLabel={t('send')} disabled={!text.trim()} onPress={submit} />
    </View>
  );
}
