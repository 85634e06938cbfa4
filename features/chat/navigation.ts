import { type ComponentProps, createElement } from 'react';
import { StackHeaderBar } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type {
  AnyComponent,
  AppNavigationConfig,
  FeatureNavigationModule,
  PushPayload,
  PushRedirects,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';
import { archivedListHeaderOptions } from './list/ArchivedListHeader';
import { chatListHeaderOptions } from './list/ConversationListHeader';
import { pickerHeader } from './picker/PickerHeader';
import { ConversationRoomScreen } from './room/lazyRoom';
import { roomHeaderOptions } from './room/RoomHeader';

/** Passes `slots` to a screen as a prop. Slots hold content from other features, e.g. mini apps for the chat room. */
export const withSlots =
  <Slots extends object>(slots: Slots) =>
  (Screen: AnyComponent) =>
    function ScreenWithSlots(props: ComponentProps<AnyComponent>) {
      return createElement(Screen, { ...props, slots });
    };

const SelectUsersScreen = lazily(() => import('./picker/SelectUsersScreen'));

/** Builds a deep link path from an id in a push payload; undefined if the id is missing. */
function pathTo(start: string, id: unknown): string | undefined {
  const isId = (typeof id === 'string' && id !== '') || typeof id === 'number';
  return isId ? `${start}${encodeURIComponent(id)}` : undefined;
}

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.chat);

export const chat: FeatureNavigationModule = {
  appTabs(config): RouteMap {
    if (isOff(config)) return {};
    return {
      chatStack: {
        stack: {
          chat: { screen: lazily(() => import('./list/MessageListScreen')), navigationOptions: chatListHeaderOptions },
          archivedConversations: {
            screen: lazily(() => import('./list/ArchiveConversationsScreen')),
            navigationOptions: archivedListHeaderOptions,
          },
        },
      },
    };
  },

  // These screens are stacked above the tabs, so that Back returns to whichever screen opened them.
  appStack(config): RouteMap {
    if (isOff(config)) return {};
    const { chatMiniApps = [] } = config;
    return {
      conversationProfile: {
        screen: lazily(() => import('./management/ConversationProfileScreen'), { title: 'group_informations' }),
      },
      conversationMedias: { screen: lazily(() => import('./management/ConversationMediasScreen'), { title: 'files' }) },
      conversationAddMembers: {
        screen: SelectUsersScreen,
        navigationOptions: pickerHeader('addMembers'),
        subject: 'conversationId',
      },
      messageTransfer: {
        screen: SelectUsersScreen,
        navigationOptions: pickerHeader('transfer'),
        subject: 'messageIds',
      },
      conversationRoom: {
        screen: withSlots({ chatMiniApps })(ConversationRoomScreen),
        navigationOptions: roomHeaderOptions,
      },
      messageDetail: {
        screen: lazily(() => import('./management/MessageDetailScreen'), {
          title: 'messageInfo',
          header: StackHeaderBar,
        }),
      },
      mediaMessageInformation: {
        screen: lazily(() => import('./management/MediaInformationScreen'), { title: 'media_image_info' }),
      },
      filterSelectUsers: {
        screen: lazily(() => import('./management/SelectUsersFilterScreen'), { title: 'filter_by' }),
      },
      transferQuestion: {
        screen: SelectUsersScreen,
        navigationOptions: pickerHeader('transferQuestion'),
        subject: 'questionId',
      },
      selectUsers: { screen: SelectUsersScreen, navigationOptions: pickerHeader('create') },
      selectShareMedia: { screen: SelectUsersScreen, navigationOptions: pickerHeader('shareMedia') },
      shareDocument: {
        screen: SelectUsersScreen,
        navigationOptions: pickerHeader('shareDocument'),
        subject: 'refId',
      },
      shareObjectCore: {
        screen: SelectUsersScreen,
        navigationOptions: pickerHeader('shareObjectCore'),
        subject: 'ocIds',
      },
    };
  },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    router.addRoute('conversationRoom', 'chat/conversation/:conversationId', (params) =>
      actions.navigateList([toRoute('chat'), toRoute('conversationRoom', params)]),
    );
    router.addRoute('chat', 'chat', () => actions.navigateList([toRoute('chat')]));
  },

  notificationRedirect: (config): PushRedirects =>
    isOff(config)
      ? {}
      : {
          newConversationMessage: ({ additionalData }: PushPayload) =>
            pathTo('//chat/conversation/', additionalData?.conversationId),
        },
};
