import { useEffect } from 'react';
import { View } from 'react-native';
import { AddButton } from '@/common/components/buttons/AddButton';
import { PageView } from '@/common/components/page/PageView';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { isFiltered } from '../data/listing';
import { actions, selectors } from '../data/conversations';
import { ConversationRoomScreen } from '../room/lazyRoom';
import { ConversationList } from './ConversationList';
import { ConversationSearchTemplate } from './ConversationSearchTemplate';
import type { SearchParams } from './ConversationListHeader';
import { messageListScreenStyles } from './MessageListScreen.styles';

/** Route params of the recipient picker for a new conversation: it offers people, but no existing conversations. */
const NEW_CONVERSATION = { expertsFilter: true, allowGroups: false, noMultiSelection: true };

/** Lets the list finish rendering before the room is preloaded. */
const PRELOAD_DELAY_MS = 1000;

/** Preloads the chat room's code, so that the first room opens at once. On the web, it then also opens offline. */
function usePreloadRoom() {
  useEffect(() => {
    const timer = setTimeout(() => ConversationRoomScreen.preload(), PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
}

/** The chat's main screen: the conversation list, or search results. */
export default function MessageListScreen({ route }: ScreenProps<SearchParams>) {
  const { search = '', isSearching = false } = route.params ?? {};
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const isUnfiltered = !isFiltered(useSelect(selectors.filter));
  usePreloadRoom();
  useEffect(() => {
    dispatch(isUnfiltered ? actions.fetchAllConversations() : actions.setHeaderFilter({ typeId: '0' }));
    dispatch(actions.fetchArchivedConversations());
    return () => {
      dispatch(actions.cropConversations(selectors.limit()));
    };
    // oxlint-disable-next-line react/exhaustive-deps -- reset the filter on mount only, not when the user changes it
  }, [dispatch]);

  function openConversation(conversationId: string) {
    Tracker.chat.click('Chat');
    navigate('conversationRoom', { conversationId });
  }
  const openProfile = (conversationId: string) => navigate('conversationProfile', { conversationId });

  const create = NavigationService.hasRoute('selectUsers')
    ? () => navigate('selectUsers', NEW_CONVERSATION)
    : undefined;

  const sheet = messageListScreenStyles.style;
  const isShowingHits = isSearching && search.length > 2;
  return (
    <View style={sheet.screen}>
      {isShowingHits ? (
        <ConversationSearchTemplate search={search} />
      ) : (
        <>
          <ConversationList
            onPress={openConversation}
            goToConversationProfile={NavigationService.hasRoute('conversationProfile') ? openProfile : undefined}
            onCreate={create}
          />
          {create && <AddButton icon="edit-message" accessibilityLabel={t('new_conversation')} onPress={create} />}
        </>
      )}
      <PageView.Chat page="Chat" />
    </View>
  );
}
