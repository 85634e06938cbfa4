import { FlatList, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { SwipeArea } from '@/common/components/SwipeArea';
import { useOneOpenRow } from '@/common/components/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { selectors } from '../data/conversations';
import { ConversationCell } from './ConversationCell';
import { messageListScreenStyles } from './MessageListScreen.styles';
import { useRowHeight } from './useRowHeight';

/** The conversations that the user has put away. */
export default function ArchiveConversationsScreen() {
  const ids = useSelect(selectors.archivedConversationsIds);
  const { setSwipeable, closeRow } = useOneOpenRow();
  const height = useRowHeight();
  const { navigate } = useRouter();
  const open = (conversationId: string) => navigate('conversationRoom', { conversationId, isArchived: true });
  return (
    <View style={messageListScreenStyles.style.screen}>
      <SwipeArea>
        <FlatList
          data={ids}
          keyExtractor={(conversationId) => conversationId}
          renderItem={({ item }) => <ConversationCell conversationId={item} onPress={open} setSwipeable={setSwipeable} />}
          getItemLayout={(_data, index) => ({ index, length: height, offset: index * height })}
          initialNumToRender={10}
          windowSize={5}
          onScrollBeginDrag={closeRow}
        />
      </SwipeArea>
    </View>
  );
}
