import { legacy_createStore, type UnknownAction } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import { writeMessage } from '../testing/writeMessage';
import * as conversations from './conversations';
import type { ChatMessage } from './types';
import { toConversation, type WireConversation } from './wire';

const { actions, selectors } = conversations;

const message = (id: number, fields: Partial<ChatMessage> = {}) =>
  writeMessage(id, { sortDate: id * 1000, read: false, ...fields });
const pending = (id: string, at: number) =>
  message(0, { messageId: id, backEndId: id, sortDate: at * 1000, received: false, isSending: true, read: true });
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => message(from + index));

function start(...first: UnknownAction[]) {
  const store = legacy_createStore(rootReducer);
  const send = (...sent: UnknownAction[]) => sent.forEach((action) => store.dispatch(action));
  send(
    actions.addConversation({ conversationId: '1', type: 'MONO', lastMessagesId: [], lastMessageRead: '0' }),
    ...first,
  );
  return {
    send,
    ids: () => selectors.conversationMessagesIds(store.getState(), '1').join(' '),
    state: store.getState,
    conversation: () => selectors.conversationById(store.getState(), '1')!,
  };
}

test('shows a sent message only once, whichever server response confirms the message first', () => {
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

test('a message that was deleted while it was being sent is gone once the server has deleted it', () => {
  const app = start(actions.addIncomingMessage(pending('mine', 3)), actions.deletionBegun(pending('mine', 3)));
  app.send(actions.addIncomingMessage(message(7, { backEndId: 'mine' })), actions.messageDeleted('mine', 'mine'));
  app.send(actions.addIncomingMessage(message(7, { backEndId: 'mine' })));
  expect([selectors.messagesToDelete(app.state()), app.ids()]).toEqual([[], '']);
});

test('another user cannot overwrite or delete a cached message by sending a message with the same id', () => {
  const by = (userId: string, fields: Partial<ChatMessage> = {}) => ({ user: { userId }, ...fields });
  const edited = message(
    2,
    by('1', { data: { text: 'new words' }, received: false, isUpdated: true, isTextUnsent: true, isSending: true }),
  );
  for (const conversationId of ['1', '2']) {
    for (const backEndId of ['1', '2', 'm2', 'mine']) {
      const app = start(
        actions.addMessages('1', [message(1, by('1')), message(2, by('1'))], { from: 'newest' }),
        actions.addIncomingMessage(edited),
      );
      app.send(actions.addIncomingMessage({ ...pending('mine', 3), ...by('1') }));
      const before = [app.ids(), selectors.sendingMessages(app.state())];
      const forged = message(9, by('666', { backEndId, conversationId }));
      app.send(
        actions.addIncomingMessage(forged),
        actions.addMessages(undefined, [forged]),
        actions.updateMessageId(conversationId, '9', backEndId),
      );
      expect(selectors.messageById(app.state(), '9')).toEqual(forged);
      app.send(actions.messageDeleted('9', backEndId));
      expect([app.ids(), selectors.sendingMessages(app.state())]).toEqual(before);
    }
  }
});

test('archiving or unpinning a conversation does not make the next page of the list skip another conversation', () => {
  const conversation = (id: number, mePriority = 0) => ({
    conversationId: String(id),
    type: 'GROUP' as const,
    mePriority,
    lastMessage: message(id),
  });
  const app = start(
    actions.deleteConversationSuccess('1'),
    actions.addConversations([conversation(9), conversation(8), conversation(7), conversation(2, 1)]),
  );
  const paging = () => [selectors.nextSkip(app.state()), selectors.isListComplete(app.state())];
  const steps = [
    [actions.listPageLoaded(0, { sortDate: 7000, isComplete: false }), [3, false]],
    [actions.archiveConversationSuccess('8'), [2, false]],
    [actions.removePriorityStatus('2'), [2, false]],
    // This page was requested before conversation 8 was archived. Offset 3 is now too high, so the page is ignored.
    [actions.listPageLoaded(3, { sortDate: 0, isComplete: true }), [2, false]],
    [actions.listPageLoaded(2, { sortDate: 0, isComplete: true }), [3, true]],
    [actions.cropConversations(1), [1, false]],
  ] as const;
  for (const [step, expected] of steps) {
    app.send(step);
    expect(paging()).toEqual(expected);
  }
});

test('reloading the attachments removes those that were deleted on the server', () => {
  const picture = (id: number) => message(id, { type: 'ATTACHMENT', data: { attachement: { url: 'x' } } });
  const app = start(
    actions.mediaLoaded('1', [4, 3, 2, 1].map(picture)),
    actions.eventsMissed(),
    actions.mediaLoaded('1', [4, 2].map(picture)),
  );
  expect(conversations.createAttachementIdsSelector()(app.state(), '1')).toEqual(['4', '2', '1']);
});

test("keeps sent messages in order, even if the server's clock is ahead of the device's clock", () => {
  const app = start(...['a', 'b', 'c'].map((id, index) => actions.addIncomingMessage(pending(id, 8 + index))));
  app.send(actions.addIncomingMessage(message(7, { backEndId: 'a', sortDate: 20_000 })));
  expect(app.ids()).toBe('c b 7');
  app.send(actions.addIncomingMessage(message(8, { backEndId: 'b', sortDate: 20_500 })));
  expect(app.ids()).toBe('c 8 7');
  // Message 9 is the server's copy of "c". The app learns this only from the last of these actions.
  app.send(
    actions.addIncomingMessage(pending('d', 21)),
    actions.addIncomingMessage(message(9, { sortDate: 30_000 })),
    actions.updateMessageId('1', '9', 'c'),
  );
  expect(app.ids()).toBe('d 9 8 7');
  const reference = { refId: '5' };
  app.send(
    actions.addIncomingMessage({ ...pending('poll', 31), reference }),
    actions.addIncomingMessage(pending('e', 32)),
  );
  app.send(actions.addIncomingMessage(message(10, { sortDate: 40_000, reference })));
  expect(app.ids()).toBe('e 10 d 9 8 7');
});

test('after a reconnect, drops the old cached messages if there is a gap between them and the new messages', () => {
  const behind = () =>
    start(
      actions.addMessages('1', range(1, 10), { from: 'newest', isEnd: true }),
      actions.eventsMissed(),
      actions.addIncomingMessage(message(31)),
    );

  const met = behind();
  met.send(actions.addMessages('1', range(9, 30), { from: 'newest' }));
  expect(met.ids().split(' ')).toHaveLength(31);
  expect(selectors.hasOlderMessages(met.state(), '1')).toBe(false);

  const apart = behind();
  apart.send(actions.addMessages('1', range(25, 30), { from: 'newest' }));
  expect(apart.ids()).toBe('31 30 29 28 27 26 25');
  expect(selectors.hasOlderMessages(apart.state(), '1')).toBe(true);
  apart.send(actions.addMessages('1', range(1, 24), { from: 'older', anchorId: '25', isEnd: true }));
  expect(apart.ids().split(' ')).toHaveLength(31);
});

test('after a reconnect, a new message stays hidden while an earlier message is missing', () => {
  const behind = () =>
    start(
      actions.addMessages('1', range(1, 5), { from: 'newest' }),
      actions.eventsMissed(),
      actions.addIncomingMessage(message(7)),
    );
  for (const [newestIds, ids] of [
    [['7', '5', '4'], '7 5 4 3 2 1'],
    [['7', '6', '5'], '5 4 3 2 1'],
  ] as const) {
    const app = behind();
    app.send(actions.newestIdsLoaded([{ conversationId: '1', lastMessagesId: newestIds }], true));
    expect(app.ids()).toBe(ids);
  }
  const app = behind();
  app.send(
    actions.addMessages(undefined, [message(6)]),
    actions.newestIdsLoaded([{ conversationId: '1', lastMessagesId: ['7', '6', '5'] }], true),
  );
  expect(app.ids()).toBe('7 6 5 4 3 2 1');
});

test('after a jump to an old message, shows the messages around it and can page forward to the newest ones', () => {
  const app = start(actions.addMessages('1', range(90, 99), { from: 'newest' }));
  app.send(actions.addMessages('1', range(40, 44), { from: 'around' }));
  app.send(actions.addIncomingMessage(message(100)));
  expect(app.ids()).toBe('44 43 42 41 40');
  expect(selectors.hasNewerMessages(app.state(), '1')).toBe(true);

  app.send(actions.addMessages('1', range(45, 92), { from: 'newer', anchorId: '44', isEnd: false }));
  expect(app.ids().split(' ')).toHaveLength(61);
  expect(selectors.hasNewerMessages(app.state(), '1')).toBe(false);
  expect(selectors.hasOlderMessages(app.state(), '1')).toBe(true);
});

test('ignores a page of older messages if there is a gap between the page and the cached messages', () => {
  const app = start(actions.addMessages('1', range(1, 40), { from: 'newest' }), actions.cropMessages('1', 5));
  app.send(actions.addMessages('1', range(1, 9), { from: 'older', anchorId: '10', isEnd: true }));
  expect(app.ids()).toBe('40 39 38 37 36');
});

test('keeps an edited message pending until the server confirms the new text', () => {
  const app = start(
    actions.addIncomingMessage({ ...pending('mine', 8), data: { text: 'new words' }, isTextUnsent: true }),
  );
  app.send(actions.updateMessageId('1', '7', 'mine'), actions.setResend('mine', false));
  expect(selectors.sendingMessages(app.state())).toMatchObject([{ messageId: '7', data: { text: 'new words' } }]);
  app.send(actions.textArrived('mine', 'new words'), actions.setResend('mine', false));
  expect(selectors.hasUnsentMessages(app.state())).toBe(false);
});

test('reloading a room removes messages that were deleted on the server, but keeps unsent messages and edits', () => {
  const app = start(
    actions.addMessages('1', range(1, 5), { from: 'newest' }),
    actions.addIncomingMessage(pending('mine', 3.5)),
  );
  app.send(
    actions.addIncomingMessage(
      message(4, { data: { text: 'new words' }, received: false, isUpdated: true, isTextUnsent: true, resend: true }),
    ),
  );
  app.send(actions.addMessages('1', [message(1), message(4), message(5)], { from: 'newest' }));
  expect(app.ids()).toBe('5 4 mine 1');
  expect(selectors.messageById(app.state(), '4')?.data.text).toBe('new words');
});

test('reloading a room removes deleted messages, but not messages that arrive during the reload', () => {
  const app = start(actions.addMessages('1', range(1, 5), { from: 'newest' }), actions.eventsMissed());
  app.send(
    actions.addIncomingMessage(pending('m6', 6)),
    actions.addIncomingMessage(message(6)),
    actions.addIncomingMessage(message(7)),
  );
  app.send(actions.addMessages('1', range(1, 3), { from: 'newest', newestHeld: message(5) }));
  expect(app.ids()).toBe('7 6 3 2 1');

  app.send(actions.addMessages('1', [...range(1, 3), message(6)], { from: 'newest', newestHeld: message(7) }));
  expect(app.ids()).toBe('6 3 2 1');
  expect(app.conversation()).toMatchObject({ count: 1, lastMessage: { messageId: '6' } });
});

test('reloading a room keeps a message that was sent again although its first attempt had arrived', () => {
  const app = start(
    actions.addMessages('1', [...range(1, 3), message(5)], { from: 'newest' }),
    actions.addIncomingMessage(pending('m4', 9)),
    actions.updateMessageId('1', '4', 'm4'),
  );
  const newestHeld = selectors.newestReceived(app.state(), '1');
  app.send(actions.addMessages('1', range(1, 5), { from: 'newest', newestHeld }));
  expect(app.ids()).toBe('5 4 3 2 1');
});

test('a new message that arrives without its server id stays unread and in the conversation list when the room loads', () => {
  const theirs = message(0, { messageId: 'theirs', backEndId: 'theirs', sortDate: 6000 });
  const app = start(actions.addMessages('1', range(1, 5), { from: 'newest' }), actions.addIncomingMessage(theirs));
  const copy = message(6, { backEndId: 'theirs' });
  app.send(actions.addMessages('1', [...range(1, 5), copy], { from: 'newest', newestHeld: theirs }));
  expect(app.conversation()).toMatchObject({ count: 1, lastMessagesId: ['6'], lastMessage: { messageId: '6' } });
});

test('counts each unread message once, and shows only the newest message in the conversation list', () => {
  const app = start(
    actions.addIncomingMessage(message(5)),
    actions.addIncomingMessage(message(6)),
    actions.addIncomingMessage(message(6)),
  );
  app.send(actions.addIncomingMessage(message(5, { isUpdated: true, data: { text: 'edited' } })));
  expect(app.conversation()).toMatchObject({ count: 2, sortDate: 6000, lastMessage: { messageId: '6' } });

  app.send(actions.deleteMessage(undefined, '6'));
  expect(app.conversation()).toMatchObject({ count: 1, lastMessage: { data: { text: 'edited' } } });
  app.send(actions.deleteMessage(undefined, '5'));
  expect(app.conversation()).toMatchObject({ count: 0, lastMessage: null });
});

test.each([
  ['7', 2, '7'],
  // Message 8 was deleted after the user had read it.
  ['8', 2, '7'],
  ['3', 3, '0'],
  ['0', 3, '0'],
])('with message %s as the last read one, counts %d unread messages', (lastMessageRead, count, lastRead) => {
  const wire = { conversationId: '1', type: 'MONO', lastMessagesId: ['10', '9', '7'], lastMessageRead };
  const app = start(actions.addConversation(toConversation(wire as unknown as WireConversation)));
  expect(app.conversation()).toMatchObject({ count, lastMessageRead: lastRead });
});

test('the conversation list shows no preview after a deletion if the previous message is not cached', () => {
  const app = start(actions.addMessages('1', range(1, 3), { from: 'newest' }));
  app.send(
    actions.addConversation({
      conversationId: '1',
      type: 'MONO',
      lastMessagesId: ['9', '8', '3'],
      lastMessage: message(9),
    }),
  );
  app.send(actions.deleteMessage(undefined, '9'));
  expect(app.conversation()).toMatchObject({ lastMessage: null, lastMessagesId: ['8', '3'] });

  // The device's clock is ahead: its pending message counts as the newest until the server sends the real date.
  app.send(actions.addIncomingMessage(pending('mine', 99)), actions.addIncomingMessage(message(11)));
  expect(app.conversation().lastMessage?.messageId).toBe('mine');
  app.send(actions.addIncomingMessage(message(10, { backEndId: 'mine' })));
  expect(app.conversation().lastMessage?.messageId).toBe('11');
});

test('a conversation is in only one list: normal, pinned, fixed at the top by the company, or archived', () => {
  const app = start();
  const lists = () => {
    const { conversationsIds, pinnedConversationsIds, fixedConversationsIds, archivedConversationsIds } =
      app.state().conversations;
    return [conversationsIds, pinnedConversationsIds, fixedConversationsIds, archivedConversationsIds]
      .map((ids) => ids.join())
      .join('|');
  };
  const steps = [
    [actions.addPriorityStatus('1'), '|1||'],
    [actions.archiveConversationSuccess('1'), '|||1'],
    [actions.unarchiveConversationSuccess('1'), '|1||'],
    [actions.addConversation({ conversationId: '1', type: 'MONO', mePriority: '2' }), '||1|'],
    [actions.addConversation({ conversationId: '1', type: 'MONO', mePriority: 0 }), '1|||'],
    [actions.deleteConversationSuccess('1'), '|||'],
  ] as const;
  for (const [step, expected] of steps) {
    app.send(step);
    expect(lists()).toBe(expected);
  }
});

test('keeps the same state objects when a reloaded list is unchanged', () => {
  const list = () =>
    actions.addConversations(
      [3, 2].map((id) => ({ conversationId: String(id), type: 'GROUP', lastMessage: message(id) })),
    );
  const app = start(list());
  const before = app.state().conversations;
  app.send(list());
  expect(app.state().conversations.conversationsByIds).toBe(before.conversationsByIds);
  expect(app.state().conversations.conversationsIds).toBe(before.conversationsIds);
});

test('a conversation that was opened by a link is not listed if the list is filtered, or not loaded that far back', () => {
  const conversation = (id: number) => ({
    conversationId: String(id),
    type: 'GROUP' as const,
    lastMessage: message(id),
  });
  const app = start(actions.deleteConversationSuccess('1'), actions.addConversations([9, 8, 7].map(conversation)));
  const lists = () => app.state().conversations.conversationsIds.join();

  // Conversation 3 is not listed yet: conversations 4 to 6 are newer, and are not loaded.
  app.send(actions.addConversation(conversation(3)));
  expect(lists()).toBe('9,8,7');
  app.send(actions.addIncomingMessage(message(12, { conversationId: '3' })));
  expect(lists()).toBe('3,9,8,7');

  app.send(
    actions.setHeaderFilter({ typeId: '2' }),
    actions.clearConversations(),
    actions.addConversations([conversation(8)]),
  );
  app.send(actions.addConversation(conversation(9)), actions.addIncomingMessage(message(13, { conversationId: '7' })));
  expect(lists()).toBe('8');
});

test('leaving a conversation also removes its messages that only a search has loaded', () => {
  const app = start(actions.addMessages(undefined, [message(1)]));
  expect(selectors.messageById(app.state(), '1')).toBeDefined();
  app.send(actions.deleteConversationSuccess('1'));
  expect(selectors.messageById(app.state(), '1')).toBeUndefined();
});

test('removing old conversations from the cache keeps their unsent messages', () => {
  const ids = (app: ReturnType<typeof start>, id: string) => selectors.conversationMessagesIds(app.state(), id).join();
  const app = start(
    actions.addConversations(['2', '3'].map((conversationId) => ({ conversationId, type: 'MONO' as const }))),
  );
  for (const conversationId of ['1', '2', '3']) {
    app.send(actions.addIncomingMessage(message(Number(conversationId), { conversationId })));
    app.send(actions.addIncomingMessage({ ...pending(`mine${conversationId}`, 4), conversationId, sortDate: 4 }));
  }
  app.send(actions.setConversationId('1'), actions.cropConversations(1));
  expect(Object.keys(app.state().conversations.conversationsByIds)).toEqual(['1', '3']);
  expect(['1', '2', '3'].map((id) => ids(app, id))).toEqual(['1,mine1', 'mine2', '3,mine3']);

  // New messages pile up in a conversation that is never opened, until `cropConversations` evicts them.
  app.send(...range(10, 400).map((each) => actions.addIncomingMessage({ ...each, conversationId: '3' })));
  app.send(actions.cropConversations(75));
  expect(ids(app, '3').split(',')).toHaveLength(21);
});

test('lists each image of a message with several images as a separate attachment', () => {
  const gallery = message(9, {
    data: { attachements: [{ payload: { name: 'a' } }, { payload: { name: 'b' } }], type: 'image' },
  });
  const app = start(
    actions.addIncomingMessage(pending('m9', 9)),
    actions.addIncomingMessage(gallery),
    actions.addIncomingMessage(message(10, { data: { attachement: { url: 'x' } } })),
  );
  expect(conversations.createAttachementIdsSelector()(app.state(), '1')).toEqual(['10', '9_index1', '9_index0']);
  expect(selectors.messageById(app.state(), '9_index1')?.attachement).toMatchObject({
    type: 'image',
    payload: { name: 'b' },
  });
});
