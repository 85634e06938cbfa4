import { useEffect } from 'react';
import { FlatList } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import { useOneOpenRow } from '@/common/components/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { actions, selectors } from '../data/conversations';
import { ConversationCell } from './ConversationCell';

/** The user's conversations. */
export default function MessageListScreen() {
  const send = useSend();
  const { navigate } = useRouter();
  const { setSwipeable } = useOneOpenRow();
  useEffect(() => {
    send(actions.fetchAllConversations());
  }, [send]);
  return (
    <FlatList
      data={useSelect(selectors.conversationsIds)}
      renderItem={({ item }) => (
        <ConversationCell conversationId={item} setSwipeable={setSwipeable} onPress={(conversationId) => navigate('conversationRoom', { conversationId })} />
      )}
    />
  );
}
