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
