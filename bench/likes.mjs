/** What one like costs with 5,000 documents held against 50, and how much is drawn again for it. */
import { chromium } from 'playwright-core';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { stop } from '../tools/processes.mjs';
import { serve } from './start.mjs';

const ROUNDS = 5;
const LIKES = 100;
const median = (numbers) => numbers.toSorted((one, other) => one - other)[Math.floor(numbers.length / 2)];

await bundleForWeb('dist-likes', 'bench/pages/likes.tsx');
const { server, url } = await serve('dist-likes');
const browser = await chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking'] });

/** A phone that has never seen the app. */
async function open(held) {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 } });
  const page = await context.newPage();
  await page.goto(`${url}?held=${held}`);
  await page.getByRole('button').nth(20).waitFor();
  return { page, close: () => context.close() };
}

const times = { 50: [], 5000: [] };
for (let round = 0; round < ROUNDS; round += 1)
  for (const held of [50, 5000]) {
    const { page, close } = await open(held);
    await page.evaluate('time(30)');
    times[held].push(median(await page.evaluate(`time(${LIKES})`)));
    await close();
  }
// The quietest round of each: other work on the machine only ever adds.
const [few, many] = [Math.min(...times[50]), Math.min(...times[5000])];
console.log(`one like with 5,000 documents held: ${many.toFixed(2)} ms, with 50: ${few.toFixed(2)} ms, ${(many / few).toFixed(2)} times (aim: at most 1.2)`);

const { page, close } = await open(5000);
const { liked, drawn } = await page.evaluate('redraws()');
const others = drawn.filter((id) => id !== liked).length;
console.log(`50 documents on screen, one is liked: ${drawn.length - others} drawing of its own buttons, ${others} of others (aim: 1 and 0)`);
await close();
await browser.close();
stop(server);
