import { useScrollToTop } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { type FlatListInstance, View } from 'react-native';
import type { NoticeProps } from '@/common/components/page/Notice';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/conversations';
import { isFiltered, LIST_REQUESTS } from '../data/listing';
import { ConversationCell } from './ConversationCell';
import { conversationListStyles } from './ConversationList.styles';
import { useRowHeight } from './useRowHeight';

/** Number of conversations that pull-to-refresh reloads. */
const REFRESH_COUNT = 5;

type Props = {
  onPress: (conversationId: string) => void;
  goToConversationProfile?: (conversationId: string) => void;
  /** Starts a new conversation. Shown as a button while the list is empty. */
  onCreate?: () => void;
};

/** Lists conversations pinned by the company, then those pinned by the user, then the rest; each group newest first. */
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
  const rows = useIdsOnceLoaded([...fixed, ...pinned, ...others], state === 'loading');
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

/** Without cached ids, returns none until the load is done, or late pinned conversations would push the rows down. */
function useIdsOnceLoaded(ids: readonly string[], isFetching: boolean): readonly string[] {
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
      dispatch(actions.fetchConversations(0, REFRESH_COUNT));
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
  // No button and no rows: leave out the footer, because its padding would push the empty state off centre.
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
