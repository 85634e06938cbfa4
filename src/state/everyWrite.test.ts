/** Plays one write of each kind through a lost network, a refusal and a killed app. */
import { shareBackend, until } from '@/backend/testing';
import { eventForm } from '@/features/calendar/data/eventChanges';
import * as objectCore from '@/features/calendar/data/objectCore';
import { saveRequest } from '@/features/calendar/data/ObjectCoreSagas';
import * as ci from '@/features/ask/data/ci';
import * as conversation from '@/features/chat/data/conversation';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { find, SHARED } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from './app';
import * as outbox from './outbox';

const backend = shareBackend();

type Write = {
  /** The user who writes. By default, the adviser. */
  as?: string;
  /** Runs while the back end can still be reached. */
  prepare?: (phone: RunningApp) => Promise<void>;
  /** The GraphQL operation that saves it. */
  operation: string;
  write: (phone: RunningApp, text: string) => void | Promise<unknown>;
  /** How often the back end has it. */
  count: (phone: RunningApp, text: string) => Promise<number>;
  /** Whether the app shows that the back end has refused it. */
  isTold: (phone: RunningApp, text: string) => boolean;
  /** Only for a form: its text, once the form has given up. The user then has to submit it again. */
  unsentText?: (phone: RunningApp) => string | undefined;
};

const hasBanner = (phone: RunningApp) => phone.sent(app.actions.setBannerConfig).some(({ config }) => config);
const readProfile = async (phone: RunningApp) =>
  (await phone.ask<{ me: { profile: { city: string; pic: string } } }>('{ me { profile { city pic } } }')).me.profile;
const isPhotoPending = (state: { outbox: outbox.OutboxState }) =>
  Object.values(state.outbox.waiting).some(({ thing }) => thing === 'pic');
const savedPhotos = (phone: RunningApp) =>
  phone.sent(outbox.actions.save).filter(({ change }) => change.thing === 'pic');
const sizeOf = async (url: string) => (await (await fetch(url)).arrayBuffer()).byteLength;

/** The event that the test writes to. */
let eventId = '';
function unsentTitle(phone: RunningApp) {
  const { count, done } = phone.read(app.selectors.request, saveRequest(eventId));
  return count > 0 && !done ? undefined : phone.read(eventForm.written, eventId)?.title?.data;
}

const countMessages = async (phone: RunningApp, text: string) => {
  type Answer = { me: { conversations: { messages: { data: string }[] }[] } };
  const { me: mine } = await phone.ask<Answer>('{ me { conversations(limit: 50) { messages(limit: 20) { data } } } }');
  return mine.conversations.flatMap(({ messages }) => messages).filter(({ data }) => data.includes(text)).length;
};

/** The questions that the expert has not answered yet. */
let questionIds: string[] = [];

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
      const { length } = savedPhotos(phone);
      phone.dispatch(meProfile.actions.requestUploadPicture());
      phone.dispatch(fileTransfer.actions.requestUploadCamera(`file:///${text}.jpg`));
      return phone.until(() => savedPhotos(phone).length > length);
    },
    count: async (phone, text) => Number((await sizeOf((await readProfile(phone)).pic)) === 5000 + text.length),
    isTold: (phone) => hasBanner(phone) && !phone.read(isPhotoPending),
  },
  'a message': {
    operation: 'PostTextMessage',
    write: (phone, text) => phone.dispatch(conversation.actions.postSendMessage(SHARED, { text })),
    count: countMessages,
    isTold: (phone, text) => find(phone, text)?.resend === true,
  },
  "an expert's decision": {
    as: 'expert@example.com',
    async prepare(phone) {
      type Answer = { me: { conversations: { actions: { refId: string }[] }[] } };
      const { me: mine } = await phone.ask<Answer>('{ me { conversations { actions { refId } } } }');
      questionIds = mine.conversations.flatMap(({ actions }) => actions.map(({ refId }) => refId));
    },
    operation: 'rejectQuestion',
    // The text is the reason, which the back end posts in the conversation with the user who asked.
    write: (phone, text) => phone.dispatch(ci.actions.rejectQuestion(questionIds.pop()!, text)),
    count: countMessages,
    isTold: (phone) => hasBanner(phone) && !phone.read(outbox.selectors.hasWaiting),
  },
  'an event': {
    as: 'trainer@example.com',
    async prepare(phone) {
      const answer = await phone.ask<{ Event: { create: { ocId: string } } }>(
        'mutation { Event { create(title: "New") { ocId } } }',
      );
      eventId = answer.Event.create.ocId;
    },
    operation: 'updateEvent',
    write(phone, text) {
      const fields = { title: { data: text }, status: { data: 'ACTIVE' } };
      phone.dispatch(objectCore.actions.requestUpdateObjectCore('Event', eventId, fields));
    },
    async count(phone, text) {
      const answer = await phone.ask<{ Event: { title: string }[] }>(
        `{ Event(filters: { search: "${text}" }) { title } }`,
      );
      return answer.Event.length;
    },
    isTold: (phone, text) =>
      phone.read(app.selectors.request, saveRequest(eventId)).fail && unsentTitle(phone) === text,
    unsentText: unsentTitle,
  },
};

describe.each(Object.entries(writes))('%s', (_name, { operation, write, count, isTold, ...row }) => {
  async function start() {
    const phone = await startApp({ backend, as: row.as ?? 'adviser@example.com' });
    await row.prepare?.(phone);
    return phone;
  }
  const arrivesOnce = async (phone: RunningApp, text: string) => {
    await until(async () => (await count(phone, text)) > 0);
    expect(await count(phone, text)).toBe(1);
  };

  test('arrives once after the network was away, and after its response was lost', async () => {
    const phone = await start();
    phone.device.connect(false);
    await backend.failNext('*', 'cut', { times: 100 });
    await write(phone, 'offline');
    await (row.unsentText
      ? phone.until(() => row.unsentText!(phone) === 'offline')
      : new Promise((done) => setTimeout(done, 500)));
    await backend.clear();
    await backend.failNext(operation, 'lost');
    phone.device.connect(true);
    if (row.unsentText) await write(phone, 'offline');
    await arrivesOnce(phone, 'offline');
  });

  test('arrives once after the app was killed', async () => {
    let phone = await start();
    await backend.failNext(operation, { status: 503 }, { times: 100 });
    await write(phone, 'killed');
    phone = await phone.restart();
    await backend.clear();
    await arrivesOnce(phone, 'killed');
  });

  test('shows that it was refused, at once or after several refusals by a gateway', async () => {
    const phone = await start();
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

test('a change does not inherit the refusals of the change that it replaces', async () => {
  const phone = await startApp({ backend, as: 'adviser@example.com' });
  const { fetch } = globalThis;
  let refusals = 0;
  const network = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (!String(init?.body).includes('UpdateMeProfile') || refusals === 3) return fetch(url, init);
    refusals += 1;
    return new Response('', { status: 403 });
  });
  phone.dispatch(meProfile.actions.requestUpdateProfile({ city: 'refused twice' }));
  await phone.until(() => refusals === 2);
  phone.dispatch(me.actions.requestloadUserId());
  phone.dispatch(meProfile.actions.requestUpdateProfile({ city: 'refused once' }));
  await phone.until((state) => !outbox.selectors.hasWaiting(state));
  network.mockRestore();
  expect((await readProfile(phone)).city).toBe('refused once');
});
