import { useEffect } from 'react';
import { FlatList, Text } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import { Touchable } from '@/common/components/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { actions, selectors } from '../data/conversations';

/** The user's conversations. */
export default function MessageListScreen() {
  const send = useSend();
  const { navigate } = useRouter();
  const byId = useSelect(selectors.conversationsByIds);
  useEffect(() => {
    send(actions.fetchAllConversations());
  }, [send]);
  return (
    <FlatList
      data={useSelect(selectors.conversationsIds)}
      renderItem={({ item }) => (
        <Touchable onPress={() => navigate('conversationRoom', { conversationId: item })} style={{ padding: 20 }}>
          <Text>{byId[item]?.title || byId[item]?.users?.map(({ profile }) => profile?.firstName).join(', ')}</Text>
        </Touchable>
      )}
    />
  );
}
