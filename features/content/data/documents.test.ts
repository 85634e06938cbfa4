import { type RunningBackend, startBackend } from '@/backend/testing';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as document from './document';
import * as insight from './insight';
import { insightRequest } from './loadInsight';
import * as preview from './preview';

let backend: RunningBackend;
let alice: RunningApp;

beforeAll(async () => {
  backend = await startBackend();
  alice = await startApp({ backend, as: 'adviser@example.com' });
});
afterEach(() => backend.clear());
afterAll(async () => {
  alice.stop();
  await backend.stop();
});

const operations = async (name: string) => (await backend.received()).filter((arrival) => arrival.name === name);
const likesOf = async (docId: string) =>
  (
    await alice.ask<{ documents: { all: { vote: number }; me: { vote: number; bookmark: number } }[] }>(
      `{ documents(docIds: [${docId}]) { all { vote } me { vote bookmark } } }`,
    )
  ).documents[0]!;
const shown = (docId: string) => alice.read(document.selectors.documentStatus, 'bothLike', docId);
/** Some documents of a kind, as a list shows them. */
async function list(type: 'insight' | 'card' | 'lesson', length = 4) {
  alice.send(preview.actions.requestDocuments('', 0, length, true, { types: [type] }));
  await alice.until((state) => state.preview.isFetching);
  await alice.until((state) => !state.preview.isFetching);
  return alice.read(preview.selectors.documentsIds);
}

test('five quick taps end in one like, two documents liked at once both arrive, and the counts are right by one', async () => {
  const [first, second] = (await list('insight')) as [string, string];
  const before = [await likesOf(first), await likesOf(second)];
  const isLiked = () => alice.read(document.selectors.meLike, first);
  const wasLiked = isLiked();
  for (let tap = 0; tap < 5; tap += 1) alice.send(document.actions.requestVote(first, isLiked()));
  alice.send(document.actions.requestVote(second, alice.read(document.selectors.meLike, second)));
  expect([isLiked(), shown(first).vote]).toEqual([!wasLiked, before[0]!.all.vote + (wasLiked ? -1 : 1)]);

  await alice.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  for (const [index, docId] of [first, second].entries()) {
    const after = await likesOf(docId);
    expect(after.me.vote).toBe(1 - before[index]!.me.vote);
    expect(after.all.vote).toBe(before[index]!.all.vote + (after.me.vote === 1 ? 1 : -1));
    expect(shown(docId)).toEqual({ meLike: after.me.vote === 1, vote: after.all.vote });
  }
});
