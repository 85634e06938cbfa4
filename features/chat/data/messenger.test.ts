/** Integration tests for receiving messages, also after a disconnection and on several devices. */
import { shareBackend } from '@/backend/testing';
import type { RootState } from '@/src/app/store/slices';
import { find, newest, open, say, SHARED, shown, shareColleagues, texts, written } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as preview from '@/features/content/data/preview';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';
import * as chatSubscription from './chatSubscription';
import * as conversation from './conversation';
import * as conversations from './conversations';

const { selectors } = conversations;

/**
 * The backend and both apps live on from test to test, so messages, unread counts and open rooms
 * carry over. That is why many tests first open or leave the room and compare with a count taken
 * beforehand.
 */
const backend = shareBackend();
/**
 * Declared with `let` because `restart()` returns a new app, which replaces `alice` for the tests
 * that follow.
 */
let { alice, theo } = shareColleagues(backend);

test('shows a message optimistically, delivers it, and shows the read receipt to the sender', async () => {
  open(alice);
  // A first page holds 26 messages. Waiting for all of them ensures that the next message is added
  // to a loaded room.
  await alice.until(() => texts(alice, 26).length === 26);
  say(alice, 'Hello @Theo Trainer');
  // There is no `await` before this check: the message has to be in the store as soon as it is
  // sent, before the server answers.
  expect(newest(alice)).toMatchObject({ isSending: true, data: { text: 'Hello @Theo Trainer' } });

  // Theo gets the message over the WebSocket or, if he was still connecting, with the conversation list.
  await theo.until(
    () => theo.read(selectors.conversationById, SHARED)!.lastMessage?.data.text === 'Hello @Theo Trainer',
  );
  await alice.until(() => newest(alice)?.received);
  // Theo has not opened the room yet, so the message counts as unread for him.
  expect(theo.read(selectors.conversationById, SHARED)!.count).toBe(1);

  open(theo);
  await theo.until(() => theo.read(selectors.conversationById, SHARED)!.count === 0);
  // The typed name must arrive as a mention that carries a user id. Theo is user '2' and Alice is
  // user '1' throughout these tests.
  expect(newest(theo)!.data.richText).toMatchObject([{ value: 'Hello ' }, { type: 'mention', data: { userId: '2' } }]);
  // The last argument is the id of the user who is looking, here Alice, so the one reader expected
  // is Theo.
  const readers = conversation.createMessageReadSelector();
  await alice.until(() => alice.read(readers, newest(alice)!.messageId, '1').length === 1);
});

test('keeps a message unread while the user is scrolled up or the app is in the background', async () => {
  const count = () => alice.read(selectors.conversationById, SHARED)!.count;
  open(alice);
  // Also waits for loading to end, so that a page still on its way cannot disturb the unread count
  // that is checked next.
  await alice.until(() => count() === 0 && !alice.read(conversation.selectors.loadingMessages));
  // Marks the user as scrolled up. The room stays open and receives the message, yet the message
  // must remain unread.
  alice.dispatch(conversation.actions.setReadingBack(SHARED, true));
  say(theo, 'down here');
  await alice.until(() => find(alice, 'down here') && count() === 1);
  alice.dispatch(conversation.actions.setReadingBack(SHARED, false));
  // Asks for the read explicitly once the user is back at the bottom. The count must drop in the
  // same step, hence the check without waiting.
  alice.dispatch(conversations.actions.requestReadMessage(SHARED, true));
  expect(count()).toBe(0);

  // Messages also stay unread while the app is in the background.
  alice.device.moveTo('background');
  say(theo, 'are you there?');
  await alice.until(() => find(alice, 'are you there?') && count() === 1);
  // The room is still open, so returning to the foreground must be enough to mark the message as
  // read.
  alice.device.moveTo('active');
  await alice.until(() => count() === 0);
});

test('clears the typing indicator when the message arrives', async () => {
  const whoTypes = conversations.createIsTypingSelector();
  theo.dispatch(conversation.actions.setUserTyping(SHARED, true));
  await alice.until(() => alice.read(whoTypes, SHARED).length === 1);
  // The test sends no signal that typing has stopped, so the arrival of the message has to clear
  // the indicator.
  say(theo, 'typed');
  await alice.until(() => find(alice, 'typed'));
  expect(alice.read(whoTypes, SHARED)).toEqual([]);
});

test('a rejected typing signal shows no error banner', async () => {
  await backend.clear();
  await backend.failNext('setUserTyping', { message: 'No' });
  // Counts the banner actions sent so far instead of looking at the current banner, because
  // earlier tests may have raised one.
  const before = alice.sent(app.actions.setBannerConfig).length;
  for (const value of [true, false]) alice.dispatch(conversation.actions.setUserTyping(SHARED, value));
  await backend.untilReceived('setUserTyping');
  expect(alice.sent(app.actions.setBannerConfig)).toHaveLength(before);
});

test('when the network returns, sends the read receipts of messages that were read offline', async () => {
  // The id '-1' means that no room is open. Without this step Alice would read the message on
  // arrival and there would be no unread count to clear.
  alice.dispatch(conversation.actions.setConversationId('-1'));
  say(theo, 'for the train');
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 1);
  await theo.until(() => newest(theo)?.received);
  // The connection is dropped before the room is opened, so the count falls to zero locally while
  // the receipt has to wait.
  alice.device.connect(false);
  open(alice);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 0);
  // Leaves the room before reconnecting. The receipt that reaches Theo must then come from what
  // was kept while offline, not from the open room reading the message again.
  alice.dispatch(conversation.actions.setConversationId('-1'));
  alice.device.connect(true);
  const readers = conversation.createMessageReadSelector();
  await theo.until(() => theo.read(readers, newest(theo)!.messageId, '2').length === 1);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 0);
});

test('does not mark a new message as read before the room shows the message', async () => {
  const count = () => alice.read(selectors.conversationById, SHARED)!.count;
  open(alice);
  say(alice, 'my own');
  await alice.until(() => find(alice, 'my own')?.received);
  alice.dispatch(conversation.actions.setConversationId('-1'));
  // The room hides new messages until it has loaded those that it may have missed. Delay these responses.
  for (const name of ['fetchConversation', 'FetchConversation']) await backend.lagNext(name, 60_000, { times: 100 });
  // Tells the app that events may have been missed. From here the room has a possible gap until a
  // load closes it, and the loads are held back above.
  alice.dispatch(conversations.actions.eventsMissed());
  say(theo, 'behind the others');
  await alice.until(() => count() === 1);
  alice.device.connect(false);
  // With the server out of reach, opening the room cannot close the gap. The new message stays
  // hidden, so its unread count has to stay at 1.
  await backend.makeUnreachable();
  open(alice);
  expect(count()).toBe(1);

  // Lifts the delays and makes the server reachable again, so the room can load. The message must
  // then become visible and read.
  await backend.clear();
  alice.device.connect(true);
  await alice.until(() => texts(alice, 1)[0] === 'behind the others' && count() === 0);
});

test('a page that was requested before a reconnect does not show new messages without the missed ones before them', async () => {
  const isShown = (text: string) => find(alice, text) !== undefined;
  open(alice);
  await alice.until(() => shown(alice, 1).length === 1 && !alice.read(conversation.selectors.loadingMessages));
  alice.dispatch(conversation.actions.setConversationId('-1'));
  alice.dispatch(conversations.actions.eventsMissed());
  await backend.clear();
  // Delay all of these responses: the app may still be reloading the room after an earlier test's reconnect.
  await backend.lagNext('FetchConversation', 60_000, { times: 100 });
  // Opening the room sends the request whose answer is held back. This is the page from before the
  // reconnect.
  open(alice);
  await backend.untilReceived('FetchConversation');
  alice.dispatch(conversation.actions.setConversationId('-1'));
  // Stops Alice's events, so that 'missed' does not reach her live. Theo's queue must be empty
  // before she subscribes again, or the message could still arrive as an event.
  alice.service.unsubscribeAll();
  say(theo, 'missed');
  await theo.until(() => !theo.read(selectors.hasUnsentMessages));
  alice.dispatch(chatSubscription.actions.initChatSubscription());
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.lastMessage?.data.text === 'missed');
  // Sent after the new subscription, so this one does arrive live, while the message before it is
  // known to Alice only as the conversation's last message.
  say(theo, 'live');
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.lastMessage?.data.text === 'live');

  // Counts the page loads so far. After the delays are lifted, a higher count shows that a
  // held-back page has reached the store.
  const loads = alice.sent(conversations.actions.addMessages).length;
  await backend.clear();
  await alice.until(() => alice.sent(conversations.actions.addMessages).length > loads);
  // Both messages may be visible or both hidden, depending on which load has finished. What must
  // not happen is 'live' appearing without 'missed', which would hide the gap from the user.
  expect(isShown('live')).toBe(isShown('missed'));
  open(alice);
  // `texts` lists the newest message first, hence 'live' before 'missed'.
  await alice.until(() => texts(alice, 2).join() === 'live,missed');
});

test('loads the messages, edits and deletions that were missed while the WebSocket was down', async () => {
  for (const app of [alice, theo]) {
    open(app);
    await app.until(() => shown(app, 1).length === 1);
  }
  await backend.cutSockets();
  // Forty messages are more than the 26 of a first page, so loading that page alone would leave a
  // gap.
  for (let number = 1; number <= 40; number += 1) say(theo, `missed ${number}`);
  await theo.until((state) => Object.keys(state.conversations.unsentMessages).length === 0);
  await alice.until(() => texts(alice, 1)[0] === 'missed 40');
  // Messages that are sent while the WebSocket reconnects may not arrive. The app loads them a few seconds later.
  const expected = String(await written(alice, 60));
  // Compares the ids as joined strings against the server's own list. Sixty ids cover the 40
  // missed messages and 20 before them, so a gap, a duplicate or a wrong order makes the strings
  // differ.
  for (const app of [alice, theo]) await app.until(() => String(shown(app, 60)) === expected);

  // Next, an old message is edited while the WebSocket is down. A reply must then quote the edited text.
  const { messageId, backEndId } = find(theo, 'missed 2')!;
  say(alice, 'What did I miss?', { parentId: messageId, parentBackEndId: backEndId });
  await alice.until(() => newest(alice)?.received);
  // Looks the quoted message up through the reply's parent reference on each call, so that a later
  // edit of the original shows in the quote.
  const quoted = () => alice.read(selectors.quotedMessage, find(alice, 'What did I miss?')!.messageParent!)?.data.text;
  expect(quoted()).toBe('missed 2');
  await backend.cutSockets();
  theo.dispatch(conversation.actions.updateMessageText(SHARED, messageId, 'nothing'));
  theo.dispatch(conversation.actions.deleteMessage(SHARED, find(theo, 'missed 3')!.messageId));
  await alice.until(() => find(alice, 'nothing') && !find(alice, 'missed 3'));
  expect(quoted()).toBe('nothing');
});

test('search does not find the old text of messages that were edited or deleted while the app was offline', async () => {
  for (const app of [alice, theo]) open(app);
  for (const text of ['to edit', 'to delete', 'to keep']) say(theo, text);
  for (const app of [alice, theo]) await app.until(() => find(app, 'to keep')?.received);
  // `certainUpTo` is undefined once the room has no stretch left that might be out of date.
  // Several tests wait for this before they create a new gap.
  const isUpToDate = ({ conversations: { rooms } }: RootState) => rooms[SHARED]!.certainUpTo === undefined;
  await alice.until(isUpToDate);
  alice.dispatch(conversation.actions.setConversationId('-1'));
  // Alice has left the room and gets no events, so the edit and the deletion that follow pass her
  // by and her stored copies keep the old text.
  alice.service.unsubscribeAll();
  theo.dispatch(conversation.actions.updateMessageText(SHARED, find(theo, 'to edit')!.messageId, 'edited'));
  theo.dispatch(conversation.actions.deleteMessage(SHARED, find(theo, 'to delete')!.messageId));
  await theo.until(() => !theo.read(selectors.hasUnsentMessages));
  alice = await alice.restart();
  await alice.until(isUpToDate);
  // Thirty later messages push the edited and deleted ones beyond a page of 26, so loading the
  // newest page does not correct them.
  for (let number = 1; number <= 30; number += 1) say(theo, `later ${number}`);
  await alice.until(() => find(alice, 'later 30'));
  // Confirms the starting point: the deleted message is still in Alice's store. Otherwise the
  // search checks below would prove nothing.
  expect(find(alice, 'to delete')).toBeDefined();

  const selectHits = conversations.createSearchMessagesIdsSelector();
  const hits = (search: string) =>
    alice.read(selectHits, search)!.map((id) => alice.read(selectors.messageById, id)!.data.text);
  for (const search of ['to edit', 'to delete', 'to keep']) {
    // Before the server has answered, the search works on stored messages and still finds the
    // outdated text.
    expect(hits(search)).toContain(search);
    alice.dispatch(conversations.actions.requestSearchMessages(search, 0));
    await alice.until(() => alice.read(selectors.isLoadingSearch) !== true);
    // Once the server has answered, just 'to keep' may remain a hit. The search text is part of
    // both arrays so that a failure names the case, for example ['to edit', false].
    expect([search, hits(search).includes(search)]).toEqual([search, search === 'to keep']);
  }
  open(alice);
  // Opening the room loads the current state, after which the new text can be found as well.
  await alice.until(() => find(alice, 'edited') && !find(alice, 'to delete'));
  expect(hits('edited')).toContain('edited');
});

test('a message that arrives without a server id is shown once, counted as unread and can be marked as read', async () => {
  const count = () => alice.read(selectors.conversationById, SHARED)!.count;
  // Finds shown messages without a server id. Server ids are numeric strings, whereas any other id
  // gives NaN in `Number(id)` and is kept by the filter.
  const unnumbered = () => shown(alice).filter((id) => !Number(id));
  for (const app of [alice, theo]) open(app);
  await alice.until(() => count() === 0 && !alice.read(conversation.selectors.loadingMessages));
  await backend.omitMessageIds();
  say(alice, 'mine, unnumbered');
  say(theo, 'in the room');
  // Covers both directions in an open room: Alice's own message must count as received and Theo's
  // must be read at once, although neither brings a server id.
  await alice.until(() => find(alice, 'mine, unnumbered')?.received && find(alice, 'in the room') && count() === 0);
  alice.dispatch(conversation.actions.setConversationId('-1'));
  for (const text of ['unread 1', 'unread 2']) say(theo, text);
  await alice.until(() => find(alice, 'unread 2'));
  expect(count()).toBe(2);

  // The `backEndId` is the one identifier that the message is sure to have here, so the read
  // request checked below must contain it.
  const { backEndId } = find(alice, 'unread 2')!;
  open(alice);
  expect(count()).toBe(0);
  const readers = conversation.createMessageReadSelector();
  await theo.until(() => theo.read(readers, newest(theo)!.messageId, '2').length === 1);
  const marks = (await backend.received()).filter(({ name }) => name === 'ReadMessage');
  // The app may have learned the server id meanwhile. Then it sends both.
  const mark = expect.objectContaining({ conversationId: SHARED, backEndId });
  expect(marks).toContainEqual(expect.objectContaining({ content: mark }));
  // Waits until the app has learned all the server ids. Comparing with the server's list then also
  // reveals a message that is held twice, once under each id.
  await alice.until(() => unnumbered().length === 0);
  expect(shown(alice, 6)).toEqual(await written(alice, 6));

  alice.dispatch(conversation.actions.setConversationId('-1'));
  say(theo, 'unread 3');
  await alice.until(() => find(alice, 'unread 3'));
  // Expects 1 and not 3: the two messages read earlier without a server id must not become unread
  // again.
  expect(count()).toBe(1);
});

test("a message that links to a document appears only once, and opening the room refreshes the document's preview", async () => {
  const refId = await backend.publish();
  // Counts the load requests for this document alone, since other messages may link to documents
  // too.
  const loads = () => alice.sent(preview.actions.requestLoadDocument).filter(({ docId }) => docId === refId).length;
  alice.dispatch(conversation.actions.setConversationId('-1'));
  open(theo);
  theo.dispatch(conversation.actions.sendReference(SHARED, { refId, notion: 'Doc' }));
  await alice.until(() => alice.read(preview.selectors.documentById, refId));
  await theo.until(() => newest(theo)?.received && !theo.read(selectors.hasUnsentMessages));
  // The last three ids must equal the server's. A local copy left beside the delivered message
  // would take one of the three places.
  expect(shown(theo, 3)).toEqual(await written(theo, 3));
  // Taken after the preview has loaded for the first time, so the final wait can succeed only
  // through another load.
  const before = loads();
  open(alice);
  await alice.until(() => loads() > before);
});

test('keeps a conversation without messages, and its draft, when the conversation is reloaded', async () => {
  alice.dispatch(conversation.actions.requestCreateMonoConversation('1777'));
  // Finds the conversation by its other member, because its id is unknown until the server has
  // created it.
  const created = () =>
    Object.values(alice.read(selectors.conversationsByIds)).find(({ users }) =>
      users?.some(({ userId }) => userId === '1777'),
    );
  await alice.until(() => created() && !alice.read(conversation.selectors.loadingMessages));
  const { conversationId } = created()!;
  alice.dispatch(conversations.actions.updateInputDraft('Hello', conversationId));
  // Reloads from the start. The answer contains no messages, which must not be taken as a reason
  // to drop the conversation or its draft.
  alice.dispatch(conversation.actions.requestFetchConversation(0, conversationId, undefined, {}, true));
  await alice.until(() => !alice.read(conversation.selectors.loadingMessages));
  expect(created()).toBeDefined();
  expect(alice.read(selectors.draft, conversationId)?.draftInput).toBe('Hello');
});

test('closes the room and shows a banner when a link points to an unknown conversation', async () => {
  alice.dispatch(conversation.actions.setConversationId('99999999'));
  alice.dispatch(conversation.actions.requestFetchConversation(0, '99999999', undefined, {}, true));
  await alice.until(() => alice.read(app.selectors.bannerConfig));
  expect(alice.read(app.selectors.bannerConfig)?.text).toBe('conversation_gone');
});

test('shows persisted messages after a restart, then loads the new ones', async () => {
  open(alice);
  await alice.until(
    ({ conversations: { rooms } }) => shown(alice, 26).length === 26 && rooms[SHARED]!.certainUpTo === undefined,
  );
  // Remembers the 20 newest ids. Right after the restart the room must show the same ones, which
  // can only come from storage if nothing has been loaded yet.
  const before = shown(alice, 20);
  alice = await alice.restart({ isAwaited: false });
  await alice.until(() => shown(alice, 1).length > 0);
  expect(shown(alice, 20)).toEqual(before);
  // Thirty messages exceed a page of 26, so a gap opens between the persisted messages and the
  // newest page.
  for (let number = 1; number <= 30; number += 1) say(theo, `news ${number}`);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)?.lastMessage?.data.text === 'news 30');
  open(alice);
  await alice.until(() => shown(alice, 26).length === 26);
  // The room may hold anywhere from 26 to 40 of these messages, so the server's list is cut to the
  // same length. With 26 shown, the first 26 ids are compared, and a hidden gap would show as a
  // mismatch.
  expect(shown(alice, 40)).toEqual((await written(alice, 40)).slice(0, shown(alice, 40).length));
});

test('syncs read, pinned and archived state between two devices of the same user', async () => {
  // Signs in as the same user as Alice, so this is her second device.
  const tablet = await startApp({ backend, as: 'adviser@example.com' });
  const held = (app: RunningApp) => app.read((state: RootState) => state.conversations.conversationsByIds[SHARED]);
  await tablet.until(() => held(tablet));
  alice.dispatch(conversation.actions.setConversationId('-1'));
  say(theo, 'for both of you');
  // Both devices must show the message as unread first. Otherwise the later zero on the tablet
  // could be an old value.
  for (const app of [alice, tablet]) await app.until(() => held(app)!.count === 1);
  open(alice);
  await tablet.until(() => held(tablet)!.count === 0);

  // The first two requests to pin the conversation fail. The app must retry.
  await backend.failNext('changePriority', 'cut', { times: 2 });
  alice.dispatch(conversation.actions.setPriorityStatus(SHARED, 1));
  // The pin must show at once, even though the requests behind it are about to fail.
  expect(alice.read(selectors.pinnedConversationsIds)).toContain(SHARED);
  // Reload the pinned conversations. The server does not have the new pin yet, but the app must keep it.
  alice.dispatch(conversations.actions.fetchImportantConversations());
  // Muting is undone when the server rejects it.
  await backend.failNext('muteConversation', { message: 'not now' });
  // `meMute` may be undefined. Comparing with true gives a proper boolean, so that the strict
  // checks below work.
  const wasMuted = held(alice)!.meMute === true;
  alice.dispatch(conversation.actions.setMuteStatus(SHARED, !wasMuted));
  expect(held(alice)!.meMute).toBe(!wasMuted);
  // The change shows immediately and is taken back once the server has refused it.
  await alice.until(() => held(alice)!.meMute === wasMuted);
  await tablet.until(() => tablet.read(selectors.pinnedConversationsIds).includes(SHARED));
  alice.dispatch(conversation.actions.setArchiveStatus(SHARED, true));
  await tablet.until(() => tablet.read(selectors.archivedConversationsIds).includes(SHARED));
  // Leaving the archive must bring the conversation back as pinned, so archiving may not erase the
  // pin.
  alice.dispatch(conversation.actions.setArchiveStatus(SHARED, false));
  await tablet.until(() => tablet.read(selectors.pinnedConversationsIds).includes(SHARED));
});

test('when two devices of one user change a conversation at once, both show the same in the end', async () => {
  const tablet = await startApp({ backend, as: 'adviser@example.com' });
  const held = (app: RunningApp) => Object.values(app.read(selectors.conversationsByIds));
  // Finds the group by its original title. The id is stored right away because the test then
  // renames the group.
  const group = () => held(tablet).find(({ title }) => title === 'Window displays');
  await tablet.until(group);
  const id = group()!.conversationId;
  // Puts the three contested values into one string, such as 'Lips,false,0', so that a single
  // comparison covers title, mute and pin.
  const shownOn = (app: RunningApp) => {
    const { title, meMute, mePriority } = app.read(selectors.conversationById, id) ?? {};
    return [title, meMute, mePriority].join();
  };
  const change = (app: RunningApp, title: string, isOn: boolean) => {
    app.dispatch(conversation.actions.requestUpdateGroupConversation(id, { title }));
    app.dispatch(conversation.actions.setMuteStatus(id, isOn));
    app.dispatch(conversation.actions.setPriorityStatus(id, Number(isOn)));
  };
  // The server executes these changes at once, but its answers arrive after those to the tablet.
  const operations = ['UpdateConversation', 'muteConversation', 'changePriority'];
  for (const name of operations) await backend.lagNext(name, 60_000);
  change(alice, 'Brows', true);
  // Waits until the server has received all three of Alice's changes before the tablet sends its
  // own. This fixes the order, and the tablet's values have to win.
  for (const name of operations) await backend.untilReceived(name);
  change(tablet, 'Lips', false);
  // An empty outbox shows that the tablet's changes were acknowledged and are not just displayed
  // optimistically.
  await tablet.until((state) => shownOn(tablet) === 'Lips,false,0' && outbox.selectors.queues(state).length === 0);
  // Alice learns the new title while the answers to her own changes are still held back. Her mute
  // and pin values may differ until then, so only the start is compared.
  await alice.until(() => shownOn(alice).startsWith('Lips'));
  // Releases Alice's old answers. They belong to 'Brows', muted and pinned, and must not overwrite
  // the newer state.
  await backend.clear();
  await alice.until(() => shownOn(alice) === 'Lips,false,0');
});

test('a conversation that was archived on another device leaves the list at the next load, even without an event', async () => {
  const list = () => alice.read(selectors.conversationsIds);
  const [id] = list();
  alice.service.unsubscribeAll();
  // Archives through a direct request instead of an action, so Alice's store knows nothing of it.
  // With her subscription stopped, no event tells her either.
  await alice.ask(`mutation { conversation { archive(conversationId: "${id}") } }`);
  expect(list()).toContain(id);
  alice.dispatch(conversations.actions.fetchConversations(0));
  // The loaded list no longer contains the conversation, and the app has to conclude from this
  // absence that it must move it.
  await alice.until(() => !list().includes(id!));
  expect(alice.read(selectors.archivedConversationsIds)).toContain(id);
  // Restores the subscription, which the following tests need.
  alice.dispatch(chatSubscription.actions.initChatSubscription());
});

test('closing a new conversation before the server has created it leaves no empty entry in the list', async () => {
  const isListed = () =>
    Object.values(alice.read(selectors.conversationsByIds)).some(({ users }) =>
      users?.some(({ userId }) => userId === '1234'),
    );
  await backend.delayNext('CreateMonoConversation', 100);
  alice.dispatch(conversation.actions.requestCreateMonoConversation('1234'));
  // Leaves while the answer is still delayed, so the app has no conversation id yet and identifies
  // the conversation by its members.
  alice.dispatch(conversation.actions.leaveNewConversation(['1234']));
  await alice.ask('mutation { conversation { createMonoConversation(userId: "1234") { conversationId } } }');
  // There is no event to wait for when nothing should happen, so the test waits 200 ms, longer
  // than the 100 ms delay of the answer.
  await new Promise((done) => setTimeout(done, 200));
  expect(isListed()).toBe(false);

  // Having left once must not block the same conversation from being created again later.
  alice.dispatch(conversation.actions.requestCreateMonoConversation('1234'));
  await alice.until(isListed);
});

test('closes the room of a user who is removed from the group', async () => {
  alice.dispatch(conversation.actions.requestCreateGroupConversation(['2'], { title: 'Surprise for Theo' }));
  // Expects exactly one group creation in this app's action log, so a test that creates a group
  // with the same app has to come after this one.
  await alice.until(() => alice.sent(conversation.actions.requestCreateGroupConversationSuccess).length === 1);
  const id = alice.read(conversation.selectors.conversationId)!;
  alice.dispatch(conversation.actions.postSendMessage(id, { text: 'What shall we give him?' }));
  await theo.until(() => theo.read(selectors.conversationsIds).includes(id));
  // The response to Theo's request for messages arrives only after he has been removed.
  await backend.lagNext('FetchConversation', 60_000, { times: 10 });
  open(theo, id);
  // Makes sure that Theo's request is under way before he is removed, so that its answer comes too
  // late.
  await theo.until(() => theo.read(conversation.selectors.loadingMessages));
  alice.dispatch(conversation.actions.conversationRemoveUsers(id, ['2']));
  await theo.until(() => theo.sent(navigation.actions.navigate).some(({ routeName }) => routeName === 'chat'));
  // Lets the late answer through. It must end the loading state without bringing back the
  // conversation or its messages.
  await backend.clear();
  await theo.until(() => !theo.read(conversation.selectors.loadingMessages));
  expect(theo.read(selectors.conversationsIds)).not.toContain(id);
  expect(texts(theo, 1, id)).toEqual([]);
});

test('leaving a group right after reading it causes no error', async () => {
  const created = () => alice.sent(conversation.actions.requestCreateGroupConversationSuccess).length;
  const before = created();
  alice.dispatch(conversation.actions.requestCreateGroupConversation(['2', '1250'], { title: 'Lunch' }));
  await alice.until(() => created() > before);
  const id = alice.read(conversation.selectors.conversationId)!;
  alice.dispatch(conversation.actions.postSendMessage(id, { text: 'At noon?' }));
  await theo.until(() => theo.read(selectors.conversationsIds).includes(id));
  open(theo, id);
  const readers = conversation.createMessageReadSelector();
  // Waits until Alice sees that Theo has read the message. Only then is the delayed archiving
  // pending on his side, and he has to leave before it runs.
  await alice.until(() => alice.read(readers, shown(theo, 1, id)[0]!, '1').length === 1);
  const countErrors = () =>
    theo.sent(app.actions.setBannerConfig).filter(({ config }) => config?.text.startsWith('oops')).length;
  const earlierErrors = countErrors();
  theo.dispatch(conversation.actions.leaveConversation(id));
  // Three seconds after a message was read, the app archives the conversation's notifications.
  await new Promise((done) => setTimeout(done, 3500));
  expect(countErrors()).toBe(earlierErrors);
});

test('retries on a flaky network neither create a second group nor forward a message twice', async () => {
  const people = ['2', '1250'];
  const groups = () =>
    Object.values(alice.read(selectors.conversationsByIds)).filter(
      ({ users }) => people.every((id) => users?.some(({ userId }) => userId === id)) && users?.length === 3,
    );
  const before = groups().length;
  // The first two attempts fail, so the app has to repeat a request that creates something. The
  // repeats must still result in one group.
  await backend.failNext('CreateGroupConversation', 'lost', { times: 2 });
  alice.dispatch(conversation.actions.requestCreateGroupConversation(people));
  await alice.until(() => groups().length === before + 1);
  const id = alice.read(conversation.selectors.conversationId)!;

  open(alice);
  say(alice, 'read this');
  await alice.until(() => newest(alice)?.received);
  const { messageId, backEndId } = newest(alice)!;
  await backend.failNext('transferMessage', 'lost', { times: 2 });
  alice.dispatch(conversation.actions.requestTransferMessage([messageId], [backEndId!], SHARED, [id]));
  await theo.until(() => theo.read(selectors.conversationById, id)?.lastMessage?.data.text === 'read this');

  const members = (app: RunningApp) => app.read(selectors.conversationById, id)?.users?.map(({ userId }) => userId);
  await backend.failNext('removeUsers');
  alice.dispatch(conversation.actions.conversationRemoveUsers(id, ['1250']));
  // The member disappears from Alice's list at once, although the first request fails. Theo sees
  // the removal after the retry has succeeded.
  expect(members(alice)).not.toContain('1250');
  await theo.until(() => !members(theo)?.includes('1250'));
  await backend.failNext('removeUsers', 'cut', { times: 2 });
  alice.dispatch(conversation.actions.leaveConversation(id));
  // Asks for the conversation again while leaving it is still being retried. The server may still
  // list Alice as a member, and that answer must not restore the conversation.
  alice.dispatch(conversations.actions.refreshConversation(id));
  await theo.until(() => !members(theo)?.includes('1'));
  expect(alice.read(selectors.conversationById, id)).toBeUndefined();
  // Reads the history from the server through Theo, because Alice is no longer a member. Her own
  // store could not show whether the message was forwarded twice.
  const history = await theo.ask(
    `{ me { conversations(conversationId: ${id}) { messages(limit: 20) { messageId data } } } }`,
  );
  expect(JSON.stringify(history).match(/read this/g)).toHaveLength(1);
});

test('when one of several people cannot receive a forwarded message, the others still do, and a banner says so', async () => {
  open(alice);
  say(alice, 'pass it on');
  await alice.until(() => newest(alice)?.received && newest(alice)?.data.text === 'pass it on');
  const { messageId, backEndId } = newest(alice)!;
  // One of the two new conversations cannot be created. The target list is empty and the people
  // are passed by user id, so the app needs a conversation for each of them first.
  await backend.failNext('CreateMonoConversation', { message: 'this user has left' });
  alice.dispatch(conversation.actions.requestTransferMessage([messageId], [backEndId!], SHARED, [], ['1777', '1250']));
  await alice.until(() => alice.read(app.selectors.bannerConfig)?.text === 'shared_with_some');
  const previews = () => Object.values(alice.read(selectors.conversationsByIds)).map(({ lastMessage }) => lastMessage);
  // Expects two previews with this text: the shared room where Alice wrote it, and the
  // conversation with the one person who could be reached.
  await alice.until(() => previews().filter((message) => message?.data.text === 'pass it on').length === 2);
});

test('after a jump to an old message, a reconnect reloads all messages that the room shows, including the newest', async () => {
  open(alice);
  for (let number = 1; number <= 40; number += 1) say(theo, `chapter ${number}`);
  await alice.until(() => find(alice, 'chapter 40'));
  await alice.until(({ conversations: { rooms } }) => rooms[SHARED]!.certainUpTo === undefined);
  const { messageId } = find(alice, 'chapter 5')!;
  // Shrinks the room to ten messages, so that 'chapter 5' is no longer loaded and the jump has to
  // fetch it.
  alice.dispatch(conversations.actions.cropMessages(SHARED, 10));
  alice.dispatch(conversations.actions.requestGoToMessage(messageId, SHARED));
  // The room now shows an older stretch that does not reach the newest message.
  await alice.until(() => find(alice, 'chapter 5') && !find(alice, 'chapter 40'));

  // The newest message of that stretch, not of the conversation. It sits at the edge of what a
  // reload must cover, so a range that stops one short would miss its edit.
  const [lastId] = shown(alice, 1);
  alice.service.unsubscribeAll();
  theo.dispatch(conversation.actions.updateMessageText(SHARED, lastId!, 'a new ending'));
  await theo.until(() => !theo.read(selectors.hasUnsentMessages));
  alice.dispatch(chatSubscription.actions.initChatSubscription());
  await alice.until(() => find(alice, 'a new ending'));
});

test('in a conversation of 20,000 messages, loads older pages, jumps to an old message and continues paging from it', async () => {
  const LONG = '8';
  const ids = () => alice.read(selectors.conversationMessagesIds, LONG).map(Number);
  // Ids run from new to old without gaps in this conversation, for example 500, 499, 498. A
  // missing page, a duplicate or a wrong order breaks the chain.
  const isWhole = () => ids().every((id, index, all) => index === 0 || all[index - 1] === id + 1);
  open(alice, LONG);
  await alice.until(() => ids().length === 26);
  // The argument is the number of messages to skip. Skipping the 26 already loaded yields the next
  // 26, 52 in all.
  alice.dispatch(conversation.actions.requestFetchConversation(26));
  await alice.until(() => ids().length === 52);
  const [latest] = ids();
  // Far outside the loaded 52, so the jump cannot be served by paging on from them.
  const old = latest! - 15_000;
  alice.dispatch(conversations.actions.requestGoToMessage(String(old), LONG));
  await alice.until(() => ids().includes(old));
  expect(isWhole()).toBe(true);
  const length = ids().length;
  // After the jump, the number of shown messages is again passed as the offset, although they no
  // longer start at the newest. The older page must still join on without a gap, and it adds 52
  // messages here.
  alice.dispatch(conversation.actions.requestFetchConversation(length));
  await alice.until(() => ids().length === length + 52);
  expect(isWhole()).toBe(true);
  alice.dispatch(conversations.actions.showNewestMessages(LONG));
  // Checked without waiting: the newest messages must still be in the store, so the way back needs
  // no request.
  expect(ids()[0]).toBe(latest);
});
