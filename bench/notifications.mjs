/** A list of 1,000 notifications in the built app against one of 26: the work of opening it, and of a way down and up. */
import { endWorld, openPhone, signIn, startWorld } from '../e2e/phone.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { median } from './benchTools.mts';
import { drag, watchWork } from './browserTools.mjs';

const FOLDER = 'dist-notifications';
const ROUNDS = 9;
const TURNS = 12;
/** Points that each of them scrolls: in half of them, the shorter list does not reach its end. */
const TURN = 180;
/** The finger rests before it lets go, so that nothing glides on. */
const UP = Array.from({ length: 20 }, (_, step) => ({ x: 200, y: 600 - (TURN * Math.min(step, 10)) / 10 }));
const DOWN = UP.map(({ x, y }) => ({ x, y: 1200 - TURN - y }));
const goTo = (page, place) => page.evaluate((path) => void (location.hash = path), `//${place}`);

/** Runs in the page: down to the end, page after page. */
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
  const { page } = await openPhone({ link: '#//home' });
  await signIn(page, email);
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  const work = await watchWork(page);
  await goTo(page, 'notifications');
  await page.getByText('wrote about').first().waitFor();
  await page.evaluate(loadAll);
  return { page, session: await page.context().newCDPSession(page), work };
}

/** Milliseconds that the page works. */
async function measure({ page, session, work }) {
  await goTo(page, 'home');
  await page.waitForTimeout(700);
  const start = await work();
  await goTo(page, 'notifications');
  await page.waitForTimeout(1500);
  const opened = await work();
  for (let turn = 0; turn < TURNS; turn += 1) await drag(session, turn < TURNS / 2 ? UP : DOWN);
  await page.waitForTimeout(300);
  return { open: opened - start, scroll: (await work()) - opened };
}

await bundleForWeb(FOLDER);
process.env.CHROMIUM = findChromium();
const backend = await startWorld({ appFolder: FOLDER });
await backend.comment('1', 1000);
const phones = { many: await open('adviser@example.com'), few: await open('trainer@example.com') };
const results = { many: [], few: [] };
for (let round = 0; round < ROUNDS; round += 1)
  for (const name of Object.keys(phones)) results[name].push(await measure(phones[name]));
for (const [what, words] of Object.entries({ open: 'opens with', scroll: 'goes down and up with' })) {
  const [many, few] = [results.many, results.few].map((rounds) => median(rounds.map((each) => each[what])));
  console.log(
    `a list of 1,000 notifications ${words} ${many.toFixed(0)} ms of work, one of 26 with ${few.toFixed(0)} ms, ${(many / few).toFixed(2)} times (aim: at most 1.5)`,
  );
}
await endWorld();
