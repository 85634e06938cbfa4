import { type RunningBackend, startBackend } from '@/backend/testing';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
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

  await theo.until(() => newest(theo)?.data.text === 'Hello @Theo Trainer');
  await alice.until(() => newest(alice)?.received);
  expect(newest(theo)!.data.richText).toMatchObject([{ value: 'Hello ' }, { type: 'mention', data: { userId: '2' } }]);
  expect(theo.read(selectors.conversationById, SHARED)!.count).toBe(1);

  open(theo);
  await theo.until(() => theo.read(selectors.conversationById, SHARED)!.count === 0);
  const readers = conversation.createMessageReadSelector();
  await alice.until(() => alice.read(readers, newest(alice)!.messageId, '1').length === 1);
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
  open(alice);
  await alice.until(() => shown(alice, 1).length === 1);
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
