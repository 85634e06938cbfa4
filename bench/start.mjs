/** How long the app takes to its first screen, against the least app there can be with the same libraries. */
import path from 'node:path';
import { chromium } from 'playwright-core';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { start, stop } from '../tools/processes.mjs';

const ROUNDS = 9;
const root = path.join(import.meta.dirname, '..');
const median = (numbers) => numbers.toSorted((one, other) => one - other)[Math.floor(numbers.length / 2)];

/** Serves a built app from a back end of its own. */
export const serve = (folder) =>
  new Promise((done) => {
    const server = start(process.execPath, [path.join(root, 'backend', 'main.ts')], {
      env: { BACKEND_PORT: '0', APP_FOLDER: path.join(root, folder) },
      onLine: (line) => /answers at (\S+)/.test(line) && done({ server, url: /answers at (\S+)/.exec(line)[1] }),
    });
  });

/** From the address to the text that says the screen is there, on a phone that has never seen the app. */
async function visit(browser, url, text) {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, locale: 'en-GB' });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  let scripts = 0;
  const types = new Map();
  session.on('Network.responseReceived', ({ requestId, type }) => types.set(requestId, type));
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => (scripts += types.get(requestId) === 'Script' ? encodedDataLength : 0));
  const begin = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByText(text, { exact: true }).first().waitFor();
  const milliseconds = performance.now() - begin;
  const size = scripts / 1024;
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
