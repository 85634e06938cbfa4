/**
 * The home feed in the built app: its first card against the first conversation, the way through 200 cards against React
 * Native's own list with the same cards, what one like draws again, and the memory that many cards take.
 */
import fs from 'node:fs';
import { endWorld, openPhone, signIn, startWorld } from '../e2e/phone.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { watchFrames } from './player.mjs';
import { watchFor } from './start.mjs';

const FOLDER = 'dist-feed';
const STARTS = 9;
const ROUNDS = 3;
const SLOWED = 4;
const CARDS = 200;
/** Points that a card takes, more or less. */
const CARD = 480;
const [FEW, MANY] = [50, 300];
const median = (numbers) => numbers.toSorted((one, other) => one - other)[Math.floor(numbers.length / 2)];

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

/** Runs in the page: down to the end at the speed of a hard fling. */
async function fling() {
  const frame = () => new Promise(requestAnimationFrame);
  const list = [...document.querySelectorAll('div')].find(
    (each) => each.scrollHeight > 3 * each.clientHeight && each.clientHeight > 300 && getComputedStyle(each).overflowY !== 'hidden',
  );
  list.scrollTop = 0;
  for (let [before, atEnd] = [await frame(), 0]; atEnd < 500;) {
    const now = await frame();
    const isAtEnd = list.scrollTop + list.clientHeight >= list.scrollHeight - 5;
    atEnd = isAtEnd ? atEnd + now - before : 0;
    list.scrollTop += 4 * Math.min(now - before, 50);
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

/** Frames that the browser showed and lost on the way through the cards, and the seconds that its page worked for them. */
async function measureScroll(search) {
  const { page, context, session } = await openFeed(search);
  await page.evaluate((count) => window.feed.fill(count), CARDS);
  await page.waitForTimeout(1000);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const work = async () => (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration').value;
  const before = await work();
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  const endWatch = await watchFrames(context.browser());
  await page.mouse.move(200, 450);
  for (let turn = 0; turn < CARDS; turn += 1) {
    await page.mouse.wheel(0, CARD);
    await page.waitForTimeout(50);
  }
  const { all, lost } = await endWatch();
  const seconds = (await work()) - before;
  await context.close();
  return { all, lost, seconds };
}

/** Megabytes that the page's process and its script hold once everything has come to rest. */
async function measureMemory({ page, session }) {
  await page.waitForTimeout(3000);
  await session.send('HeapProfiler.collectGarbage');
  await page.waitForTimeout(1000);
  const script = (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'JSHeapUsedSize').value / 2 ** 20;
  const tracing = await page.context().browser().newBrowserCDPSession();
  const { processInfo } = await tracing.send('SystemInfo.getProcessInfo');
  await tracing.detach();
  const sizeOf = ({ id }) => Number(/^VmRSS:\s+(\d+)/m.exec(fs.readFileSync(`/proc/${id}/status`, 'utf8'))?.[1] ?? 0) / 1024;
  const whole = Math.max(...processInfo.filter(({ type }) => type === 'renderer').map(sizeOf));
  return { script, page: whole };
}

async function measureCards() {
  const reader = await openFeed();
  await reader.session.send('Performance.enable');
  const sizes = [];
  for (const count of [FEW, MANY]) {
    await reader.page.evaluate((cards) => window.feed.fill(cards), count);
    await reader.page.evaluate(fling);
    sizes.push(await measureMemory(reader));
  }
  await reader.context.close();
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

const scrolls = { app: [], native: [] };
for (let round = 0; round < ROUNDS; round += 1) {
  scrolls.app.push(await measureScroll(''));
  scrolls.native.push(await measureScroll('?list=native'));
}
const tell = (rounds) => {
  const [lost, all, seconds] = ['lost', 'all', 'seconds'].map((what) => median(rounds.map((each) => each[what])));
  return `${lost} of ${all} frames lost, ${seconds.toFixed(1)} s of work`;
};
console.log(`through ${CARDS} cards: ${tell(scrolls.app)}; React Native's own list: ${tell(scrolls.native)} (aim: half of its lost frames, or under 1 %)`);

const [few, many] = await measureCards();
console.log(
  `memory after ${MANY} cards: ${many.page.toFixed(0)} MB, after ${FEW} ${few.page.toFixed(0)} MB, ${(many.page / few.page).toFixed(2)} times (aim: at most 1.3); of it the script's ${many.script.toFixed(0)} and ${few.script.toFixed(0)} MB`,
);
await endWorld();
