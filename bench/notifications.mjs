/** Benchmark: the CPU time to open and scroll a list of 1,000 notifications versus 26, in the production bundle. */
import { stopBackendAndBrowser, openPhone, startBackendAndBrowser } from '../e2e/phone.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { median } from './benchTools.mts';
import { drag, watchCpuTime } from './browserTools.mjs';

const FOLDER = 'dist-notifications';
const ROUNDS = 9;
const SWIPES = 12;
/** The length of a swipe, in points. Short enough that the swipes never reach the end of the list. */
const SWIPE_DISTANCE = 180;
/** The touch points of an upward swipe. The finger rests before release, to avoid momentum scrolling. */
const UP = Array.from({ length: 20 }, (_, step) => ({ x: 200, y: 600 - (SWIPE_DISTANCE * Math.min(step, 10)) / 10 }));
const DOWN = UP.map(({ x, y }) => ({ x, y: 1200 - SWIPE_DISTANCE - y }));
const goTo = (page, place) => page.evaluate((path) => void (location.hash = path), `//${place}`);

/** Runs in the page: scrolls down until the list has loaded all its pages. */
async function loadAll() {
  const pause = () => new Promise((done) => setTimeout(done, 200));
  const list = [...document.querySelectorAll('ul')].findLast((each) => each.checkVisibility());
  for (let [height, still] = [0, 0]; still < 5; still = list.scrollHeight === height ? still + 1 : 0) {
    height = list.scrollHeight;
    list.scrollTop = height;
    await pause();
  }
}

async function open(email) {
  const { page } = await openPhone({ as: email, link: '#//home' });
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  const work = await watchCpuTime(page);
  await goTo(page, 'notifications');
  await page.getByText('has news for you').first().waitFor();
  await page.evaluate(loadAll);
  return { page, session: await page.context().newCDPSession(page), work };
}

/** CPU milliseconds for opening the list and for scrolling it. */
async function measure({ page, session, work }) {
  await goTo(page, 'home');
  await page.waitForTimeout(700);
  const start = await work();
  await goTo(page, 'notifications');
  await page.waitForTimeout(1500);
  const opened = await work();
  for (let swipe = 0; swipe < SWIPES; swipe += 1) await drag(session, swipe < SWIPES / 2 ? UP : DOWN);
  await page.waitForTimeout(300);
  return { open: opened - start, scroll: (await work()) - opened };
}

await bundleForWeb(FOLDER);
process.env.CHROMIUM = findChromium();
const backend = await startBackendAndBrowser({ appFolder: FOLDER });
await backend.comment('1', 1000);
const phones = { many: await open('adviser@example.com'), few: await open('trainer@example.com') };
const results = { many: [], few: [] };
for (let round = 0; round < ROUNDS; round += 1)
  for (const name of Object.keys(phones)) results[name].push(await measure(phones[name]));
for (const [what, verb] of Object.entries({ open: 'opens in', scroll: 'scrolls down and up in' })) {
  const [many, few] = [results.many, results.few].map((rounds) => median(rounds.map((each) => each[what])));
  console.log(
    `a list of 1,000 notifications ${verb} ${many.toFixed(0)} ms of CPU time, one of 26 in ${few.toFixed(0)} ms, ${(many / few).toFixed(2)} times (aim: at most 1.5)`,
  );
}
await stopBackendAndBrowser();
