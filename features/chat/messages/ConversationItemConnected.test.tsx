import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Profiler } from 'react';
import { Provider } from 'react-redux';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as conversation from '../data/conversation';
import * as conversations from '../data/conversations';
import type { ChatMessage } from '../data/types';
import { writeMessage } from '../testing/writeMessage';
import { ConversationItemConnected, type ConversationItemProps } from './ConversationItemConnected';

const MINUTE = 60_000;
const NOON = new Date(2026, 4, 4, 12).getTime();
const alice = { userId: '1', profile: { firstName: 'Alice', lastName: 'Adviser' } };
const theo = { userId: '2', profile: { firstName: 'Theo', lastName: 'Trainer' } };

const write = (id: number, sortDate: number, more: Partial<ChatMessage> = {}) =>
  writeMessage(id, { conversationId: '7', date: sortDate, sortDate, user: theo, ...more });

async function show(messages: readonly ChatMessage[], props: Partial<ConversationItemProps> = {}) {
  const { store, payloadsOf } = createRecordingStore();
  const load = (loaded: readonly ChatMessage[]) =>
    store.dispatch(conversations.actions.addMessages('7', loaded, { from: 'newest', isSettled: true }));
  store.dispatch(me.actions.loadUserIdSuccess('1', '', false));
  store.dispatch(conversation.actions.setConversationId('7'));
  load(messages);
  const rendered: string[] = [];
  await render(
    <Provider store={store}>
      {messages.map(({ messageId }, index) => (
        <Profiler key={messageId} id={messageId} onRender={(id) => void rendered.push(id)}>
          <ConversationItemConnected
            messageId={messageId}
            lastMessageId={messages[index - 1]?.messageId ?? -1}
            latestMessageId={messages.at(-1)!.messageId}
            allowReply
            {...props}
          />
        </Profiler>
      ))}
    </Provider>,
  );
  const rerendered = async (change: () => void) => {
    rendered.length = 0;
    await act(async () => change());
    return [...rendered];
  };
  return { store, payloadsOf, load, rerendered };
}

test('only the row of a changed message re-renders', async () => {
  const messages = Array.from({ length: 26 }, (_, index) => write(index + 1, NOON + index * MINUTE));
  const { store, load, rerendered } = await show(messages);
  const { addIncomingMessage, setUserTyping } = { ...conversations.actions, ...conversation.actions };

  expect(await rerendered(() => load(messages.map((message) => ({ ...message, data: { ...message.data } }))))).toEqual(
    [],
  );
  expect(await rerendered(() => store.dispatch(setUserTyping('7', true)))).toEqual([]);
  expect(
    await rerendered(() =>
      store.dispatch(addIncomingMessage({ ...messages[9]!, data: { text: 'Changed' }, isUpdated: true })),
    ),
  ).toEqual(['10']);
  expect(screen.getByText('Changed')).toBeTruthy();
});

test('one author’s messages are grouped until a two-minute gap, a system message or a new day', async () => {
  const evening = new Date(2026, 4, 4, 23, 59).getTime();
  await show([
    write(1, NOON),
    write(2, NOON + 2 * MINUTE),
    write(3, NOON + 4 * MINUTE + 1),
    write(4, NOON + 4 * MINUTE + 2, { type: 'NOTIFICATION' }),
    write(5, NOON + 4 * MINUTE + 3),
    write(6, evening, { user: alice }),
    write(7, evening + 2 * MINUTE, { user: alice }),
  ]);
  expect(screen.getAllByText('Theo Trainer', { includeHiddenElements: true })).toHaveLength(3);
  expect(screen.getAllByText(/2026/)).toHaveLength(2);
});

test('repeated presses on a failed message resend it only once', async () => {
  jest.useFakeTimers();
  const { payloadsOf } = await show([write(1, NOON, { user: alice, resend: true, received: false })]);
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  for (const _ of [1, 2, 3]) await user.press(screen.getByText('message_not_send'));
  expect(payloadsOf(conversation.actions.resendMessage)).toHaveLength(1);
  jest.useRealTimers();
});

test('while a message is being edited, presses on other messages are ignored', async () => {
  const handleSelect = jest.fn();
  await show([write(1, NOON)], { handleSelect, selectionMode: true, isSelected: false });
  await userEvent.press(screen.getByRole('checkbox'));
  expect(handleSelect).not.toHaveBeenCalled();
});

test('an image message ignores presses and has no menu while it uploads', async () => {
  const setImageFull = jest.fn();
  const url = 'file:///unsent/shelf.jpg';
  const { store } = await show(
    [write(1, NOON, { user: alice, data: { attachement: { type: 'image', payload: { url } } } })],
    { setImageFull },
  );
  await act(() => store.dispatch(fileTransfer.actions.setUploadMedia(url, 0)));
  await userEvent.press(screen.getByLabelText('chat_image_message'));
  expect(setImageFull).not.toHaveBeenCalled();
  expect(screen.getByLabelText(/^you, /).props.accessibilityActions).toEqual([]);

  await act(() => store.dispatch(fileTransfer.actions.uploadMediaFailed(url)));
  await userEvent.press(screen.getByLabelText('chat_image_message'));
  expect(setImageFull).toHaveBeenCalledWith('1');
});

test('the buttons inside a voice message and a gallery are accessibility actions too, as VoiceOver cannot focus them', async () => {
  const setImageFull = jest.fn();
  const image = { payload: { url: 'https://media/a' } };
  await show(
    [
      write(1, NOON, { data: { attachement: { type: 'audio', payload: { url: 'https://media/voice' } } } }),
      write(2, NOON, { type: 'ATTACHMENT', data: { type: 'image', attachements: [image, image] } }),
    ],
    { setImageFull },
  );
  const [voice, gallery] = screen.getAllByRole('article');
  const run = (message: typeof voice, actionName: string) =>
    fireEvent(message!, 'accessibilityAction', { nativeEvent: { actionName } });
  await run(voice, 'film_play');
  expect(voice!.props.accessibilityActions[0].name).toBe('film_pause');
  await run(gallery, 'chat_image_message 2');
  expect(setImageFull).toHaveBeenCalledWith('2_index1');
});

test('a sent gallery keeps showing the local images, but not in the place of one that failed to upload', async () => {
  const gallery = (...names: string[]) => ({
    type: 'ATTACHMENT' as const,
    user: alice,
    data: { type: 'image' as const, attachements: names.map((url) => ({ payload: { url } })) },
  });
  const { load } = await show([write(1, NOON, { ...gallery('file:///a', 'file:///b', 'file:///c'), isSending: true })]);
  const shown = () => JSON.stringify(screen.toJSON()).match(/(file:\/\/|https:\/\/media)\/\w/g);
  expect(shown()).toEqual(['file:///a', 'file:///b', 'file:///c']);
  await act(() => load([write(1, NOON, gallery('https://media/a', 'https://media/b', 'https://media/c'))]));
  expect(shown()).toEqual(['file:///a', 'file:///b', 'file:///c']);
  await act(() => load([write(1, NOON, gallery('https://media/b', 'https://media/c'))]));
  expect(shown()).toEqual(['https://media/b', 'https://media/c']);
});
