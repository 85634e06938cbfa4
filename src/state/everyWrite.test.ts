/** Plays one write of each kind through a lost network, a refusal and a killed app. */
import { shareBackend } from '@/backend/testing';
import * as conversation from '@/features/chat/data/conversation';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import type { OutboxState } from './outbox';
import { find, SHARED } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from './app';

const backend = shareBackend();

type Write = {
  /** The GraphQL operation that saves it. */
  operation: string;
  write: (phone: RunningApp, text: string) => void | Promise<unknown>;
  /** How often the back end has it. */
  count: (phone: RunningApp, text: string) => Promise<number>;
  /** Whether the app shows that the back end has refused it. */
  isTold: (phone: RunningApp, text: string) => boolean;
};

const hasBanner = (phone: RunningApp) => phone.sent(app.actions.setBannerConfig).some(({ config }) => config);
const readProfile = async (phone: RunningApp) =>
  (await phone.ask<{ me: { profile: { city: string; pic: string } } }>('{ me { profile { city pic } } }')).me.profile;
const isPhotoPending = ({ outbox }: { outbox: OutboxState }) =>
  Object.values(outbox.waiting).some(({ thing }) => thing === 'pic');
const sizeOf = async (url: string) => (await (await fetch(url)).arrayBuffer()).byteLength;

const writes: Record<string, Write> = {
  'a profile field': {
    operation: 'UpdateMeProfile',
    write: (phone, text) => phone.dispatch(meProfile.actions.requestUpdateProfile({ city: text })),
    count: async (phone, text) => Number((await readProfile(phone)).city === text),
    isTold: (phone, text) => hasBanner(phone) && phone.read(meProfile.selectors.profile).city !== text,
  },
  'a photo': {
    operation: 'UpdateMeProfile',
    write(phone, text) {
      phone.device.media.files.set(`file:///${text}.jpg`, Buffer.alloc(5000 + text.length));
      phone.dispatch(meProfile.actions.requestUploadPicture());
      phone.dispatch(fileTransfer.actions.requestUploadCamera(`file:///${text}.jpg`));
      return phone.until(isPhotoPending);
    },
    count: async (phone, text) => Number((await sizeOf((await readProfile(phone)).pic)) === 5000 + text.length),
    isTold: (phone) => hasBanner(phone) && !phone.read(isPhotoPending),
  },
  'a message': {
    operation: 'PostTextMessage',
    write: (phone, text) => phone.dispatch(conversation.actions.postSendMessage(SHARED, { text })),
    async count(phone, text) {
      const answer = await phone.ask<{ me: { conversations: { messages: { data: string }[] }[] } }>(
        `{ me { conversations(conversationId: "${SHARED}") { messages(limit: 20) { data } } } }`,
      );
      return answer.me.conversations[0]!.messages.filter(({ data }) => data.includes(text)).length;
    },
    isTold: (phone, text) => find(phone, text)?.resend === true,
  },
};

describe.each(Object.entries(writes))('%s', (_name, { operation, write, count, isTold }) => {
  const arrivesOnce = async (phone: RunningApp, text: string) => {
    for (const end = Date.now() + 10_000; (await count(phone, text)) === 0 && Date.now() < end;)
      await new Promise((done) => setTimeout(done, 50));
    expect(await count(phone, text)).toBe(1);
  };

  test('arrives once after the network was away, and after its response was lost', async () => {
    const phone = await startApp({ backend, as: 'adviser@example.com' });
    phone.device.connect(false);
    await backend.failNext('*', 'cut', { times: 100 });
    await write(phone, 'offline');
    await new Promise((done) => setTimeout(done, 500));
    await backend.clear();
    await backend.failNext(operation, 'lost');
    phone.device.connect(true);
    await arrivesOnce(phone, 'offline');
  });

  test('arrives once after the app was killed', async () => {
    let phone = await startApp({ backend, as: 'adviser@example.com' });
    await backend.failNext(operation, { status: 503 }, { times: 100 });
    await write(phone, 'killed');
    phone = await phone.restart();
    await backend.clear();
    await arrivesOnce(phone, 'killed');
  });

  test('shows that it was refused, at once or after several refusals by a gateway', async () => {
    const phone = await startApp({ backend, as: 'adviser@example.com' });
    await backend.failNext(operation, { message: 'No' });
    await write(phone, 'refused');
    await phone.until(() => isTold(phone, 'refused'));
    // A gateway's 403 counts only if the back end answers other requests meanwhile.
    await backend.failNext(operation, { status: 403 }, { times: 100 });
    await write(phone, 'forbidden');
    const use = setInterval(() => phone.dispatch(me.actions.requestloadUserId()), 200);
    await phone.until(() => isTold(phone, 'forbidden')).finally(() => clearInterval(use));
  });
});
