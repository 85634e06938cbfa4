/** How long the app takes to its first screen, against the least app there can be with the same libraries. */
import path from 'node:path';
import { chromium } from 'playwright-core';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { start, stop } from '../tools/processes.mjs';
import { median } from './benchTools.mts';

const ROUNDS = 9;
const root = path.join(import.meta.dirname, '..');

/** Serves a built app from a back end of its own. */
export const serve = (folder) =>
  new Promise((done) => {
    const server = start(process.execPath, [path.join(root, 'backend', 'main.ts')], {
      env: { BACKEND_PORT: '0', APP_FOLDER: path.join(root, folder) },
      onLine: (line) => /answers at (\S+)/.test(line) && done({ server, url: /answers at (\S+)/.exec(line)[1] }),
    });
  });

/**
 * Runs in the page: ends with the milliseconds from the address to the frame in which a user sees the text, nothing
 * before it. Asking from outside would tell up to half a second late.
 */
export function watchFor(text) {
  const isSeen = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const isInFront = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    return isInFront && element.checkVisibility({ opacityProperty: true });
  };
  globalThis.seen = new Promise((done) => {
    const look = () => {
      const element = document.evaluate(`//*[text()="${text}"]`, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE, null).singleNodeValue;
      if (element && isSeen(element)) requestAnimationFrame(() => done(performance.now()));
      else requestAnimationFrame(look);
    };
    look();
  });
}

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

export async function measureStart() {
  await bundleForWeb('dist');
  await bundleForWeb('dist-empty', 'bench/pages/empty.tsx');
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking'] });
  const [app, empty] = [await serve('dist'), await serve('dist-empty')];
  const rounds = { app: [], empty: [] };
  await visit(browser, app.url, 'Sign in');
  await visit(browser, empty.url, 'Ready');
  for (let round = 0; round < ROUNDS; round += 1) {
    rounds.empty.push(await visit(browser, empty.url, 'Ready'));
    rounds.app.push(await visit(browser, app.url, 'Sign in'));
  }
  await browser.close();
  stop(app.server);
  stop(empty.server);

  const time = (visits) => median(visits.map(({ milliseconds }) => milliseconds));
  const [ours, least] = [time(rounds.app), time(rounds.empty)];
  console.log(`first screen: ${ours.toFixed(0)} ms, an empty app ${least.toFixed(0)} ms, ${(ours / least).toFixed(2)} times as long (aim: 1.5)`);
  console.log(`script for the first screen: ${median(rounds.app.map(({ size }) => size)).toFixed(0)} kB compressed (aim: under 600)`);
}

if (process.argv[1] === import.meta.filename) await measureStart();
