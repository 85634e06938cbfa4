import { type ReactNode, useDeferredValue, useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Loader } from '@/common/components/Loader';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { SwipeArea } from '@/common/components/SwipeArea';
import { styleFactory } from '@/common/components/theme/styleFactory';
import { useRouter } from '@/src/services/navigation/useRouter';
import { actions, createSearchConversationIdsSelector } from '../data/conversations';
import { ConversationCell } from './ConversationCell';
import { ConversationMessage } from './ConversationMessage';
import { conversationSearchStyles } from './ConversationSearch.styles';
import { useMessageSearch } from './useMessageSearch';

type Row = { key: string; title?: string; conversationId?: string; messageId?: string };

/** What a search finds: conversations by their name or their people, and messages by their text. */
export function ConversationSearchTemplate({ search }: { search: string }) {
  const t = useLocalize();
  const send = useSend();
  const { navigate } = useRouter();
  const [selectConversations] = useState(createSearchConversationIdsSelector);
  const conversationIds = useSelect(selectConversations, useDeferredValue(search));
  const messages = useMessageSearch(search);

  const openConversation = (conversationId: string) => navigate('conversationRoom', { conversationId, autoFocus: false });
  const openMessage = (messageId: string, conversationId: string) =>
    send(actions.requestGoToMessage(messageId, conversationId, { search, isSearching: true, autoFocus: false }));

  const rows: Row[] = [
    ...(conversationIds.length > 0 ? [{ key: 'conversations', title: t('conversations') }] : []),
    ...conversationIds.map((conversationId) => ({ key: `c${conversationId}`, conversationId })),
    ...(messages.ids.length > 0 ? [{ key: 'messages', title: t('messages') }] : []),
    ...messages.ids.map((messageId) => ({ key: `m${messageId}`, messageId })),
  ];
  function renderRow({ title, conversationId, messageId }: Row): ReactNode {
    if (conversationId) return <ConversationCell conversationId={conversationId} onPress={openConversation} />;
    if (messageId) return <ConversationMessage messageId={messageId} search={search} onPress={openMessage} />;
    return (
      <Text accessibilityRole="header" style={sheet.section}>
        {title}
      </Text>
    );
  }

  const sheet = conversationSearchStyles.style;
  return (
    <SwipeArea>
      <FlatList
        data={rows}
        renderItem={({ item }) => renderRow(item)}
        initialNumToRender={12}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListFooterComponent={
          <View aria-live="polite" style={sheet.footer}>
            {messages.isLoading && <Loader />}
            {messages.isComplete && rows.length === 0 && <Text style={sheet.notice}>{t('select_empty')}</Text>}
            {!messages.isLoading && !messages.isComplete && (
              <PrimaryButton
                label={t('load_more_messages')}
                color={{ backgroundColor: secondaryAccent(), borderColor: secondaryAccent() }}
                onPress={messages.loadMore}
                style={sheet.more}
              />
            )}
          </View>
        }
      />
    </SwipeArea>
  );
}

const secondaryAccent = () => styleFactory.value('$accentColorSecondary') as string;
