import { useScrollToTop } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { type FlatListInstance, View } from 'react-native';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import type { NoticeProps } from '@/common/components/page/Notice';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { actions, selectors } from '../data/conversations';
import { isFiltered, LIST_REQUESTS } from '../data/listing';
import { ConversationCell } from './ConversationCell';
import { conversationListStyles } from './ConversationList.styles';
import { useRowHeight } from './useRowHeight';

/** How many conversations a pull at the top brings up to date. */
const NEWEST = 5;

type Props = {
  onPress: (conversationId: string) => void;
  goToConversationProfile?: (conversationId: string) => void;
  /** Begins a conversation: what there is to do about an empty list. */
  onCreate?: () => void;
};

/** The conversations that the firm has fixed, those that the user has pinned, and all others; each newest first. */
export function ConversationList({ onPress, goToConversationProfile, onCreate }: Props) {
  const fixed = useSelect(selectors.fixedConversationsIds);
  const pinned = useSelect(selectors.pinnedConversationsIds);
  const others = useSelect(selectors.conversationsIds);
  const isUnfiltered = !isFiltered(useSelect(selectors.filter));
  const { setSwipeable, closeRow } = useOneOpenRow();
  const height = useRowHeight();
  const list = useRef<FlatListInstance>(null);
  useScrollToTop(list);
  const { state, refresh, loadOlder } = usePages();
  const rows = useWhole([...fixed, ...pinned, ...others], state === 'loading');
  function press(conversationId: string) {
    closeRow();
    onPress(conversationId);
  }
  const empty: NoticeProps = isUnfiltered
    ? {
        icon: 'chat',
        text: 'empty_chat_placeholder',
        action: onCreate && { label: 'new_conversation', onPress: onCreate },
      }
    : { icon: 'filter', text: 'select_empty' };
  return (
    <SwipeArea>
      <PagedList
        ref={list}
        ids={rows}
        state={state}
        renderItem={(conversationId) => (
          <ConversationCell
            conversationId={conversationId}
            onPress={press}
            {...{ goToConversationProfile, setSwipeable }}
          />
        )}
        onLoadMore={loadOlder}
        onRefresh={refresh}
        empty={empty}
        getItemLayout={(_data, index) => ({ index, length: height, offset: index * height })}
        initialNumToRender={10}
        windowSize={5}
        onScrollBeginDrag={closeRow}
        ListFooterComponent={isUnfiltered ? <ArchiveButton isListEmpty={rows.length === 0} /> : undefined}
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

function usePages() {
  const dispatch = useAppDispatch();
  const skip = useSelect(selectors.nextSkip);
  const isComplete = useSelect(selectors.isListComplete);
  return {
    state: useSelect(app.selectors.listState, LIST_REQUESTS.active, isComplete),
    refresh() {
      dispatch(actions.cropConversations(selectors.limit()));
      dispatch(actions.fetchImportantConversations());
      dispatch(actions.fetchConversations(0, NEWEST));
    },
    loadOlder() {
      if (skip === 0) dispatch(actions.fetchImportantConversations());
      dispatch(actions.fetchConversations(skip));
    },
  };
}

function ArchiveButton({ isListEmpty }: { isListEmpty: boolean }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const archiveCount = useSelect(selectors.archiveCount);
  // The room below the last row would only push up what stands in the middle.
  if (isListEmpty && archiveCount === 0) return null;
  return (
    <View style={conversationListStyles.style.footer}>
      {archiveCount > 0 && (
        <SecondaryButton
          level="secondary"
          icon="archive"
          label={`${t('archived')} (${archiveCount})`}
          onPress={() => navigate('archivedConversations')}
        />
      )}
    </View>
  );
}
