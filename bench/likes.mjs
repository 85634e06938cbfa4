/** Benchmark: the cost of one like with 5,000 documents in the store versus 50, and the re-renders it causes. */
import { median } from './benchTools.mts';
import { openBrowser, serve, watchCpuTime } from './browserTools.mjs';

const ROUNDS = 5;
const LIKES = 100;

const { url, stop } = await serve('dist-likes', 'bench/pages/likes.tsx');
const browser = await openBrowser();

/** Opens the benchmark page in a new browser context, with `held` documents in the store. */
async function open(held) {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 } });
  const page = await context.newPage();
  await page.goto(`${url}?held=${held}`);
  await page.getByRole('button').nth(20).waitFor();
  return { page, close: () => context.close() };
}

/** CPU milliseconds per like. */
async function measure(held) {
  const { page, close } = await open(held);
  const spent = await watchCpuTime(page);
  await page.evaluate('like(50)');
  const before = await spent();
  await page.evaluate(`like(${LIKES})`);
  const after = await spent();
  await close();
  return (after - before) / LIKES;
}

const times = { 50: [], 5000: [] };
for (let round = 0; round < ROUNDS; round += 1) for (const held of [50, 5000]) times[held].push(await measure(held));
const [few, many] = [median(times[50]), median(times[5000])];
console.log(
  `one like with 5,000 documents in the store: ${many.toFixed(2)} ms, with 50: ${few.toFixed(2)} ms, ${(many / few).toFixed(2)} times (aim: at most 1.2)`,
);

const { page, close } = await open(5000);
const { liked, rendered } = await page.evaluate('rerenders()');
const others = rendered.filter((id) => id !== liked).length;
console.log(
  `50 documents on screen, one is liked: ${rendered.length - others} render of its buttons, ${others} of others (aim: 1 and 0)`,
);
await close();
await browser.close();
await stop();
