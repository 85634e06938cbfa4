import { View } from 'react-native';
import { PagedList } from '@/common/components/lists/PagedList';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/conversations';
import { LIST_REQUESTS } from '../data/listing';
import { ConversationCell } from './ConversationCell';
import { messageListScreenStyles } from './MessageListScreen.styles';
import { useRowHeight } from './useRowHeight';

/** The list of archived conversations. */
export default function ArchiveConversationsScreen() {
  const dispatch = useAppDispatch();
  const ids = useSelect(selectors.archivedConversationsIds);
  const state = useSelect(app.selectors.listState, LIST_REQUESTS.archived, true);
  const { setSwipeable, closeRow } = useOneOpenRow();
  const height = useRowHeight();
  const { navigate } = useRouter();
  const open = (conversationId: string) => navigate('conversationRoom', { conversationId, isArchived: true });
  const load = () => dispatch(actions.fetchArchivedConversations());
  return (
    <View style={messageListScreenStyles.style.screen}>
      <SwipeArea>
        <PagedList
          ids={ids}
          state={state}
          renderItem={(conversationId) => (
            <ConversationCell conversationId={conversationId} onPress={open} setSwipeable={setSwipeable} />
          )}
          onLoadMore={load}
          onRefresh={load}
          empty={{ icon: 'archive', text: 'archive_empty' }}
          getItemLayout={(_data, index) => ({ index, length: height, offset: index * height })}
          initialNumToRender={10}
          windowSize={5}
          onScrollBeginDrag={closeRow}
        />
      </SwipeArea>
    </View>
  );
}
