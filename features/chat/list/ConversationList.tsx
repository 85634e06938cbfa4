import { useFocusEffect, useScrollToTop } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { FlatList, type FlatListInstance, Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Loader } from '@/common/components/Loader';
import { RefreshControl } from '@/common/components/RefreshControl';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import { SwipeArea } from '@/common/components/SwipeArea';
import { useOneOpenRow } from '@/common/components/useOneOpenRow';
import { findPlace } from '@/platform/listPlace';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as network from '@/src/state/network';
import { actions, selectors } from '../data/conversations';
import { isFiltered } from '../data/listing';
import { ConversationCell } from './ConversationCell';
import { conversationListStyles } from './ConversationList.styles';
import { useRowHeight } from './useRowHeight';

/** How many conversations a pull at the top brings up to date. */
const NEWEST = 5;

type Props = { onPress: (conversationId: string) => void; goToConversationProfile?: (conversationId: string) => void };

/** The conversations that the firm has fixed, those that the user has pinned, and all others; each newest first. */
export function ConversationList({ onPress, goToConversationProfile }: Props) {
  const fixed = useSelect(selectors.fixedConversationsIds);
  const pinned = useSelect(selectors.pinnedConversationsIds);
  const others = useSelect(selectors.conversationsIds);
  const { setSwipeable, closeRow } = useOneOpenRow();
  const height = useRowHeight();
  const list = useRef<FlatListInstance>(null);
  useScrollToTop(list);
  useFocusEffect(useCallback(() => findPlace(list.current), []));
  const { isFetching, isRefreshing, refresh, loadOlder } = usePages(others.length);
  const rows = useWhole([...fixed, ...pinned, ...others], isFetching);
  function press(conversationId: string) {
    closeRow();
    onPress(conversationId);
  }
  return (
    <SwipeArea>
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={(conversationId) => conversationId}
        renderItem={({ item }) => <ConversationCell conversationId={item} onPress={press} {...{ goToConversationProfile, setSwipeable }} />}
        getItemLayout={(_data, index) => ({ index, length: height, offset: index * height })}
        initialNumToRender={10}
        windowSize={5}
        onScrollBeginDrag={closeRow}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        onEndReached={loadOlder}
        contentContainerStyle={conversationListStyles.style.content}
        ListEmptyComponent={isFetching ? <Loader size="large" style={conversationListStyles.style.notice} /> : <EmptyList />}
        ListFooterComponent={rows.length > 0 || !isFetching ? <Footer isFetching={isFetching} /> : undefined}
      />
    </SwipeArea>
  );
}

/** Its three parts come one by one. An empty list waits for all of them, as they would push each other down. */
function useWhole(ids: readonly string[], isFetching: boolean): readonly string[] {
  const [isFilling, setFilling] = useState(ids.length === 0);
  const isStillFilling = ids.length === 0 || (isFilling && isFetching);
  if (isStillFilling !== isFilling) setFilling(isStillFilling);
  return isStillFilling ? [] : ids;
}

function usePages(count: number) {
  const send = useSend();
  const isFetching = useSelect(selectors.isFetching);
  const [isPulled, setPulled] = useState(false);
  /** How many there were when the last page was asked for: still as many, and there are no older ones. */
  const countBefore = useRef(0);
  return {
    isFetching,
    isRefreshing: isPulled && isFetching,
    refresh() {
      countBefore.current = 0;
      setPulled(true);
      send(actions.cropConversations(selectors.limit()));
      send(actions.fetchImportantConversations());
      send(actions.fetchConversations(0, NEWEST));
    },
    loadOlder() {
      if (isFetching || count < selectors.limit() || count === countBefore.current) return;
      countBefore.current = count;
      setPulled(false);
      send(actions.fetchConversations(count));
    },
  };
}

function EmptyList() {
  const t = useLocalize();
  const isConnected = useSelect(network.selectors.isConnected);
  const sheet = conversationListStyles.style;
  return (
    <View style={sheet.notice}>
      <Icon icon="chat" size={44} style={sheet.noticeGlyph} />
      <Text style={sheet.noticeText}>{t(isConnected ? 'empty_chat_placeholder' : 'conversations_offline')}</Text>
    </View>
  );
}

/** The way to the archive, under all conversations only. */
function Footer({ isFetching }: { isFetching: boolean }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const archiveCount = useSelect(selectors.archiveCount);
  const isUnfiltered = !isFiltered(useSelect(selectors.filter));
  return (
    <View style={conversationListStyles.style.footer}>
      {isUnfiltered && archiveCount > 0 && (
        <SecondaryButton level="secondary" icon="archive" label={`${t('archived')} (${archiveCount})`} onPress={() => navigate('archivedConversations')} />
      )}
      {isFetching && <Loader />}
    </View>
  );
}
