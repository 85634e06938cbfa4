/** Benchmark: the time to the first screen, versus a minimal app with the same libraries. */
import { median } from './benchTools.mts';
import { openBrowser, serve, watchFor } from './browserTools.mjs';

const ROUNDS = 9;

/** Sums the script sizes inside the page, because monitoring the network from outside slows the page down. */
const sizeOfScripts = () =>
  performance
    .getEntriesByType('resource')
    .filter(({ name }) => /\.js(\?|$)/.test(name))
    .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);

/** Opens the app in a new browser context, with empty storage and cache. */
async function visit(browser, url, text) {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, locale: 'en-GB' });
  const page = await context.newPage();
  await page.addInitScript(watchFor, text);
  await page.goto(url, { waitUntil: 'commit' });
  const milliseconds = await page.evaluate(() => globalThis.seen);
  const size = (await page.evaluate(sizeOfScripts)) / 1024;
  await context.close();
  return { milliseconds, size };
}

async function measureStart() {
  const [app, empty] = [await serve('dist'), await serve('dist-empty', 'bench/pages/empty.tsx')];
  const browser = await openBrowser();
  const rounds = { app: [], empty: [] };
  await visit(browser, app.url, 'Sign in');
  await visit(browser, empty.url, 'Ready');
  for (let round = 0; round < ROUNDS; round += 1) {
    rounds.empty.push(await visit(browser, empty.url, 'Ready'));
    rounds.app.push(await visit(browser, app.url, 'Sign in'));
  }
  await browser.close();
  await Promise.all([app.stop(), empty.stop()]);

  const time = (visits) => median(visits.map(({ milliseconds }) => milliseconds));
  const [ours, baseline] = [time(rounds.app), time(rounds.empty)];
  console.log(
    `first screen: ${ours.toFixed(0)} ms, an empty app ${baseline.toFixed(0)} ms, ${(ours / baseline).toFixed(2)} times as long (aim: 1.5)`,
  );
  console.log(
    `JavaScript loaded for the first screen: ${median(rounds.app.map(({ size }) => size)).toFixed(0)} kB compressed (aim: under 600)`,
  );
}

await measureStart();
