/** How long the app takes to its first screen, against the least app there can be with the same libraries. */
import { median } from './benchTools.mts';
import { openBrowser, serve, watchFor } from './browserTools.mjs';

const ROUNDS = 9;

/** Runs in the page. Whoever follows the network from outside slows the page down. */
const sizeOfScripts = () =>
  performance
    .getEntriesByType('resource')
    .filter(({ name }) => /\.js(\?|$)/.test(name))
    .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);

/** Opens the app on a phone that has never seen it. */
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
  const [ours, least] = [time(rounds.app), time(rounds.empty)];
  console.log(
    `first screen: ${ours.toFixed(0)} ms, an empty app ${least.toFixed(0)} ms, ${(ours / least).toFixed(2)} times as long (aim: 1.5)`,
  );
  console.log(
    `script for the first screen: ${median(rounds.app.map(({ size }) => size)).toFixed(0)} kB compressed (aim: under 600)`,
  );
}

await measureStart();
