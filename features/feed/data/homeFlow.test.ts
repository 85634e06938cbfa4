import { shareBackend } from '@/backend/testing';
import * as preview from '@/features/content/data/preview';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import { actions, LOAD_FLOW, selectors } from './homeFlow';

const backend = shareBackend();
let alice = shareApp(backend);

beforeAll(async () => {
  jest.spyOn(console, 'info').mockImplementation(() => {});
});

const ids = () => alice.read(selectors.idsFlow);
const isDone = () => !alice.read(selectors.isRefreshing) && alice.read(app.selectors.request, LOAD_FLOW).done;
async function loadPage() {
  const { count } = alice.read(app.selectors.request, LOAD_FLOW);
  alice.dispatch(actions.requestLoadFlow());
  await alice.until(
    (state) => app.selectors.request(state, LOAD_FLOW).count > count && app.selectors.request(state, LOAD_FLOW).done,
  );
}

test('pages through the feed without gaps or duplicates while new documents are published', async () => {
  alice.dispatch(actions.requestLoadUpdate());
  await alice.until(() => ids().length === 10 && isDone());
  const first = ids();
  // Publishing 11 documents shifts the offsets: the next page then repeats documents that are already in the feed.
  const fresh: string[] = [];
  for (let count = 0; count < 11; count += 1) fresh.push(await backend.publish());
  alice.dispatch(app.actions.appResume());
  await alice.until(selectors.hasUpdate);
  expect(alice.read(selectors.nextFlowCount)).toBe('+10');
  await loadPage();
  await loadPage();
  expect(ids().slice(0, 10)).toEqual(first);
  expect(ids().length).toBeGreaterThan(18);
  expect(new Set(ids()).size).toBe(ids().length);
  expect(ids().some((id) => fresh.includes(id))).toBe(false);
});

test('pull to refresh adds new documents at the top, or replaces the feed if the whole first page is new', async () => {
  const refresh = async (docId: string) => {
    alice.dispatch(actions.requestRefresh());
    await alice.until(() => ids().includes(docId) && isDone());
  };
  // This page is still in flight when the feed is replaced, and must be discarded.
  await backend.lagNext('flowLoad', 300);
  alice.dispatch(actions.requestLoadFlow());
  await refresh(await backend.publish());
  expect(ids()).toHaveLength(10);
  const before = ids();
  const docId = await backend.publish();
  await refresh(docId);
  expect(ids().indexOf(docId)).toBe(0);
  expect(ids().slice(-before.length)).toEqual(before);
});

test('after a restart the saved feed is shown, and newer documents are counted but held back until the user asks for them', async () => {
  const [top] = ids();
  const published = [await backend.publish(), await backend.publish(), await backend.publish()];
  alice = await alice.restart();
  expect(ids()[0]).toBe(top);
  expect(alice.read(preview.selectors.documentById, top!)?.title).toBeTruthy();

  alice.dispatch(actions.requestLoadUpdate());
  await alice.until(selectors.hasUpdate);
  expect(alice.read(selectors.nextFlowCount)).toBe('3');
  expect(ids().some((id) => published.includes(id))).toBe(false);
  alice.dispatch(actions.requestAcceptUpdate());
  await alice.until((state) => !selectors.hasUpdate(state));
  expect(ids().slice(0, 3).toSorted()).toEqual(published.toSorted());
  // 'waiting' means idle with more pages to load, even before the first page request after a restart.
  expect(alice.read(selectors.listState)).toBe('waiting');
});

test('detects new documents when the app resumes, and shows them after a pull to refresh', async () => {
  const before = ids();
  const docId = await backend.publish();
  alice.dispatch(app.actions.appResume());
  await alice.until(selectors.hasUpdate);
  expect(alice.read(selectors.nextFlowCount)).toBe('1');
  expect(ids()).toEqual(before);

  alice.dispatch(actions.requestRefresh());
  await alice.until((state) => !selectors.hasUpdate(state));
  expect(ids()).toEqual([docId, ...before]);
});

/** Simulates a server that leaves out some documents of each page. */
function filterPages(keep: (page: { docId: string }[]) => { docId: string }[]) {
  const request = globalThis.fetch;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...call) => {
    const response = await request(...call);
    const { data } = (await response
      .clone()
      .json()
      .catch(() => ({}))) as { data?: { flow?: { docId: string }[] } };
    return data?.flow ? Response.json({ data: { flow: keep(data.flow) } }) : response;
  });
}
const isComplete = () => alice.read(selectors.listState) === 'complete';

test('loads the whole feed although some pages are not full, and asks again after an empty page', async () => {
  filterPages((page) => page.slice(0, -1));
  while (!isComplete()) await loadPage();
  jest.restoreAllMocks();
  const count = ids().length;
  expect(count).toBeGreaterThan(40);
  await loadPage();
  expect(ids()).toHaveLength(count + 1);
});

test.each([0, 12])('loads what comes after 18 withdrawn documents in a row, from place %i on', async (place) => {
  const { flow } = await alice.ask<{ flow: { docId: string }[] }>('{ flow(limit: 100) { docId } }');
  const all = flow.map(({ docId }) => docId);
  const withdrawn = all.splice(place, 18);
  filterPages((page) => page.filter(({ docId }) => !withdrawn.includes(docId)));
  alice.dispatch(actions.clearFlow());
  for (let asked = 0; asked < 4; asked += 1) await loadPage();
  const count = ids().length;
  expect(count).toBeGreaterThan(20);
  alice.dispatch(actions.requestRefresh());
  await alice.until(isDone);
  jest.restoreAllMocks();
  expect(ids()).toEqual(all.slice(0, count));
});

test('a feed whose server starts over after the last document is complete', async () => {
  const { flow } = await alice.ask<{ flow: { docId: string }[] }>('{ flow(limit: 25) { docId } }');
  const all = flow.map(({ docId }) => docId);
  filterPages((page) => [...page.filter(({ docId }) => all.includes(docId)), ...flow].slice(0, 10));
  alice.dispatch(actions.clearFlow());
  while (!isComplete()) await loadPage();
  jest.restoreAllMocks();
  expect(ids()).toEqual(all);
});

test('does not request the same documents again and again if the server leaves out most of them', async () => {
  let requestCount = 0;
  filterPages((page) => {
    requestCount += 1;
    return page.filter(({ docId }) => Number(docId) % 3 === 0);
  });
  alice.dispatch(actions.clearFlow());
  for (let asked = 0; asked < 10; asked += 1) await loadPage();
  jest.restoreAllMocks();
  expect(requestCount).toBeLessThan(ids().length);
});

test('keeps the feed when loading fails offline', async () => {
  const before = ids();
  await backend.makeUnreachable();
  alice.dispatch(actions.requestRefresh());
  await loadPage();
  expect(ids()).toEqual(before);
  expect(alice.read(selectors.listState)).toBe('failed');
});
