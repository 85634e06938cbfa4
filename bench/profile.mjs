/** Benchmark: the time to open a conversation's profile with many images and members, compared with few. */
import { median } from './benchTools.mts';
import { openBrowser, serve } from './browserTools.mjs';

const ROUNDS = 9;
const CPU_SLOWDOWN = 4;
const SIZES = { few: 'pictures=5&members=5', many: 'pictures=5000&members=100' };

const { url, stop } = await serve('dist-profile', 'bench/pages/profile.tsx');
const browser = await openBrowser();
const times = { few: [], many: [] };
for (let round = 0; round < ROUNDS; round += 1)
  for (const [name, size] of Object.entries(SIZES)) {
    const page = await browser.newPage({ viewport: { width: 414, height: 896 } });
    await page.goto(`${url}?${size}`);
    await page.waitForFunction('window.openProfile');
    await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
    times[name].push(await page.evaluate('openProfile()'));
    await page.close();
  }
const [few, many] = [median(times.few), median(times.many)];
console.log(
  `a conversation's profile screen with 5,000 images and 100 members opens in ${many.toFixed(0)} ms, with five of each in ${few.toFixed(0)} ms, ${(many / few).toFixed(2)} times (aim: at most 1.5)`,
);
await browser.close();
await stop();
