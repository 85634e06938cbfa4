import { type RunningBackend, startBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import type { RootState } from '@/src/app/store/slices';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as appState from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import { NO_INTERNET } from '@/src/state/network';
import * as conversation from './conversation';
import * as conversations from './conversations';

const { selectors } = conversations;
/** The demo adviser and the demo trainer share this one. */
const SHARED = '1';

let backend: RunningBackend;
let alice: RunningApp;
let theo: RunningApp;

beforeAll(async () => {
  backend = await startBackend();
  alice = await startApp({ backend, as: 'adviser@example.com' });
  theo = await startApp({ backend, as: 'trainer@example.com' });
  for (const app of [alice, theo]) await app.until(() => app.read(selectors.conversationById, SHARED));
});
afterEach(() => backend.clear());
afterAll(async () => {
  alice?.stop();
  theo?.stop();
  await backend.stop();
});

const open = (app: RunningApp, conversationId = SHARED) => {
  app.send(conversation.actions.setConversationId(conversationId));
  app.send(conversation.actions.requestFetchConversation(0));
};
const texts = (app: RunningApp, count = 3, conversationId = SHARED) =>
  app
    .read(selectors.conversationMessagesIds, conversationId)
    .slice(0, count)
    .map((id) => app.read(selectors.messageById, id)!.data.text);
const newest = (app: RunningApp) => app.read(selectors.newestMessage, SHARED);
const say = (app: RunningApp, text: string) => app.send(conversation.actions.postSendMessage(SHARED, { text }));

test('a message shows at once, reaches the other, is read, and all see that', async () => {
  open(alice);
  await alice.until(() => texts(alice, 26).length === 26);
  say(alice, 'Hello @Theo Trainer');
  expect(newest(alice)).toMatchObject({ isSending: true, data: { text: 'Hello @Theo Trainer' } });

  // Theo learns of it live or, when he was just connecting, from his list.
  await theo.until(() => theo.read(selectors.conversationById, SHARED)!.lastMessage?.data.text === 'Hello @Theo Trainer');
  await alice.until(() => newest(alice)?.received);
  expect(theo.read(selectors.conversationById, SHARED)!.count).toBe(1);

  open(theo);
  await theo.until(() => theo.read(selectors.conversationById, SHARED)!.count === 0);
  expect(newest(theo)!.data.richText).toMatchObject([{ value: 'Hello ' }, { type: 'mention', data: { userId: '2' } }]);
  const readers = conversation.createMessageReadSelector();
  await alice.until(() => alice.read(readers, newest(alice)!.messageId, '1').length === 1);
});

test('what is read without a network counts as read when it is back, for the others too', async () => {
  alice.send(conversation.actions.setConversationId('-1'));
  say(theo, 'for the train');
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 1);
  await theo.until(() => newest(theo)?.received);
  alice.device.connect(false);
  open(alice);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 0);
  alice.send(conversation.actions.setConversationId('-1'));
  alice.device.connect(true);
  const readers = conversation.createMessageReadSelector();
  await theo.until(() => theo.read(readers, newest(theo)!.messageId, '2').length === 1);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)!.count === 0);
});

/** The ids of the newest messages on the back end, whatever the apps hold. */
async function written(app: RunningApp, count: number, conversationId = SHARED): Promise<string[]> {
  const query = `{ me { conversations(conversationId: "${conversationId}") { messages(limit: ${count}) { messageId } } } }`;
  const response = await fetch(backend.environment.GRAPH, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: app.service.getToken() },
    body: JSON.stringify({ query }),
  });
  const answer = (await response.json()) as { data: { me: { conversations: { messages: { messageId: string }[] }[] } } };
  return answer.data.me.conversations[0]!.messages.map(({ messageId }) => messageId);
}
const shown = (app: RunningApp, count: number) => app.read(selectors.conversationMessagesIds, SHARED).slice(0, count);

test('what was written while the connection was away is there when it is back, in the open room and in the lists', async () => {
  for (const app of [alice, theo]) {
    open(app);
    await app.until(() => shown(app, 1).length === 1);
  }
  await backend.cutSockets();
  for (let number = 1; number <= 40; number += 1) say(theo, `missed ${number}`);
  await theo.until(
    () => Object.keys(theo.read((state: never) => (state as { conversations: { unsentMessages: object } }).conversations.unsentMessages)).length === 0,
  );
  await alice.until(() => texts(alice, 1)[0] === 'missed 40');
  expect(shown(alice, 60)).toEqual(await written(alice, 60));
  expect(shown(theo, 60)).toEqual(await written(theo, 60));
});

test('a start from stored state shows what was there, and then what has come', async () => {
  open(alice);
  await alice.until(({ conversations: { rooms } }) => shown(alice, 26).length === 26 && rooms[SHARED]!.certainUpTo === undefined);
  const before = shown(alice, 20);
  alice = await alice.restart({ isAwaited: false });
  await alice.until(() => shown(alice, 1).length > 0);
  expect(shown(alice, 20)).toEqual(before);
  for (let number = 1; number <= 30; number += 1) say(theo, `news ${number}`);
  await alice.until(() => alice.read(selectors.conversationById, SHARED)?.lastMessage?.data.text === 'news 30');
  open(alice);
  await alice.until(() => shown(alice, 26).length === 26);
  expect(shown(alice, 40)).toEqual((await written(alice, 40)).slice(0, shown(alice, 40).length));
});

const find = (app: RunningApp, text: string) => {
  const id = app.read(selectors.conversationMessagesIds, SHARED).find((each) => app.read(selectors.messageById, each)!.data.text === text);
  return id === undefined ? undefined : app.read(selectors.messageById, id);
};

test('an edit and a deletion reach the other; one that fails can be tried again, or is taken back', async () => {
  open(alice);
  open(theo);
  say(alice, 'frist');
  await theo.until(() => find(theo, 'frist'));
  await alice.until(() => find(alice, 'frist')?.received);
  await backend.failNext('updateMessage', { message: 'not now' });
  const { messageId } = find(alice, 'frist')!;
  alice.send(conversation.actions.updateMessageText(SHARED, messageId, 'first'));
  await alice.until(() => find(alice, 'first')?.resend);
  expect(find(theo, 'frist')).toBeDefined();
  alice.send(conversation.actions.resendMessage(find(alice, 'first')!));
  await theo.until(() => find(theo, 'first')?.isUpdated);
  await alice.until(() => find(alice, 'first')?.received);
  expect((await written(alice, 2)).filter((id) => id === messageId)).toHaveLength(1);

  await backend.failNext('deleteMessage', { message: 'not now' });
  alice.send(conversation.actions.deleteMessage(SHARED, messageId));
  expect(find(alice, 'first')).toBeUndefined();
  await alice.until(() => find(alice, 'first'));
  alice.send(conversation.actions.deleteMessage(SHARED, messageId));
  await theo.until(() => !find(theo, 'first'));
});

test('a message can be edited while it is still on its way, and the edit is not lost when it fails', async () => {
  open(alice);
  await backend.delayNext('PostTextMessage', 200);
  await backend.failNext('updateMessage', { message: 'not now' });
  say(alice, 'draft');
  alice.send(conversation.actions.updateMessageText(SHARED, newest(alice)!.messageId, 'final'));
  await alice.until(() => find(alice, 'final')?.resend);
  expect(find(theo, 'draft')).toBeDefined();
  alice.send(conversation.actions.resendMessage(find(alice, 'final')!));
  await theo.until(() => find(theo, 'final')?.isUpdated && !find(theo, 'draft'));
});

test('what is written without a network goes out in order when it is back', async () => {
  open(alice);
  alice.device.connect(false);
  await backend.failNext('PostTextMessage');
  for (const text of ['from the', 'underground']) say(alice, text);
  await alice.until(({ app }) => app.bannerConfig?.text === NO_INTERNET);
  expect(newest(alice)).toMatchObject({ isSending: true, resend: false });
  alice.device.connect(true);
  await theo.until(() => texts(theo, 2).join() === 'underground,from the');
});

test('what is sent and deleted without a network goes on when the app has been closed meanwhile', async () => {
  open(alice);
  for (const text of ['a slip', 'after it']) say(alice, text);
  await alice.until(() => find(alice, 'a slip')?.received && find(alice, 'after it')?.received);
  const { messageId } = find(alice, 'a slip')!;

  const countCuts = () => alice.sent(appState.actions.setBannerConfig).filter(({ config }) => config?.text === NO_INTERNET).length;
  const earlier = countCuts();
  alice.device.connect(false);
  for (const name of ['PostTextMessage', 'deleteMessage']) await backend.failNext(name, 'cut', { times: 100 });
  alice.send(conversation.actions.deleteMessage(SHARED, messageId));
  say(alice, 'from the tunnel');
  await alice.until(() => countCuts() >= earlier + 2);
  alice = await alice.restart();
  open(alice);
  await alice.until(() => find(alice, 'after it') && !alice.read(conversation.selectors.loadingMessages));
  expect(find(alice, 'a slip')).toBeUndefined();
  expect(find(alice, 'from the tunnel')).toMatchObject({ isSending: true, resend: false });
  expect(await written(alice, 2)).toContain(messageId);

  await backend.clear();
  alice.device.connect(true);
  await theo.until(() => find(theo, 'from the tunnel') && !find(theo, 'a slip'));
  await alice.until(() => find(alice, 'from the tunnel')?.received);
  expect(shown(alice, 5)).toEqual(await written(alice, 5));
});

test('a message that is deleted while it is on its way does not come back', async () => {
  open(alice);
  await backend.delayNext('PostTextMessage', 200);
  say(alice, 'a mistake');
  alice.send(conversation.actions.deleteMessage(SHARED, newest(alice)!.messageId));
  expect(find(alice, 'a mistake')).toBeUndefined();
  say(alice, 'much better');
  await theo.until(() => find(theo, 'much better'));
  await alice.until(() => find(alice, 'much better')?.received);
  for (const app of [alice, theo]) expect(find(app, 'a mistake')).toBeUndefined();
  expect(shown(alice, 5)).toEqual(await written(alice, 5));
});

test('pictures that could not be uploaded wait in a message of their own', async () => {
  open(alice);
  const names = ['one', 'two', 'three', 'four'];
  const medias = names.map((name) => ({ type: 'image' as const, url: `file:///${name}.jpg`, name, mime: 'image/jpeg' }));
  for (const { url, name } of medias) if (name !== 'three') alice.device.files.set(url, name);
  alice.send(conversation.actions.postSendMessage(SHARED, { medias, text: 'our evening' }));
  await theo.until(() => newest(theo)?.data.text === 'our evening');
  const namesOf = (app: RunningApp, id: string) =>
    app
      .read(selectors.messageById, id)!
      .data.attachements?.map(({ payload }) => payload!.name)
      .join();
  expect(shown(theo, 2).map((id) => namesOf(theo, id))).toEqual([undefined, 'one,two,four']);
  await alice.until(() => newest(alice)?.resend || shown(alice, 3).some((id) => namesOf(alice, id) === 'three'));

  alice.device.files.set('file:///three.jpg', 'three');
  const failed = shown(alice, 4).find((id) => namesOf(alice, id) === 'three')!;
  alice.send(conversation.actions.resendMessage(alice.read(selectors.messageById, failed)!));
  await theo.until(() => newest(theo)?.data.attachements?.length === 1);
  expect(newest(theo)!.data.attachements![0]!.payload).toMatchObject({ name: 'three', size: '5' });
});

test('the same user’s devices agree: what one reads, pins, archives or leaves', async () => {
  const tablet = await startApp({ backend, as: 'adviser@example.com' });
  const held = (app: RunningApp) => app.read((state: RootState) => state.conversations.conversationsByIds[SHARED]);
  await tablet.until(() => held(tablet));
  alice.send(conversation.actions.setConversationId('-1'));
  say(theo, 'for both of you');
  for (const app of [alice, tablet]) await app.until(() => held(app)!.count === 1);
  open(alice);
  await tablet.until(() => held(tablet)!.count === 0);

  // Shown at once, and sent when there is a network; what is refused is taken back.
  alice.device.connect(false);
  await backend.failNext('changePriority');
  alice.send(conversation.actions.setPriorityStatus(SHARED, 1));
  expect(alice.read(selectors.pinnedConversationsIds)).toContain(SHARED);
  await alice.until(({ app }) => app.bannerConfig?.text === NO_INTERNET);
  alice.device.connect(true);
  await backend.failNext('muteConversation', { message: 'not now' });
  alice.send(conversation.actions.setMuteStatus(SHARED, true));
  expect(held(alice)!.meMute).toBe(true);
  await alice.until(() => !held(alice)!.meMute);
  await tablet.until(() => tablet.read(selectors.pinnedConversationsIds).includes(SHARED));
  alice.send(conversation.actions.setArchiveStatus(SHARED, true));
  await tablet.until(() => tablet.read(selectors.archivedConversationsIds).includes(SHARED));
  alice.send(conversation.actions.setArchiveStatus(SHARED, false));
  await tablet.until(() => tablet.read(selectors.pinnedConversationsIds).includes(SHARED));
  tablet.stop();
});

test('who is removed from a group leaves its room', async () => {
  alice.send(conversation.actions.requestCreateGroupConversation(['2'], { title: 'Surprise for Theo' }));
  await alice.until(() => alice.sent(conversation.actions.requestCreateGroupConversationSuccess).length === 1);
  const id = alice.read(conversation.selectors.conversationId)!;
  alice.send(conversation.actions.postSendMessage(id, { text: 'What shall we give him?' }));
  await theo.until(() => theo.read(selectors.conversationsIds).includes(id));
  open(theo, id);
  alice.send(conversation.actions.conversationRemoveUsers(id, ['2']));
  await theo.until(() => theo.sent(navigation.actions.navigate).some(({ routeName }) => routeName === 'chat'));
  expect(theo.read(selectors.conversationsIds)).not.toContain(id);
  expect(texts(theo, 1, id)).toEqual([]);
});

test('20,000 messages: back page by page, to an old one at a jump, and on from there', async () => {
  const LONG = '8';
  const ids = () => alice.read(selectors.conversationMessagesIds, LONG).map(Number);
  const isWhole = () => ids().every((id, index, all) => index === 0 || all[index - 1] === id + 1);
  open(alice, LONG);
  await alice.until(() => ids().length === 26);
  alice.send(conversation.actions.requestFetchConversation(26));
  await alice.until(() => ids().length === 52);
  const [latest] = ids();
  const old = latest! - 15_000;
  alice.send(conversations.actions.requestGoToMessage(String(old), LONG));
  await alice.until(() => ids().includes(old));
  expect(isWhole()).toBe(true);
  const length = ids().length;
  alice.send(conversation.actions.requestFetchConversation(length));
  await alice.until(() => ids().length === length + 52);
  expect(isWhole()).toBe(true);
  alice.send(conversations.actions.showNewestMessages(LONG));
  expect(ids()[0]).toBe(latest);
});

test('a message that waits when its author signs out is not posted by the next user', async () => {
  const phone = await startApp({ backend, as: 'expert@example.com' });
  await phone.until(() => phone.read(selectors.conversationById, '2'));
  await backend.delayNext('PostTextMessage', 300);
  for (const text of ['on its way', 'never sent']) phone.send(conversation.actions.postSendMessage('2', { text }));
  // By the time of another answer the first message is at the back end, which takes its time.
  await backend.received();
  phone.send(appState.actions.logout());
  await phone.until(({ onboarding }) => onboarding.stepName);
  phone.send(auth.actions.requestLogin({ email: 'adviser@example.com', password: 'Lumacrest1!' }));
  await phone.until(({ auth: { fetching, logged } }) => logged && !fetching);
  phone.send(onboarding.actions.nextLogged('continue'));
  await phone.until(() => phone.read(selectors.conversationById, '2'));
  open(phone, '2');
  await phone.until(() => texts(phone, 1, '2')[0] !== undefined && !phone.read(conversation.selectors.loadingMessages));
  expect(texts(phone, 26, '2')).not.toContain('never sent');
  expect((await backend.received()).filter(({ name }) => name === 'PostTextMessage')).toHaveLength(1);
  phone.stop();
});
