/** Benchmarks of the chat's data layer: `npm run bench -- chat`. */
import { legacy_createStore } from 'redux';
import { startBackend } from '@/backend/testing';
import { createIdentityProvider } from '@/features/auth/data/identityProvider';
import * as conversations from '@/features/chat/data/conversations';
import { FETCH_CONVERSATION } from '@/features/chat/data/messages.graphql';
import type { ChatConversation, ChatMessage } from '@/features/chat/data/types';
import { toMessage, type WireMessage } from '@/features/chat/data/wire';
import { memoryStorage } from '@/platform/storage/memoryStorage';
import { persist } from '@/src/app/store/persistence';
import { rootReducer } from '@/src/app/store/reducer';
import { median } from './benchTools.mts';

const { actions, selectors } = conversations;

async function time(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

async function repeat(times: number, work: () => unknown): Promise<number> {
  const taken: number[] = [];
  while (taken.length < times) taken.push(await time(work));
  return median(taken);
}

const users = Array.from({ length: 12 }, (_, index) => ({
  userId: String(index + 1),
  shortBio: 'Beauty adviser, Lumacrest Opéra',
  userGrants: [{ name: 'expert', value: false }],
  profile: {
    firstName: 'Camille',
    lastName: `Moreau ${index}`,
    pic: `https://media.example.com/portraits/${index}.jpg`,
  },
}));

const message = (id: number, conversationId: string): ChatMessage => ({
  messageId: String(id),
  backEndId: `m${id}`,
  conversationId,
  type: 'TEXT',
  data: { text: `A message of an ordinary length, number ${id}, as colleagues write them.` },
  date: new Date(id * 1000).toISOString(),
  sortDate: id * 1000,
  read: false,
  received: true,
  user: users[id % users.length],
});

const conversation = (id: number): Partial<ChatConversation> & { conversationId: string } => ({
  conversationId: String(id),
  type: 'GROUP',
  title: `Team ${id}`,
  lastMessagesId: [],
  lastMessageRead: '0',
  users,
});

/** Creates a store with `held` messages in `rooms` conversations. `next()` returns an action that adds another. */
function fill(held: number, rooms: number) {
  const store = legacy_createStore(rootReducer);
  for (let room = 0; room < 100; room += 1) store.dispatch(actions.addConversation(conversation(room)));
  let id = 0;
  const next = () => {
    id += 1;
    return actions.addIncomingMessage(message(id, String(id % rooms)));
  };
  while (id < held) store.dispatch(next());
  return { store, next };
}

/** Microseconds to process one incoming message with `held` messages already in the store. */
async function receive(held: number, rooms: number): Promise<number> {
  const { store, next } = fill(held, rooms);
  const BATCH = 10;
  const milliseconds = await repeat(300, () => {
    for (let count = 0; count < BATCH; count += 1) store.dispatch(next());
  });
  return (milliseconds * 1000) / BATCH;
}

async function measureReceiving() {
  await receive(1000, 20);
  for (const rooms of [20, 1]) {
    let first: number | undefined;
    for (const held of [100, 10_000, 100_000]) {
      const taken = median([await receive(held, rooms), await receive(held, rooms), await receive(held, rooms)]);
      first ??= taken;
      console.log(
        `one incoming message with ${held} stored in ${rooms === 1 ? 'its conversation' : `${rooms} conversations`}: ${taken.toFixed(1)} µs, ${(taken / first).toFixed(2)} times the first`,
      );
    }
  }
}

/** Measures opening a conversation, from the HTTP request to the message ids that the room renders. */
async function measureOpening() {
  const LONG = '8';
  const backend = await startBackend();
  try {
    const { AUTH0_DOMAIN: domain, AUTH0_CLIENT_ID: clientId, AUTH0_REALM: connection, GRAPH } = backend.environment;
    const tokens = await createIdentityProvider({ domain, clientId, connection }).signIn(
      'adviser@example.com',
      'Lumacrest1!',
    );
    if (!tokens.ok) throw new Error(tokens.error);
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${tokens.data.idToken}` };
    const { store } = fill(0, 1);
    const load = async (variables: object, page: Parameters<typeof actions.addMessages>[2]) => {
      const body = JSON.stringify({
        query: String(FETCH_CONVERSATION),
        variables: { conversationId: LONG, ...variables },
      });
      const response = (await (await fetch(GRAPH, { method: 'POST', headers, body })).json()) as {
        data: { me: { conversations: { messages: WireMessage[] }[] } };
      };
      store.dispatch(
        actions.addMessages(
          LONG,
          response.data.me.conversations[0]!.messages.map((each) => toMessage(each, users)),
          page,
        ),
      );
      return selectors.conversationMessagesIds(store.getState(), LONG);
    };
    const open = () => load({ limit: 26 }, { from: 'newest', isSettled: true });
    console.log(`opening a conversation of 20,000 messages, first time: ${(await time(open)).toFixed(0)} ms`);
    console.log(`opening it again: ${(await repeat(20, open)).toFixed(0)} ms`);
    const goBack = async () => {
      const anchorId = selectors.shownRange(store.getState(), LONG).first!;
      await load({ limit: 100, lowerThanMessageId: anchorId }, { from: 'older', anchorId, isEnd: false });
    };
    console.log(`loading pages of 100 older messages: ${(await repeat(190, goBack)).toFixed(0)} ms each`);
  } finally {
    await backend.stop();
  }
}

/** Measures how long it takes to restore the persisted state, compared with just reading and parsing its JSON. */
async function measureRestoring() {
  const storage = memoryStorage();
  const options = { storage, secrets: memoryStorage(), version: () => 1 };
  const { store, next } = fill(0, 100);
  const persistor = persist(store, options);
  await persistor.restore();
  for (let count = 0; count < 3000; count += 1) store.dispatch(next());
  await persistor.flush();
  persistor.stop();

  let length = 0;
  const read = async () => {
    const texts = Object.values(await storage.read(await storage.keys()));
    length = texts.reduce((total, text) => total + text.length, 0);
    for (const text of texts) JSON.parse(text);
  };
  const restore = async () => {
    const restored = persist(legacy_createStore(rootReducer), options);
    await restored.restore();
    restored.stop();
  };
  const [bare, app] = [await repeat(30, read), await repeat(30, restore)];
  console.log(
    `persisted state of 100 conversations, ${(length / 1e6).toFixed(1)} MB: read ${bare.toFixed(1)} ms, restored ${app.toFixed(1)} ms, ${(app / bare).toFixed(1)} times as long`,
  );
}

await measureReceiving();
await measureOpening();
await measureRestoring();
