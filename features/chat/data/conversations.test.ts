import { legacy_createStore, type UnknownAction } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import * as conversations from './conversations';
import type { ChatMessage } from './types';

const { actions, selectors } = conversations;

const message = (id: number, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  messageId: String(id),
  backEndId: `c${id}`,
  conversationId: '1',
  type: 'TEXT',
  data: { text: `text ${id}` },
  date: new Date(id * 1000).toISOString(),
  sortDate: id * 1000,
  read: false,
  received: true,
  ...fields,
});
const pending = (id: string, at: number) => message(0, { messageId: id, backEndId: id, sortDate: at * 1000, received: false, isSending: true, read: true });
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => message(from + index));

function start(...first: UnknownAction[]) {
  const store = legacy_createStore(rootReducer);
  const send = (...sent: UnknownAction[]) => sent.forEach((action) => store.dispatch(action));
  send(actions.addConversation({ conversationId: '1', type: 'MONO', lastMessagesId: [], lastMessageRead: '0' }), ...first);
  return {
    send,
    ids: () => selectors.conversationMessagesIds(store.getState(), '1').join(' '),
    state: store.getState,
    conversation: () => selectors.conversationById(store.getState(), '1')!,
  };
}

test('a pending message becomes the back end’s copy, whichever notice of it comes first', () => {
  const copy = message(7, { backEndId: 'mine', sortDate: 7000 });
  const notices = [
    actions.addIncomingMessage(copy),
    actions.updateMessageId('1', '7', 'mine'),
    actions.addMessages('1', [message(6), copy], { from: 'newest' }),
  ];
  for (const first of notices) {
    for (const second of notices) {
      const app = start(
        actions.addIncomingMessage(message(6)),
        actions.addIncomingMessage(pending('mine', 8)),
        first,
        second,
        actions.addIncomingMessage(copy),
      );
      expect(app.ids()).toBe('7 6');
      expect(selectors.messageById(app.state(), '7')).toEqual(copy);
      expect(app.state().conversations.unsentMessages).toEqual({});
    }
  }
});
