/** What measurements in the browser need. */
import path from 'node:path';
import { chromium } from 'playwright-core';
import { startBackend } from '../backend/testing.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';

/** Builds the app, or another program in its place, and serves it from a back end of its own. */
export async function serve(folder, entry) {
  await bundleForWeb(folder, entry);
  return startBackend({ appFolder: path.resolve(folder) });
}

export const openBrowser = () =>
  chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking'] });

/**
 * Gives what tells the milliseconds that a page has worked so far; `part` may be "ScriptDuration". It is the processor's time, not
 * the clock's: other programs do not count.
 */
export async function watchWork(page, part = 'TaskDuration') {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () =>
    (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === part).value * 1000;
}

/**
 * Runs in the page: ends with the milliseconds from the address to the frame in which a user sees the text, nothing
 * before it. Asking from outside would tell up to half a second late.
 */
export function watchFor(text) {
  const isSeen = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const isScreenFocused = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    return isScreenFocused && element.checkVisibility({ opacityProperty: true });
  };
  globalThis.seen = new Promise((done) => {
    const look = () => {
      const element = document.evaluate(
        `//*[text()="${text}"]`,
        document,
        null,
        XPathResult.FIRST_ORDERED_NODE_TYPE,
        null,
      ).singleNodeValue;
      if (element && isSeen(element)) requestAnimationFrame(() => done(performance.now()));
      else requestAnimationFrame(look);
    };
    look();
  });
}

/**
 * The browser moves the finger itself, a step with every frame, as it hears of a real one; `path` holds its points. Touches that
 * come over the debugging channel wait until the page has drawn, so that the page would stand still under them.
 */
export async function drag(session, [start, ...rest]) {
  const actions = [
    { name: 'pointerDown', ...start },
    ...rest.map((point) => ({ name: 'pointerMove', ...point })),
    { name: 'pointerUp' },
  ];
  const expression = `new Promise((done) => chrome.gpuBenchmarking.pointerActionSequence(${JSON.stringify([{ source: 'touch', actions }])}, done))`;
  await session.send('Runtime.evaluate', { expression, awaitPromise: true });
}

/** Counts the frames that the browser showed, and those it lost; `moving` are those in which something scrolled. */
export async function watchFrames(browser) {
  const tracing = await browser.newBrowserCDPSession();
  const frames = new Map();
  tracing.on('Tracing.dataCollected', ({ value }) => {
    for (const { name, ph, args } of value) {
      const part = name === 'PipelineReporter' && ph === 'b' && (args.chrome_frame_reporter ?? args.frame_reporter);
      if (!part || part.state === 'STATE_NO_UPDATE_DESIRED') continue;
      const frame = `${part.layer_tree_host_id} ${part.frame_source} ${part.frame_sequence}`;
      frames.set(frame, [...(frames.get(frame) ?? []), part]);
    }
  });
  await tracing.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['cc', 'benchmark', 'viz'] },
  });
  return async () => {
    const complete = new Promise((done) => tracing.once('Tracing.tracingComplete', done));
    await tracing.send('Tracing.end');
    await complete;
    await tracing.detach();
    const count = (all) => ({
      all: all.length,
      lost: all.filter((parts) => parts.every(({ state }) => state === 'STATE_DROPPED')).length,
    });
    const all = [...frames.values()];
    return {
      ...count(all),
      moving: count(all.filter((parts) => parts.some((part) => part.scroll_state !== 'SCROLL_NONE'))),
    };
  };
}
