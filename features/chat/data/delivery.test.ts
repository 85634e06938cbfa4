/** Two users exchange messages on a faulty network. Set `CHAT_SENDS=1000` for a long stress test. */
import { shareBackend } from '@/backend/testing';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import type { RootState } from '@/src/app/store/slices';
import * as conversation from './conversation';
import * as conversations from './conversations';

/** With fewer than about 100 messages in total, some kinds of failure would not occur. */
const SENDS = Number(process.env.CHAT_SENDS ?? 120);
const ROOMS = 20;
const ALWAYS = 1_000_000;

type Written = { messageId: string; data: string; user: { userId: string } };

const backend = shareBackend();
beforeAll(async () => {
  // Silence the log line that each rejected request prints.
  jest.spyOn(console, 'info').mockImplementation(() => {});
});

const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** Creates an empty group conversation, linked to a document: the server does not list empty groups otherwise. */
async function createRoom(app: RunningApp, refId: string): Promise<string> {
  const answer = await app.ask<{ conversation: { createGroupConversation: { conversationId: string } } }>(
    `mutation { conversation { createGroupConversation(userIds: ["2"], title: "Trouble", refId: "${refId}") { conversationId } } }`,
  );
  return answer.conversation.createGroupConversation.conversationId;
}

/** Fetches all messages of a conversation from the server, oldest first. */
async function readAll(app: RunningApp, conversationId: string): Promise<Written[]> {
  const all: Written[] = [];
  while (true) {
    const page = `conversations(conversationId: "${conversationId}") { messages(skip: ${all.length}, limit: 100) { messageId data user { userId } } }`;
    const answer = await app.ask<{ me: { conversations: { messages: Written[] }[] } }>(`{ me { ${page} } }`);
    const { messages } = answer.me.conversations[0]!;
    all.push(...messages);
    if (messages.length < 100) return all.reverse();
  }
}

/** Identifies a test message by its text or its image's file name. */
const markOf = (data: { text?: string | null; attachement?: { payload?: { name?: string | null } | null } | null }) =>
  data.text ?? data.attachement?.payload?.name ?? '';
const unsent = (app: RunningApp) => Object.values(app.read((state: RootState) => state.conversations.unsentMessages));

function send(app: RunningApp, conversationId: string, mark: string, isPicture: boolean) {
  const url = `file:///${mark}`;
  if (isPicture) app.device.files.set(url, 'the bytes of a picture');
  const content = isPicture
    ? { medias: [{ type: 'image' as const, url, name: mark, mime: 'image/jpeg', size: '22' }] }
    : { text: mark };
  app.dispatch(conversation.actions.postSendMessage(conversationId, content));
}

test(
  `delivers ${SENDS} messages once and in order on a faulty network, and offers to resend the failed messages`,
  async () => {
    let alice = await startApp({ backend, as: 'adviser@example.com' });
    const theo = await startApp({ backend, as: 'trainer@example.com' });
    const rooms: string[] = [];
    const refId = await backend.publish();
    while (rooms.length < ROOMS) rooms.push(await createRoom(alice, refId));
    for (const app of [alice, theo])
      for (const conversationId of rooms) app.dispatch(conversations.actions.fetchConversation({ conversationId }));
    for (const app of [alice, theo])
      await app.until(() => rooms.every((id) => app.read(conversations.selectors.conversationById, id)));

    await backend.duplicateMessages();
    await backend.failNext('*', 'cut', { every: 23, times: ALWAYS });
    await backend.failNext('*', 'lost', { every: 29, times: ALWAYS });
    await backend.failNext('*', { message: 'The back end has a bad day' }, { every: 31, times: ALWAYS });
    await backend.failNext('/media/upload', { status: 500 }, { every: 9, times: ALWAYS });
    await backend.delayNext('*', 120, { every: 7, times: ALWAYS });

    const sent: { mark: string; conversationId: string; userId: string }[] = [];
    for (let number = 0; number < SENDS; number += 1) {
      const conversationId = rooms[(number * 7) % ROOMS]!;
      const mark = `${number}.jpg`;
      const isAlice = number % 2 === 0;
      sent.push({ mark, conversationId, userId: isAlice ? '1' : '2' });
      send(isAlice ? alice : theo, conversationId, mark, number % 5 === 0);
      if (number % 40 === 17) await backend.cutSockets();
      if (number % 50 === 31) await backend.expireTokens();
      if (number === Math.floor(SENDS / 2)) {
        // Kill the app with one message in flight and two queued.
        for (const last of ['one more', 'and another']) {
          sent.push({ mark: last, conversationId, userId: '1' });
          send(alice, conversationId, last, false);
        }
        await pause(1);
        alice.stop();
        // A request that this back end delays beyond the next launch would be posted twice: see `delayNext` above.
        await backend.received();
        await pause(200);
        alice = await startApp({ backend, device: alice.device });
      }
      await pause(10);
    }
    for (const app of [alice, theo]) await app.until(() => unsent(app).every(({ isSending }) => !isSending), 120_000);
    await backend.clear();

    const apps = { 1: alice, 2: theo } as const;
    const failed = new Set(
      Object.values(apps).flatMap((app) =>
        unsent(app)
          .filter(({ resend }) => resend)
          .map(({ data }) => markOf(data)),
      ),
    );
    const check = async (isResent: boolean) => {
      for (const conversationId of rooms) {
        const marks = (await readAll(alice, conversationId)).map(({ data }) => markOf(JSON.parse(data)));
        expect(marks.toSorted()).toEqual([...new Set(marks)].sort());
        for (const userId of ['1', '2']) {
          const own = sent
            .filter((message) => message.userId === userId && message.conversationId === conversationId)
            .map(({ mark }) => mark);
          expect(own.filter((mark) => !marks.includes(mark) && !failed.has(mark))).toEqual([]);
          const inOrder = own.filter((mark) => marks.includes(mark) && !failed.has(mark));
          expect(marks.filter((mark) => inOrder.includes(mark))).toEqual(inOrder);
          if (isResent) expect(own.filter((mark) => !marks.includes(mark))).toEqual([]);
        }
      }
    };
    await check(false);

    for (const app of [alice, theo])
      for (const message of unsent(app)) if (message.resend) app.dispatch(conversation.actions.resendMessage(message));
    for (const app of [alice, theo])
      await app.until(() => unsent(app).every(({ isSending, resend }) => !isSending && !resend), 60_000);
    await check(true);

    for (const app of [alice, theo]) {
      for (const conversationId of rooms) {
        const written = (await readAll(app, conversationId)).map(({ messageId }) => messageId).reverse();
        app.dispatch(conversation.actions.setConversationId(conversationId));
        app.dispatch(conversation.actions.requestFetchConversation(0));
        await app.until(
          () =>
            !app.read(conversation.selectors.loadingMessages) &&
            app.read(conversations.selectors.conversationMessagesIds, conversationId).length > 0,
        );
        const shown = app.read(conversations.selectors.conversationMessagesIds, conversationId);
        expect(shown).toEqual(written.slice(0, shown.length));
        expect(shown.length).toBeGreaterThanOrEqual(Math.min(written.length, 20));
        await app.until(() => app.read(conversations.selectors.conversationById, conversationId)!.count === 0);
      }
      app.stop();
    }
  },
  60_000 + SENDS * 1000,
);
