import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect, useState } from 'react';
import { actions } from '@/features/chat/data/conversations';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch } from '@/src/state/storeHooks';
import { MainFooter } from './MainFooter';

const SCREENS = ['home', 'lessonCategories', 'askStack', 'chatStack', 'library'];

/** Registers a route for each tab first, because the tab bar hides tabs without a route. */
function Footer({ tab, bottom = 0 }: { tab: string; bottom?: number }) {
  useState(() => NavigationService.setPaths(new Map(SCREENS.map((name) => [name, [{ name, isAbove: true }]]))));
  return <MainFooter state={on(tab)} insets={{ top: 0, right: 0, left: 0, bottom }} />;
}

const on = (tab: string) => ({ index: 0, routes: [{ key: tab, name: tab }] }) as unknown as BottomTabBarProps['state'];
export const states = {
  'On the home feed': () => <Footer tab="flowStack" />,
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
    return <Footer tab="chatStack" />;
  },
  'Above a home indicator': () => <Footer tab="flowStack" bottom={34} />,
};
