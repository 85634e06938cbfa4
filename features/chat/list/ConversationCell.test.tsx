import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { FlatList } from 'react-native';
import type { UnknownAction } from 'redux';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as i18nState from '@/src/state/i18nState';
import { actions } from '../data/conversations';
import type { ChatConversation, ChatMessage } from '../data/types';
import { writeMessage } from '../testing/writeMessage';
import { ConversationCell } from './ConversationCell';

const person = (userId: string, firstName: string) => ({ userId, profile: { firstName, lastName: 'Doe' } });
const people = [person('1', 'Me'), person('2', 'Ana'), person('3', 'Ben')];
const texts = {
  someone: 'Someone',
  chat_isTyping: '{firstName} is typing…',
  chat_image_message: 'Photo',
  message_add_users_start: '{userName} added ',
  message_notification_and: ' and ',
  conversation_unread: '{count} unread',
};

const message = (conversationId: string, messageId: string, fields: Partial<ChatMessage> = {}) =>
  writeMessage(messageId, { conversationId, user: people[1], ...fields });

async function show(conversations: readonly (Partial<ChatConversation> & { conversationId: string })[]) {
  const { store, sent, wrapper } = createRecordingStore();
  store.dispatch(i18nState.actions.keepDictionary('en', texts));
  store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
  store.dispatch(users.actions.addUsers(people));
  store.dispatch(
    actions.addConversations(
      conversations.map((conversation) => ({ type: 'MONO', users: people.slice(0, 2), ...conversation })),
    ),
  );
  const rendered: string[] = [];
  const pressed: string[] = [];
  await render(
    <FlatList
      data={conversations.map(({ conversationId }) => conversationId)}
      initialNumToRender={conversations.length}
      renderItem={({ item }) => (
        <Profiler id={item} onRender={(id) => rendered.push(id)}>
          <ConversationCell conversationId={item} onPress={(id) => pressed.push(id)} />
        </Profiler>
      )}
    />,
    { wrapper },
  );
  const send = async (action: UnknownAction) => {
    rendered.length = 0;
    sent.length = 0;
    await act(async () => void store.dispatch(action));
  };
  return { send, rendered, sent, pressed };
}

test('only one of 100 conversation rows re-renders when a message arrives or a user types', async () => {
  const { send, rendered } = await show(
    Array.from({ length: 100 }, (_, index) => ({
      conversationId: String(index),
      lastMessage: message(String(index), '5'),
    })),
  );

  await send(actions.addIncomingMessage(message('50', '60')));
  expect(screen.getByText('message 60')).toBeTruthy();
  expect(new Set(rendered)).toEqual(new Set(['50']));

  await send(actions.updateIsTyping('7', '2', true));
  expect(screen.getByText('is typing…')).toBeTruthy();
  expect(new Set(rendered)).toEqual(new Set(['7']));

  await send(users.actions.addUsers(people.map((each) => ({ ...each }))));
  expect(rendered).toEqual([]);
});

test('a conversation row shows the members, the last message and the unread count', async () => {
  const addedUsers = {
    type: 'NOTIFICATION',
    data: { isLocalized: true, text: 'message_add_users', userIds: [1, 3] },
  } as const;
  await show([
    {
      conversationId: '10',
      type: 'GROUP',
      users: people,
      lastMessagesId: ['9', '8', '7'],
      lastMessageRead: '8',
      lastMessage: message('10', '9', addedUsers),
    },
    {
      conversationId: '11',
      title: 'Own title',
      lastMessage: message('11', '3', { data: { attachement: { payload: {} }, type: 'image' } }),
    },
    {
      conversationId: '12',
      users: [people[0]!, person('99', 'Not in the store')],
      lastMessage: message('12', '2', { data: {}, type: null }),
    },
  ]);
  for (const text of [
    'Ana Doe, Ben Doe',
    'Ana Doe added Me Doe and Ben Doe',
    'Own title',
    'Photo',
    'Not in the store Doe',
  ])
    expect(screen.getByText(text)).toBeTruthy();
  expect(screen.getByLabelText('1 unread')).toBeTruthy();
  expect(screen.queryByText(/undefined/)).toBeNull();
});

test('a screen reader can open a conversation row and trigger its swipe actions', async () => {
  const { pressed, sent } = await show([{ conversationId: '7', lastMessage: message('7', '5') }]);
  const row = screen.getByRole('button', { name: /Ana Doe/ });
  await fireEvent.press(row);
  expect(pressed).toEqual(['7']);

  sent.length = 0;
  await fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: 'archive' } });
  expect(sent).toMatchObject([{ payload: { conversationId: '7', status: true } }]);
});
