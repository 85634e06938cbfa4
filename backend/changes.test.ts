import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

const backend = shareBackend();

test('a repeated mutation is executed only once, and a delayed mutation does not overwrite a newer value', async () => {
  const calls = createTestCalls(backend.url);
  const { id_token } = await calls.signIn('adviser@example.com');
  const ask = (query: string, change?: string) => calls.ask(query, {}, id_token, change);
  type Found = { docId: string; me: { vote: number }; pages: { pageId: string; data: string }[] };
  const found = (await ask('{ documents(types: [lesson], limit: 50) { docId me { vote } pages { pageId data } } }'))
    .data!.documents as Found[];
  const gameOf = ({ pages }: Found) => pages.find(({ data }) => data.includes('GameTemplate'));
  const lesson = found.find((each) => each.me.vote === 0 && gameOf(each))!;
  const [docId, pageId] = [lesson.docId, gameOf(lesson)!.pageId];
  const vote = (value: number, change: string) =>
    ask(`mutation handleVote { document(documentId: ${docId}) { notifyVote(vote: ${value}) { ack } } }`, change);
  const play = (change: string) =>
    ask(
      `mutation { document(documentId: ${docId}) { pageLearningScore(pageId: ${pageId}, score: 5) { ack } } }`,
      change,
    );

  await backend.delayNext('handleVote', 500);
  const late = vote(1, `phone 11 1 like%20${docId}`);
  await new Promise((done) => setTimeout(done, 100));
  await vote(0, `phone 12 1 like%20${docId}`);
  await late;
  const games = await Promise.all([play('phone 13 1'), play('phone 13 1'), play('phone 14 1'), play('tablet 13 1')]);
  expect(new Set(games.map((game) => JSON.stringify(game))).size).toBe(1);

  const { data } = await ask(
    `{ documents(docIds: [${docId}]) { me { vote } } me { gameHistory(documentId: ${docId}) { score } } }`,
  );
  expect(data).toEqual({
    documents: [{ me: { vote: 0 } }],
    me: { gameHistory: [{ score: 5 }, { score: 5 }, { score: 5 }] },
  });
});

test('a chat message that is posted twice with the same `backEndId` is stored once', async () => {
  const calls = createTestCalls(backend.url);
  const { id_token } = await calls.signIn('adviser@example.com');
  const post = () =>
    calls.ask(
      'mutation { conversation { postMessage(conversationId: 1, backEndId: "a1", message: { text: "Hi" }) { messageId } } }',
      {},
      id_token,
    );
  const first = await post();
  expect(first.data).toBeTruthy();
  expect(await post()).toEqual(first);
  await backend.duplicateMessages();
  expect(await post()).not.toEqual(first);
});
