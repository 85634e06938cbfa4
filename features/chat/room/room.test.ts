import { legacy_createStore } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import * as conversation from '../data/conversation';
import { actions } from '../data/conversations';
import type { ChatConversation } from '../data/types';
import { writeMessage } from '../testing/writeMessage';
import { countAfter, createRowsSelector, currentId, isContinued } from './history/rows';
import { submit } from './composer/sending';
import { findUnread } from './history/unread';
import { nextJumpState } from './history/useJump';
import { findCreated } from './useNewConversation';
import { isEmptyConversation } from './useOpenConversation';

const pageOf = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, place) => writeMessage(from + place));

function start(from: number, to: number) {
  const store = legacy_createStore(rootReducer);
  const selectRows = createRowsSelector();
  store.dispatch(actions.addConversation({ conversationId: '1', type: 'MONO' }));
  store.dispatch(actions.addMessages('1', pageOf(from, to), { from: 'newest', isSettled: true }));
  return { store, rows: () => selectRows(store.getState(), '1') };
}

test('message rows are ordered oldest first, and an unchanged row stays the same object', () => {
  const { store, rows } = start(100, 130);
  const before = rows();
  // Message 100, the oldest loaded one, has no row until older messages load.
  expect(before[0]).toEqual({ messageId: '101', key: 'm101', olderId: '100', isNewest: false });
  expect(before.at(-1)).toMatchObject({ messageId: '130', isNewest: true });

  store.dispatch(actions.addIncomingMessage(writeMessage(131)));
  const after = rows();
  expect(after.filter((row) => !before.includes(row)).map(({ messageId }) => messageId)).toEqual(['130', '131']);

  store.dispatch(actions.addMessages('1', pageOf(90, 99), { from: 'older', anchorId: '100', isEnd: true }));
  expect(rows()[0]).toMatchObject({ messageId: '90', olderId: -1 });
  expect(isContinued(after, rows())).toBe(true);
  const kept = rows();
  store.dispatch(actions.addIncomingMessage({ ...writeMessage(120), data: { text: 'edited' }, isUpdated: true }));
  expect(rows()).toBe(kept);
});

test('an optimistic message keeps its row key when it gets its server id', () => {
  const { store, rows } = start(1, 3);
  store.dispatch(
    actions.addIncomingMessage(
      writeMessage('1_abc', { backEndId: '1_abc', received: false, isSending: true, sortDate: 4 }),
    ),
  );
  const { key } = rows().at(-1)!;
  store.dispatch(actions.updateMessageId('1', '4', '1_abc'));
  expect(rows().at(-1)).toMatchObject({ messageId: '4', key });
  expect(currentId(rows(), '1_abc')).toBe('4');
});

test('a jump scrolls to a loaded message at once, and to any other message after loading it', () => {
  const { store, rows } = start(1000, 1030);
  const opened = nextJumpState(undefined, rows(), undefined);
  const near = { messageId: '1010' };
  const moved = nextJumpState(opened, rows(), near);
  expect(moved).toMatchObject({ listKey: 0, jump: { index: 9 }, highlightedKey: 'm1010', done: near });

  const far = { messageId: '515' };
  const waiting = nextJumpState(moved, rows(), far);
  expect(waiting.done).toBe(near);
  store.dispatch(actions.addMessages('1', pageOf(500, 530), { from: 'around' }));
  expect(rows().at(-1)).toMatchObject({ messageId: '530', isNewest: false });
  const jumped = nextJumpState(waiting, rows(), far);
  expect(jumped).toMatchObject({ listKey: 1, initialPosition: { index: 14 }, highlightedKey: 'm515', done: far });

  store.dispatch(actions.showNewestMessages('1'));
  expect(nextJumpState(jumped, rows(), far)).toMatchObject({ listKey: 2, initialPosition: undefined, done: far });
});

test('"jump to unread" goes to the first unread message or, if its id is not known, to the newest read message', () => {
  const lastMessagesId = ['14', '13', '12', '11'];
  const find = (lastMessageRead: string, count: number) =>
    findUnread({ lastMessagesId, lastMessageRead, count } as unknown as ChatConversation);
  expect(find('14', 0)).toBeUndefined();
  expect(find('12', 2)).toEqual({ count: 2, hasMore: false, lastReadId: '12', startId: '13' });
  expect(find('7', -1)).toEqual({ count: 4, hasMore: true, lastReadId: '7', startId: '7' });
  expect(countAfter({ lastMessagesId }, '12')).toBe(2);
});

const pair = { conversationId: '5', type: 'MONO', users: [{ userId: '1' }, { userId: '2' }] } as const;
const group = {
  conversationId: '6',
  type: 'GROUP',
  users: [{ userId: '1' }, { userId: '2' }, { userId: '3' }],
} as const;

test('a room for one other user reuses their existing chat, but a room for several users waits for a new group', () => {
  const store = legacy_createStore(rootReducer);
  const find = (newUserIds: readonly string[], groupType?: boolean, idBefore: string | null = null) =>
    findCreated(store.getState(), { newUserIds, groupType }, idBefore);
  store.dispatch(actions.addConversations([pair, group]));
  expect(find(['2'])).toBe('5');
  expect(find(['4'])).toBeUndefined();
  expect(find(['2', '3'])).toBeUndefined();

  // Conversation 5, with only user 2, is opened. It must not be taken for the new group with users 2 and 3.
  store.dispatch(conversation.actions.setConversationId('5'));
  expect(find(['2', '3'])).toBeUndefined();
  expect(find(['2'], true)).toBeUndefined();
  store.dispatch(conversation.actions.setConversationId('6'));
  expect(find(['2', '3'])).toBe('6');
  expect(find(['2', '3'], undefined, '6')).toBeUndefined();
});

test.each([
  ['no content: removed', {}, {}, true],
  ['a draft: kept', {}, { draft: 'Hello' }, false],
  ['unloaded messages: kept', { lastMessagesId: ['1'] }, {}, false],
  ['messages: kept', {}, { hasMessages: true }, false],
  ['only a last message: kept', { lastMessage: writeMessage(1) }, {}, false],
  ['a linked document: kept', { reference: { refId: '1' } }, {}, false],
  ['a fixed position: kept', { mePriority: 2 }, {}, false],
  ['a name: kept', { title: 'Spring' }, {}, false],
])(
  'closing a room removes its conversation from the list only if the conversation is empty: %s',
  (_what, stored, state, isGone) => {
    const left = {
      conversation: { ...pair, sortDate: 0, ...stored } as ChatConversation,
      draft: ' ',
      hasMessages: false,
      ...state,
    };
    expect(isEmptyConversation(left)).toBe(isGone);
  },
);

test('pressing Send sends a new message or saves an edit, and unarchives an archived conversation', () => {
  const written = { conversationId: '1', text: 'Hello', isArchived: false };
  const types = (...[submission]: Parameters<typeof submit>) => submit(submission).map(({ type }) => type);
  const { postSendMessage, setArchiveStatus, updateMessageText } = conversation.actions;
  expect(types(written)).toEqual([postSendMessage.type]);
  expect(types({ ...written, isArchived: true })).toEqual([setArchiveStatus.type, postSendMessage.type]);
  const medias = [{ url: 'a' }, { url: 'b' }];
  expect(submit({ ...written, text: '', medias })).toMatchObject([{ payload: { content: { medias } } }]);
  expect(submit({ ...written, medias, editedId: '7' })).toEqual([updateMessageText('1', '7', 'Hello')]);
  expect([
    ...submit({ ...written, conversationId: '' }),
    ...submit({ ...written, text: '', medias, editedId: '7' }),
  ]).toEqual([]);
});
