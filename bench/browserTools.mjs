/** Helpers shared by the browser benchmarks. */
import path from 'node:path';
import { chromium } from 'playwright-core';
import { startBackend } from '../backend/testing.ts';
import { bundleForWeb } from '../tools/bundle.mjs';
import { findChromium } from '../tools/chromium.mjs';

/** Builds the web bundle of the app (or of `entry`, a benchmark page) and starts a back end that serves it. */
export async function serve(folder, entry) {
  await bundleForWeb(folder, entry);
  return startBackend({ appFolder: path.resolve(folder) });
}

export const openBrowser = () =>
  chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking'] });

/** Returns a function that reads the page's CPU time in ms, which other processes on the machine do not affect. */
export async function watchCpuTime(page, metric = 'TaskDuration') {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () =>
    (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === metric).value * 1000;
}

/** Runs in the browser. The promise `globalThis.seen` resolves to the load time of `text`, in milliseconds. */
export function watchFor(text) {
  const isSeen = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const isOnTop = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    return isOnTop && element.checkVisibility({ opacityProperty: true });
  };
  globalThis.seen = new Promise((done) => {
    const check = () => {
      const element = document.evaluate(
        `//*[text()="${text}"]`,
        document,
        null,
        XPathResult.FIRST_ORDERED_NODE_TYPE,
        null,
      ).singleNodeValue;
      if (element && isSeen(element)) requestAnimationFrame(() => done(performance.now()));
      else requestAnimationFrame(check);
    };
    check();
  });
}

/** Lets the browser simulate the whole drag. Single touch events would wait for each render and slow the scrolling. */
export async function drag(session, [start, ...rest]) {
  const actions = [
    { name: 'pointerDown', ...start },
    ...rest.map((point) => ({ name: 'pointerMove', ...point })),
    { name: 'pointerUp' },
  ];
  const expression = `new Promise((done) => chrome.gpuBenchmarking.pointerActionSequence(${JSON.stringify([{ source: 'touch', actions }])}, done))`;
  await session.send('Runtime.evaluate', { expression, awaitPromise: true });
}

/** Starts counting frames. The returned function stops and returns the numbers of all and of dropped frames. */
export async function watchFrames(browser) {
  const tracing = await browser.newBrowserCDPSession();
  const frames = new Map();
  tracing.on('Tracing.dataCollected', ({ value }) => {
    for (const { name, ph, args } of value) {
      const report = name === 'PipelineReporter' && ph === 'b' && (args.chrome_frame_reporter ?? args.frame_reporter);
      if (!report || report.state === 'STATE_NO_UPDATE_DESIRED') continue;
      const frame = `${report.layer_tree_host_id} ${report.frame_source} ${report.frame_sequence}`;
      frames.set(frame, [...(frames.get(frame) ?? []), report]);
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
      dropped: all.filter((reports) => reports.every(({ state }) => state === 'STATE_DROPPED')).length,
    });
    const all = [...frames.values()];
    return {
      ...count(all),
      moving: count(all.filter((reports) => reports.some((report) => report.scroll_state !== 'SCROLL_NONE'))),
    };
  };
}
