/** Benchmarks of the home feed: start-up time, scrolling, re-renders after a like, and memory use. */
import fs from 'node:fs';
import { stopBackendAndBrowser, openPhone, signIn, startBackendAndBrowser } from '../e2e/phone.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { median } from './benchTools.mts';
import { watchFor, watchFrames, watchCpuTime } from './browserTools.mjs';

const FOLDER = 'dist-feed';
const STARTS = 5;
const CPU_SLOWDOWN = 4;
const CARDS = 200;
/** How far the list is scrolled, in points. */
const DISTANCE = 40_000;
/** The speed of a fast swipe, in points per second. */
const SPEED = 5000;
const [FEW, MANY] = [50, 300];

/** Opens a new browser context, signs in and waits for the home feed. */
async function openFeed(search = '') {
  const phone = await openPhone({ link: `${search}#//home` });
  await signIn(phone.page, 'adviser@example.com');
  await phone.page
    .getByText(/^See comments/)
    .first()
    .waitFor();
  return { ...phone, session: await phone.context.newCDPSession(phone.page) };
}

/** Injected into the page: helpers that work with both the app's list and `FlatList`. */
function addPageTools() {
  const find = () =>
    [...document.querySelectorAll('div')].find(
      (each) =>
        each.scrollHeight > 3 * each.clientHeight &&
        each.clientHeight > 300 &&
        getComputedStyle(each).overflowY !== 'hidden',
    );
  window.tools = {
    find,
    /** Measures how long the list's bottom edge is blank. The returned function stops and returns the milliseconds. */
    watchBlankTime() {
      const list = find();
      const { bottom } = list.getBoundingClientRect();
      // Checks two points near the bottom edge, because one may be in the gap between two cards.
      const isEmpty = () =>
        [5, 50].every((up) => document.elementFromPoint(207, bottom - up).getBoundingClientRect().width > 400);
      let [empty, before, isOver] = [0, performance.now(), false];
      const check = (now) => {
        if (isEmpty()) empty += now - before;
        before = now;
        if (!isOver) requestAnimationFrame(check);
      };
      requestAnimationFrame(check);
      return () => {
        isOver = true;
        return empty;
      };
    },
  };
}

/** Runs in the page: scrolls to the end of the list, slowly enough for images to load. */
async function fling() {
  const frame = () => new Promise(requestAnimationFrame);
  const list = window.tools.find();
  list.scrollTop = 0;
  for (let [before, atEnd] = [await frame(), 0]; atEnd < 500;) {
    const now = await frame();
    const isAtEnd = list.scrollTop + list.clientHeight >= list.scrollHeight - 5;
    atEnd = isAtEnd ? atEnd + now - before : 0;
    list.scrollTop += 10 * Math.min(now - before, 50);
    before = now;
  }
}

/** Starts the app at `url` with its persisted state, and returns the milliseconds until `text` is visible. */
async function startAt(context, url, text) {
  const page = await context.newPage();
  await page.addInitScript(watchFor, text);
  await page.goto(url, { waitUntil: 'commit' });
  const milliseconds = await page.evaluate(() => globalThis.seen);
  await page.close();
  return milliseconds;
}

async function measureStarts(url) {
  const { page, context } = await openFeed();
  await page.waitForTimeout(2000);
  const card = await page.evaluate(() => window.feed.firstTitle());
  await page.getByText('Chat', { exact: true }).click();
  const row = page.getByRole('listitem').first();
  await row.waitFor();
  await page.waitForTimeout(2000);
  const conversation = (await row.innerText()).split('\n').find((line) => line.length > 3);
  await page.close();
  const times = { card: [], conversation: [] };
  for (let round = 0; round < STARTS; round += 1) {
    times.card.push(await startAt(context, `${url}/#//home`, card));
    times.conversation.push(await startAt(context, `${url}/#//chat`, conversation));
  }
  await context.close();
  return { card: median(times.card), conversation: median(times.conversation) };
}

/** Scrolls a list and returns the dropped frames, the seconds without a visible card, and the CPU time. */
async function measureScroll({ page, context, session }, list) {
  await page.evaluate(() => window.feed.show());
  await page.evaluate((name) => window.feed.show(name), list);
  await page.waitForTimeout(1000);
  await page.evaluate((count) => window.feed.fill(count), CARDS);
  await page.waitForTimeout(1000);
  const work = await watchCpuTime(page);
  const place = () => page.evaluate(() => window.tools.find().scrollTop);
  const before = await work();
  await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  await page.evaluate(() => void (window.readBlankTime = window.tools.watchBlankTime()));
  const endWatch = await watchFrames(context.browser());
  const start = Date.now();
  // Repeat until the distance is covered: scrolling stops early if the list has not yet rendered enough cards.
  for (let left = DISTANCE; left > 1; left = DISTANCE - (await place())) {
    await session.send('Input.synthesizeScrollGesture', {
      x: 200,
      y: 450,
      yDistance: -left,
      speed: SPEED,
      gestureSourceType: 'mouse',
      preventFling: true,
    });
  }
  const seconds = (Date.now() - start) / 1000;
  const frames = await endWatch();
  const empty = (await page.evaluate(() => window.readBlankTime())) / 1000;
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return { ...frames, seconds, empty, work: ((await work()) - before) / 1000 };
}

/** The memory of the renderer process and the JS heap in megabytes, after garbage collection. */
async function measureMemory({ page, session }) {
  await page.waitForTimeout(3000);
  await session.send('HeapProfiler.collectGarbage');
  await page.waitForTimeout(1000);
  const script =
    (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'JSHeapUsedSize').value /
    2 ** 20;
  const tracing = await page.context().browser().newBrowserCDPSession();
  const { processInfo } = await tracing.send('SystemInfo.getProcessInfo');
  await tracing.detach();
  const sizeOf = ({ id }) =>
    Number(/^VmRSS:\s+(\d+)/m.exec(fs.readFileSync(`/proc/${id}/status`, 'utf8'))?.[1] ?? 0) / 1024;
  const whole = Math.max(...processInfo.filter(({ type }) => type === 'renderer').map(sizeOf));
  return { script, page: whole };
}

async function measureCards(reader) {
  const sizes = [];
  for (const count of [FEW, MANY]) {
    await reader.page.evaluate((cards) => window.feed.fill(cards), count);
    await reader.page.evaluate(fling);
    sizes.push(await measureMemory(reader));
  }
  return sizes;
}

async function measureLike() {
  const { page, context } = await openFeed('?profile');
  await page.waitForTimeout(3000);
  const { docId, rendered } = await page.evaluate(() => window.feed.like());
  await context.close();
  return { own: rendered.filter((id) => id === docId).length, others: rendered.filter((id) => id !== docId).length };
}

await bundleForWeb(FOLDER, 'bench/pages/feed.tsx');
process.env.CHROMIUM = findChromium();
const { url } = await startBackendAndBrowser({ appFolder: FOLDER });

const { card, conversation } = await measureStarts(url);
console.log(
  `first card: ${card.toFixed(0)} ms, first conversation ${conversation.toFixed(0)} ms, ${(card / conversation).toFixed(2)} times (aim: at most 1.1)`,
);

const { own, others } = await measureLike();
console.log(`liking a card re-renders ${own} liked card and ${others} others (aim: 1 and 0)`);

const reader = await openFeed('?lists');
await reader.session.send('Performance.enable', { timeDomain: 'threadTicks' });
await reader.page.evaluate(addPageTools);
const [few, many] = await measureCards(reader);
console.log(
  `memory after ${MANY} cards: ${many.page.toFixed(0)} MB, after ${FEW} ${few.page.toFixed(0)} MB, ${(many.page / few.page).toFixed(2)} times (aim: at most 1.3); JS heap ${many.script.toFixed(0)} and ${few.script.toFixed(0)} MB`,
);

// Compares React Native's `FlatList` with the app's own list. By now, all images are cached for both.
const [native, app] = [await measureScroll(reader, 'native'), await measureScroll(reader, 'app')];
const describe = ({ dropped, all, seconds, empty, work }) =>
  `${dropped} of ${all} frames dropped in ${seconds.toFixed(0)} s, ${empty.toFixed(1)} s blank, ${work.toFixed(0)} s of CPU time`;
console.log(
  `scrolling ${DISTANCE} points of a feed with ${CARDS} cards: ${describe(app)}; FlatList: ${describe(native)} (aim: half of FlatList's dropped frames, or under 1 %)`,
);
await stopBackendAndBrowser();
