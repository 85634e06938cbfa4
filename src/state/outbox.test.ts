/** Tests that likes, scores and comments reach the back end, despite network failures and killed apps. */
import { shareBackend } from '@/backend/testing';
import { commentForm, commentFormKey } from '@/features/content/data/commentChanges';
import * as comments from '@/features/content/data/comments';
import * as documents from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import { CHANGES, runWithFaults, oneOf, openPhone, random } from '@/src/app/testing/faultInjection';

const backend = shareBackend();
/** The tests' fixtures: the ids of documents to like and to comment on, and a lesson's game page. */
let liked: string[];
let discussed: string[];
let game: { docId: string; pageId: string };

beforeAll(async () => {
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
  const { phone } = await createUser('admin@example.com');
  type Found = { docId: string; pages: { pageId: string; data: string }[] };
  const { cards, lessons } = await phone.ask<{ cards: Found[]; lessons: Found[] }>(
    '{ cards: documents(types: [card], limit: 500) { docId } lessons: documents(types: [lesson]) { docId pages { pageId data } } }',
  );
  [liked, discussed] = [cards.slice(0, 6), cards.slice(6, 26)].map((list) => list.map(({ docId }) => docId)) as [
    string[],
    string[],
  ];
  const games = lessons.flatMap(({ docId, pages }) =>
    pages.filter(({ data }) => data.includes('GameTemplate')).map(({ pageId }) => ({ docId, pageId })),
  );
  game = games[0]!;
});

/** Starts an app, with helpers that perform user actions and record the expected results. */
async function createUser(email: string) {
  const user = Object.assign(await openPhone(backend, email), {
    wishes: new Map<string, boolean>(),
    scores: [] as number[],
    words: [] as string[],
    isLiked: (docId: string) => user.phone.read(documents.selectors.meLike, docId),
    toggle(docId: string) {
      user.wishes.set(docId, !user.isLiked(docId));
      user.phone.dispatch(documents.actions.requestVote(docId, user.isLiked(docId)));
    },
    play(score: number) {
      user.scores.push(score);
      user.phone.dispatch(documents.actions.requestAddGameScore(2, game.docId, game.pageId, score));
    },
    say(docId: string, text: string) {
      if (!user.words.includes(text)) user.words.push(text);
      user.phone.dispatch(comments.actions.sendComment(docId, text));
    },
    /** The text in a document's comment field. */
    written: (docId: string) => user.phone.read(commentForm.written, commentFormKey(docId))?.text,
    isBeingSent: (docId: string) =>
      user.phone.read(comments.selectors.flatMessages, docId)?.some(({ messageId }) => messageId === undefined) ??
      false,
    unsaid: () => discussed.filter((docId) => user.written(docId) && !user.isBeingSent(docId)),
    /** Resubmits a comment that failed to send. */
    sayAgain: (docId: string) => user.say(docId, user.written(docId)!),
    reload: () => user.phone.dispatch(preview.actions.requestLoadDocuments(liked)),
    /** Whether the app shows each document as liked. Should equal the user's own choices (`wanted`). */
    shown: () => [...user.wishes.keys()].map(user.isLiked),
    wanted: () => [...user.wishes.values()],
  });
  return user;
}
type User = Awaited<ReturnType<typeof createUser>>;

let counter = 0;

/** Performs one random user action: a like, a score or a comment. */
function act(user: User) {
  const chance = random();
  counter += 1;
  if (chance < 0.55) user.toggle(oneOf(liked));
  else if (chance < 0.8) user.play(counter);
  else if (chance < 0.85 && user.unsaid().length > 0) user.sayAgain(oneOf(user.unsaid()));
  else {
    const free = discussed.filter((docId) => !user.written(docId) && !user.isBeingSent(docId));
    if (free.length > 0) user.say(oneOf(free), `remark ${counter}`);
  }
}

/** Runs random user actions during network failures and app restarts, then resubmits the comments that failed. */
const live = (people: readonly User[], changes: number, look: (user: User) => void) =>
  runWithFaults(backend, people, {
    changes,
    act(user) {
      act(user);
      if (random() < 0.1) user.reload();
    },
    look,
    sendAgain: (user) => user.unsaid().forEach(user.sayAgain),
  });

type Known = {
  me: { gameHistory: { score: number }[] };
  documents: { docId: string; all: { vote: number }; me: { vote: number } }[];
};
const askFor = ({ phone }: User) =>
  phone.ask<Known>(
    `{ me { gameHistory(documentId: ${game.docId}, limit: 10000) { score } } documents(docIds: [${liked.join()}]) { docId all { vote } me { vote } } }`,
  );

/** Fetches all users' comment texts on the given documents. */
async function readComments({ phone }: User, docIds: readonly string[]) {
  const found = await phone.ask<{ documents: { comments: { conversationId: string } | null }[] }>(
    `{ documents(docIds: [${docIds.join()}]) { comments { conversationId } } }`,
  );
  const ids = found.documents.flatMap(({ comments: thread }) => thread?.conversationId ?? []);
  const texts: string[] = [];
  for (const id of ids) {
    type Messages = { me: { conversations: { messages: { data: string }[] }[] } };
    const { me } = await phone.ask<Messages>(
      `{ me { conversations(conversationId: "${id}", type: COMMENT) { messages(limit: 500) { data } } } }`,
    );
    texts.push(
      ...me.conversations.flatMap(({ messages }) =>
        messages.map(({ data }) => (JSON.parse(data) as { text: string }).text),
      ),
    );
  }
  return texts;
}

test('despite network failures and killed apps, scores and comments are saved exactly once, and only the last choice counts for likes', async () => {
  const people = [await createUser('adviser@example.com'), await createUser('trainer@example.com')];
  const votesBefore = (await askFor(people[0]!)).documents.map(({ all }) => all.vote);
  const likedBefore = await Promise.all(
    people.map(async (user) => (await askFor(user)).documents.map(({ me }) => me.vote)),
  );
  for (const user of people) {
    user.reload();
    await user.phone.until(() => liked.every((docId) => user.phone.read(preview.selectors.documentById, docId)));
  }
  await live(people, CHANGES, (user) => expect(user.shown()).toEqual(user.wanted()));

  for (const user of people) {
    const known = await askFor(user);
    expect(known.me.gameHistory.map(({ score }) => score).toReversed()).toEqual(user.scores);
    expect(
      known.documents.filter(({ docId }) => user.wishes.has(docId)).map(({ docId, me }) => [docId, me.vote === 1]),
    ).toEqual(liked.filter((docId) => user.wishes.has(docId)).map((docId) => [docId, user.wishes.get(docId)]));
    const said = await readComments(user, discussed);
    for (const words of user.words) expect(said.filter((text) => text === words)).toEqual([words]);
  }
  const change = liked.map((docId, index) =>
    people.reduce(
      (sum, user, who) =>
        sum + (user.wishes.has(docId) ? Number(user.wishes.get(docId)) - likedBefore[who]![index]! : 0),
      0,
    ),
  );
  expect((await askFor(people[0]!)).documents.map(({ all }) => all.vote)).toEqual(
    votesBefore.map((votes, index) => votes + change[index]!),
  );
}, 900_000);

test('when one user plays on two devices, every game score is saved exactly once', async () => {
  const phones = [await createUser('expert@example.com'), await createUser('expert@example.com')];
  await live(phones, CHANGES / 4, () => {});

  const { me, documents: known } = await askFor(phones[0]!);
  const scores = me.gameHistory.map(({ score }) => score).toReversed();
  for (const phone of phones) expect(scores.filter((score) => phone.scores.includes(score))).toEqual(phone.scores);
  expect(scores).toHaveLength(phones.flatMap((phone) => phone.scores).length);
  for (const { docId, me: mine } of known) {
    const wishes = phones.flatMap((phone) => phone.wishes.get(docId) ?? []);
    if (wishes.length > 0) expect(wishes).toContain(mine.vote === 1);
  }
}, 900_000);

test('a pending like still shows after a restart, and is undone if the back end then rejects the like', async () => {
  const user = await createUser('adviser@example.com');
  const [docId] = liked as [string];
  user.reload();
  await user.phone.until(() => user.phone.read(preview.selectors.documentById, docId));
  const before = user.isLiked(docId);
  await backend.delayNext('handleVote', 500, { times: 2 });
  await backend.failNext('handleVote', { message: 'This document has gone.' }, { times: 2 });
  user.toggle(docId);
  await user.kill();
  expect(user.isLiked(docId)).toBe(!before);
  await user.phone.until(() => user.isLiked(docId) === before);
});
