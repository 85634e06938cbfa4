import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect, useState } from 'react';
import { actions } from '@/features/chat/data/conversations';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch } from '@/src/state/storeHooks';
import { MainFooter } from './MainFooter';

const SCREENS = ['home', 'lessonCategories', 'askStack', 'chatStack', 'library'];

/** Registers a route for each tab first, because the tab bar hides tabs without a route. */
function Footer({ screen, bottom = 0 }: { screen: string; bottom?: number }) {
  useState(() => NavigationService.setPaths(new Map(SCREENS.map((name) => [name, [{ name, isAbove: true }]]))));
  return <MainFooter state={on(screen)} insets={{ top: 0, right: 0, left: 0, bottom }} />;
}

const on = (screen: string) =>
  ({
    index: 0,
    routes: [{ key: 'tab', name: 'tab', state: { index: 0, routes: [{ name: screen }] } }],
  }) as unknown as BottomTabBarProps['state'];

export const states = {
  'On the home feed': () => <Footer screen="home" />,
  'On the conversations, with unread ones': () => {
    const dispatch = useAppDispatch();
    useEffect(() => {
      const unread = [1, 2, 3].map((id) => ({
        conversationId: String(id),
        type: 'MONO',
        lastMessagesId: ['9'],
        lastMessageRead: '0',
      }));
      dispatch(actions.addConversations(unread as never));
    }, [dispatch]);
    return <Footer screen="chat" />;
  },
  'Above a home indicator': () => <Footer screen="home" bottom={34} />,
};
