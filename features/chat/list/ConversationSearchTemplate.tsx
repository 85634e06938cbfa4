import { useDeferredValue, useState } from 'react';
import { Text } from 'react-native';
import { PagedList } from '@/common/components/lists/PagedList';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, createSearchConversationIdsSelector } from '../data/conversations';
import { ConversationCell } from './ConversationCell';
import { ConversationMessage } from './ConversationMessage';
import { conversationSearchStyles } from './ConversationSearch.styles';
import { useMessageSearch } from './useMessageSearch';

type Row = { key: string; title?: string; conversationId?: string; messageId?: string };

/** Search results: conversations matched by title or members, and messages matched by text. */
export function ConversationSearchTemplate({ search }: { search: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const [selectConversations] = useState(createSearchConversationIdsSelector);
  const conversationIds = useSelect(selectConversations, useDeferredValue(search));
  const messages = useMessageSearch(search);

  const openConversation = (conversationId: string) =>
    navigate('conversationRoom', { conversationId, autoFocus: false });
  const openMessage = (messageId: string, conversationId: string) =>
    dispatch(actions.requestGoToMessage(messageId, conversationId, { search, isSearching: true, autoFocus: false }));

  const rows: Row[] = [
    ...(conversationIds.length > 0 ? [{ key: 'conversations', title: t('conversations') }] : []),
    ...conversationIds.map((conversationId) => ({ key: `c${conversationId}`, conversationId })),
    ...(messages.ids.length > 0 ? [{ key: 'messages', title: t('messages') }] : []),
    ...messages.ids.map((messageId) => ({ key: `m${messageId}`, messageId })),
  ];
  return (
    <SwipeArea>
      <PagedList
        ids={rows}
        state={messages.state}
        renderItem={({ title, conversationId, messageId }) => {
          if (conversationId) return <ConversationCell conversationId={conversationId} onPress={openConversation} />;
          if (messageId) return <ConversationMessage messageId={messageId} search={search} onPress={openMessage} />;
          return <Heading title={title} />;
        }}
        onLoadMore={messages.loadMore}
        empty={{ icon: 'search', text: 'select_empty' }}
        initialNumToRender={12}
        windowSize={5}
      />
    </SwipeArea>
  );
}

const Heading = ({ title }: Pick<Row, 'title'>) => (
  <Text accessibilityRole="header" aria-level={2} style={conversationSearchStyles.style.section}>
    {title}
  </Text>
);
