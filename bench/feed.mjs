/**
 * The home feed in the built app: its first card against the first conversation, the way through 200 cards against React
 * Native's own list with the same cards, what one like draws again, and the memory that many cards take.
 */
import fs from 'node:fs';
import { endWorld, openPhone, signIn, startWorld } from '../e2e/phone.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { median } from './benchTools.mts';
import { watchFor, watchFrames, watchWork } from './browserTools.mjs';

const FOLDER = 'dist-feed';
const STARTS = 5;
const SLOWED = 4;
const CARDS = 200;
/** Points for the way through the cards, and points a second: a thumb in a hurry. */
const WAY = 40_000;
const SPEED = 5000;
const [FEW, MANY] = [50, 300];

/** A phone whose user has just arrived on the home page. */
async function openFeed(search = '') {
  const phone = await openPhone({ link: `${search}#//home` });
  await signIn(phone.page, 'adviser@example.com');
  await phone.page
    .getByText(/^See comments/)
    .first()
    .waitFor();
  return { ...phone, session: await phone.context.newCDPSession(phone.page) };
}

/** Put into the page: finds the list, whichever it is. */
function addTools() {
  const find = () =>
    [...document.querySelectorAll('div')].find(
      (each) =>
        each.scrollHeight > 3 * each.clientHeight &&
        each.clientHeight > 300 &&
        getComputedStyle(each).overflowY !== 'hidden',
    );
  window.tools = {
    find,
    /** Milliseconds for which nothing stood at the list's lower edge, until it is asked. */
    watchEmptiness() {
      const list = find();
      const { bottom } = list.getBoundingClientRect();
      // Between two cards there is less room than between the two places.
      const isEmpty = () =>
        [5, 50].every((up) => document.elementFromPoint(207, bottom - up).getBoundingClientRect().width > 400);
      let [empty, before, isOver] = [0, performance.now(), false];
      const look = (now) => {
        if (isEmpty()) empty += now - before;
        before = now;
        if (!isOver) requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
      return () => {
        isOver = true;
        return empty;
      };
    },
  };
}

/** Runs in the page: down to the end, as fast as pictures can follow. */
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

/** Milliseconds until the text is seen, at a start with everything that the last run has left. */
async function startAt(context, address, text) {
  const page = await context.newPage();
  await page.addInitScript(watchFor, text);
  await page.goto(address, { waitUntil: 'commit' });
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

/**
 * The way through the cards, of the same length and at the same speed for either list: frames that the browser lost, the time
 * in which the reader saw no card, and the seconds that the page worked.
 */
async function measureScroll({ page, context, session }, list) {
  await page.evaluate(() => window.feed.show());
  await page.evaluate((name) => window.feed.show(name), list);
  await page.waitForTimeout(1000);
  await page.evaluate((count) => window.feed.fill(count), CARDS);
  await page.waitForTimeout(1000);
  const work = await watchWork(page);
  const place = () => page.evaluate(() => window.tools.find().scrollTop);
  const before = await work();
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  await page.evaluate(() => void (window.tellEmptiness = window.tools.watchEmptiness()));
  const endWatch = await watchFrames(context.browser());
  const start = Date.now();
  // A list whose end comes before its cards lets its reader wait there.
  for (let left = WAY; left > 1; left = WAY - (await place())) {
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
  const empty = (await page.evaluate(() => window.tellEmptiness())) / 1000;
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return { ...frames, seconds, empty, work: ((await work()) - before) / 1000 };
}

/** Megabytes that the page's process and its script hold once everything has come to rest. */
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
  const { docId, drawn } = await page.evaluate(() => window.feed.like());
  await context.close();
  return { own: drawn.filter((id) => id === docId).length, others: drawn.filter((id) => id !== docId).length };
}

await bundleForWeb(FOLDER, 'bench/pages/feed.tsx');
process.env.CHROMIUM = findChromium();
const { url } = await startWorld({ appFolder: FOLDER });

const { card, conversation } = await measureStarts(url);
console.log(
  `first card: ${card.toFixed(0)} ms, first conversation ${conversation.toFixed(0)} ms, ${(card / conversation).toFixed(2)} times (aim: at most 1.1)`,
);

const { own, others } = await measureLike();
console.log(`one card is liked: ${own} is drawn again, ${others} others (aim: 1 and 0)`);

const reader = await openFeed('?lists');
await reader.session.send('Performance.enable', { timeDomain: 'threadTicks' });
await reader.page.evaluate(addTools);
const [few, many] = await measureCards(reader);
console.log(
  `memory after ${MANY} cards: ${many.page.toFixed(0)} MB, after ${FEW} ${few.page.toFixed(0)} MB, ${(many.page / few.page).toFixed(2)} times (aim: at most 1.3); of it the script's ${many.script.toFixed(0)} and ${few.script.toFixed(0)} MB`,
);

// Both lists meet pictures and code that the page knows already.
const [native, app] = [await measureScroll(reader, 'native'), await measureScroll(reader, 'app')];
const tell = ({ lost, all, seconds, empty, work }) =>
  `${lost} of ${all} frames lost in ${seconds.toFixed(0)} s, ${empty.toFixed(1)} s without a card, ${work.toFixed(0)} s of work`;
console.log(
  `${WAY} points of a feed with ${CARDS} cards: ${tell(app)}; React Native's own list: ${tell(native)} (aim: half of its lost frames, or under 1 %)`,
);
await endWorld();
