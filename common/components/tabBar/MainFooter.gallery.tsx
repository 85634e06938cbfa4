import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { actions } from '@/features/chat/data/conversations';
import { NavigationService } from '@/src/core/NavigationService';
import { MainFooter } from './MainFooter';

// The bar shows the entries whose screens the app has.
NavigationService.setPaths(new Map(['home', 'lessonCategories', 'askStack', 'chatStack', 'library'].map((name) => [name, [{ name, isAbove: true }]])));

const on = (tab: string) => ({ index: 0, routes: [{ key: tab, name: tab }] }) as unknown as BottomTabBarProps['state'];
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

export const states = {
  'On the home feed': () => <MainFooter state={on('flowStack')} insets={insets} />,
  'On the conversations, with unread ones': () => {
    const dispatch = useDispatch();
    useEffect(() => {
      const unread = [1, 2, 3].map((id) => ({ conversationId: String(id), type: 'MONO', lastMessagesId: ['9'], lastMessageRead: '0' }));
      dispatch(actions.addConversations(unread as never));
    }, [dispatch]);
    return <MainFooter state={on('chatStack')} insets={insets} />;
  },
  'Above a home indicator': () => <MainFooter state={on('flowStack')} insets={{ ...insets, bottom: 34 }} />,
};
