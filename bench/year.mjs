/** Benchmark: the start-up time with a year of stored data, compared with an app that stores only the sign-in. */
import { legacy_createStore } from 'redux';
import * as conversations from '@/features/chat/data/conversations';
import * as document from '@/features/content/data/document';
import * as insight from '@/features/content/data/insight';
import * as preview from '@/features/content/data/preview';
import * as degreesRef from '@/features/learning/data/degreesRef';
import { memoryStorage } from '@/platform/storage/memoryStorage';
import { allEntries } from '@/src/core/largeMap';
import { persist } from '@/src/app/store/persistence';
import { rootReducer } from '@/src/app/store/reducer';
import { median } from './benchTools.mts';
import { openBrowser, serve, watchFor } from './browserTools.mjs';

/**
 * Visits that count for each of the three sets of data; the loop in `measureYear` runs one more,
 * whose times are dropped.
 */
const ROUNDS = 9;
/**
 * `conversations` and `documents` are totals that include the first day's own records. `messages`
 * is per conversation, so 100 conversations receive 100 × 20 = 2,000 messages.
 */
const YEAR = { conversations: 100, messages: 20, documents: 500, lessons: 60, insights: 20 };

/** These functions run in the browser, where they read or replace the state that the app has stored. */
const openStore = () =>
  new Promise((done) => Object.assign(indexedDB.open('state'), { onsuccess: ({ target }) => done(target.result) }));
/**
 * A string, not a function, because the source of `openStore` has to travel into the page with it.
 * The cursor visits the entries one by one; an empty result marks the end, where the database is
 * closed and the collected object becomes the value of `page.evaluate`.
 */
const readStored = `(${openStore})().then((database) => new Promise((done) => {
  const entries = {};
  const request = database.transaction('entries').objectStore('entries').openCursor();
  request.onsuccess = () => {
    if (!request.result) return database.close(), done(entries);
    entries[request.result.key] = request.result.value;
    request.result.continue();
  };
}))`;
/**
 * The entries are written into the script as a JSON literal. Clearing and filling share one
 * transaction, and the promise resolves only at `oncomplete`, so the page opened next finds the
 * whole new set and nothing of the previous one.
 */
const replaceStored = (entries) => `(${openStore})().then((database) => new Promise((done) => {
  const change = database.transaction('entries', 'readwrite');
  change.objectStore('entries').clear();
  for (const [key, text] of Object.entries(${JSON.stringify(entries)})) change.objectStore('entries').put(text, key);
  change.oncomplete = () => done(database.close());
}))`;

/**
 * Makes only as many copies as are missing from `count`, taking the originals in turn. With
 * `count` 5 and two originals it returns three copies, of the first, second and first, with ids
 * '900000' to '900002'. `originals` must not be empty, or `rename` receives undefined.
 */
const copies = (count, originals, rename) =>
  Array.from({ length: Math.max(0, count - originals.length) }, (_, index) =>
    rename(originals[index % originals.length], `${900_000 + index}`),
  );

/** Creates the stored data of a year of use, from copies of the first day's data. */
async function buildYearOfData(firstDay) {
  // This map is both the source of the restore and the place where the enlarged state is written;
  // the function returns its contents.
  const entries = new Map(Object.entries(firstDay));
  const store = legacy_createStore(rootReducer);
  const persistor = persist(store, {
    storage: memoryStorage(entries),
    secrets: memoryStorage(),
    // Reports the version stored with the first day's data, so that data and version agree during
    // the restore.
    version: () => firstDay['#version'],
  });
  // Must finish before the state is read, as the restored records are the originals for all copies
  // below.
  await persistor.restore();
  // A snapshot from before any copy is added: the originals below come from here, while the loop
  // over conversations reads the store afresh to include the added ones.
  const state = store.getState();

  const rooms = Object.values(state.conversations.conversationsByIds);
  for (const room of copies(YEAR.conversations, rooms, (original, conversationId) => ({ ...original, conversationId })))
    store.dispatch(conversations.actions.addConversation(room));
  const messages = Object.values(state.conversations.recentMessages).flat();
  for (const conversationId of Object.keys(store.getState().conversations.conversationsByIds)) {
    for (let count = 0; count < YEAR.messages; count += 1) {
      const messageId = `${conversationId}-${count}`;
      // Places the messages one minute apart, going back from now: number 0 is the newest and
      // number 19 is 19 minutes older.
      const sortDate = Date.now() - count * 60_000;
      store.dispatch(
        conversations.actions.addIncomingMessage({
          ...messages[count % messages.length],
          messageId,
          backEndId: messageId,
          conversationId,
          sortDate,
        }),
      );
    }
  }
  const seen = allEntries(state.preview.documentsByIds).map(([, thumb]) => thumb);
  const documents = copies(YEAR.documents, seen, (original, docId) => ({ ...original, docId }));
  // The same documents go into two parts of the state, the previews and the document list.
  store.dispatch(preview.actions.setDocumentsSuccess(documents));
  store.dispatch(document.actions.addDocumentList(documents));
  // One more than the year's lessons is asked for, so a single lesson kept on the first day leads
  // to 61 - 1 = 60 copies.
  for (const lesson of copies(YEAR.lessons + 1, Object.values(state.degreesRef.keptLessons), (original, lessonId) => ({
    ...original,
    lessonId,
  })))
    store.dispatch(degreesRef.actions.loadLessonSuccess(lesson));
  for (const article of copies(
    YEAR.insights + 1,
    Object.values(state.insight.recentInsights),
    (original, insightId) => ({ ...original, insightId }),
  ))
    store.dispatch(insight.actions.loadInsightSuccess(article));
  // The map is complete only after the flush, so this has to come before it is turned into the
  // result.
  await persistor.flush();
  persistor.stop();
  return Object.fromEntries(entries);
}

/** Simulates first use: signs in, then opens the feed, a conversation, a lesson and an article. */
async function simulateFirstDay(page, url) {
  await page.goto(url);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel(/^E-mail/).fill('adviser@example.com');
  await page.getByLabel('Password', { exact: true }).fill(process.env.DEMO_PASSWORD ?? 'Lumacrest1!');
  await page.getByRole('button', { name: 'Sign in' }).last().click();
  /** Waits for a persisted entry whose key starts with `start` and whose value contains `text`. Returns the key. */
  const find = async (start, text = '') => {
    const entries = await page.evaluate(readStored);
    // The text is sought in the stored value, which is a string. Without `text`, the key alone
    // decides, because every string includes the empty one.
    const found = Object.keys(entries).find((key) => key.startsWith(start) && entries[key].includes(text));
    if (found) return found;
    await page.waitForTimeout(100);
    return find(start, text);
  };
  // Takes the id from the key: 'preview.documentsByIds/42' gives '42'.
  const idOf = async (type) => (await find('preview.documentsByIds/', `"type":"${type}"`)).split('/')[1];
  // Both ids are awaited while this list is built, so the feed's documents must be stored before
  // the first navigation. Each path is paired with the entry that shows its visit has been saved.
  for (const [path, key] of [
    [`//lesson/${await idOf('lesson')}`, 'degreesRef.keptLessons/'],
    [`//insight/${await idOf('insight')}`, 'insight.recentInsights/'],
    ['//chat/conversation/1', 'conversations.recentMessages/'],
    ['//home', 'appCache.cache'],
  ]) {
    await page.evaluate((to) => void (location.hash = to), path);
    // The cache entry may exist already from an earlier screen, so for the feed its value must
    // also contain the path.
    await find(key, path === '//home' ? path : '');
  }
}

/** Starts the app with these persisted entries and returns the milliseconds until `text` is visible. */
async function measure(context, url, entries, text) {
  const page = await context.newPage();
  // Opens a plain JSON file of the same origin: this gives access to the app's database without
  // starting the app, which could otherwise write to it during the replacement.
  await page.goto(`${url}/static/version/en.json`);
  await page.evaluate(replaceStored(entries));
  // Registered only now, so that the watcher runs in the app's page and not in the JSON page
  // before it.
  await page.addInitScript(watchFor, text);
  await page.goto(url, { waitUntil: 'commit' });
  const milliseconds = await page.evaluate(() => globalThis.seen);
  await page.close();
  return milliseconds;
}

async function measureYear() {
  const { url, stop } = await serve('dist');
  const browser = await openBrowser();
  // All visits share this context and so its cache; only the stored entries differ between them.
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, locale: 'en-GB' });
  const page = await context.newPage();
  await simulateFirstDay(page, url);
  const firstDay = await page.evaluate(readStored);
  await page.close();
  // Keeps the version entry along with the session.
  const isSignIn = ([key]) => key.startsWith('auth.') || key === '#version';
  const phones = {
    signIn: Object.fromEntries(Object.entries(firstDay).filter(isSignIn)),
    firstDay,
    year: await buildYearOfData(firstDay),
  };
  const firstCard = JSON.parse(firstDay['homeFlow.idsFlow'])[0];
  // Stored previews may begin with a number and a space before the JSON: '17 {"title":"A"}'
  // becomes '{"title":"A"}'. The title of the first card is the text each visit waits for.
  const { title } = JSON.parse(firstDay[`preview.documentsByIds/${firstCard}`].replace(/^\d+ /, ''));

  const times = { signIn: [], firstDay: [], year: [] };
  // Runs ten rounds, 0 to 9. Each round visits all three sets in turn, so that a slow spell of the
  // machine touches them alike.
  for (let round = 0; round <= ROUNDS; round += 1)
    for (const [name, entries] of Object.entries(phones)) {
      const milliseconds = await measure(context, url, entries, title);
      // The first round is a warm-up and is discarded.
      if (round > 0) times[name].push(milliseconds);
    }
  await browser.close();
  await stop();

  const [signIn, day, year] = [median(times.signIn), median(times.firstDay), median(times.year)];
  // Counts the characters of the values, without the keys, in millions.
  const size = Object.values(phones.year).join('').length / 1e6;
  console.log(
    `start-up with a year of data, ${Object.keys(phones.year).length} entries, ${size.toFixed(1)} MB: ${year.toFixed(0)} ms to the feed`,
  );
  console.log(
    `with only the session stored: ${signIn.toFixed(0)} ms, ${(year / signIn).toFixed(2)} times as long (aim: at most 1.3)`,
  );
  console.log(`with one day of data: ${day.toFixed(0)} ms, ${(year / day).toFixed(2)} times as long`);
}

await measureYear();
