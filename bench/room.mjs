/** Benchmark: compares the app's message list with an inverted `FlatList`, each with 5,000 messages. */
import { median, pause } from './benchTools.mts';
import { openBrowser, serve } from './browserTools.mjs';

const ROUNDS = 7;
const CPU_SLOWDOWN = 4;
const JUMPS = [104_000, 100_400, 103_100, 101_200, 104_900, 100_050];

/** Injected into the page: helpers that find messages by id in any of the lists. */
function addPageTools() {
  const find = (id) =>
    document.evaluate(`//*[starts-with(text(), "#${id} ")]`, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE)
      .singleNodeValue;
  const frame = () => new Promise(requestAnimationFrame);
  const scroller = () =>
    [...document.querySelectorAll('div')].find(
      (each) =>
        each.scrollHeight > 3 * each.clientHeight &&
        each.clientHeight > 300 &&
        getComputedStyle(each).overflowY !== 'hidden',
    );
  const topmost = () => {
    for (const element of document.querySelectorAll('div, span')) {
      const [, id] = /^#(\d+) /.exec(element.firstChild?.nodeType === 3 ? element.firstChild.data : '') ?? [];
      const top = id && element.getBoundingClientRect().top;
      if (id && top > 200 && top < 700) return Number(id);
    }
    return undefined;
  };
  Object.assign(window, {
    tools: {
      topmost,
      topOf: (id) => find(id)?.getBoundingClientRect().top,
      async open(name) {
        const [, newest] = window.room.range();
        const start = performance.now();
        window.room.show(name);
        while (!find(newest)?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) await frame();
        return performance.now() - start;
      },
      /** Scrolls back through 2,000 messages at fling speed, and counts dropped and blank frames. */
      async fling() {
        let list = scroller();
        // `FlatList` renders its first rows only, and the others later.
        for (; !list; list = scroller()) await frame();
        const isInverted = getComputedStyle(list).transform !== 'none';
        // A newly opened room stays pinned to the bottom until the user scrolls, so simulate a wheel event to release
        // it.
        list.dispatchEvent(new WheelEvent('wheel', { deltaY: -1, bubbles: true, cancelable: true }));
        const end = window.room.range()[1] - 2000;
        let [dropped, blank, frames, before] = [0, 0, 0, await frame()];
        for (const start = before; before - start < 60_000;) {
          const now = await frame();
          const passed = now - before;
          before = now;
          frames += 1;
          dropped += Math.max(0, Math.round(passed / (1000 / 60)) - 1);
          const seen = topmost();
          if (seen === undefined) blank += 1;
          else if (seen <= end) break;
          list.scrollTop += (isInverted ? 1 : -1) * 6 * Math.min(passed, 50);
        }
        return { dropped, blank, frames };
      },
    },
  });
}

async function measure(page, name) {
  const openings = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    openings.push(await page.evaluate((list) => window.tools.open(list), name));
    await pause(300);
    if (round < ROUNDS - 1) await page.evaluate(() => window.room.show(undefined));
    await pause(100);
  }
  const fling = await page.evaluate(() => window.tools.fling());
  await pause(1000);

  const moves = [];
  for (const change of ['addOlder', 'addNewer', 'addOlder', 'addNewer']) {
    const seen = await page.evaluate(() => window.tools.topmost());
    const before = await page.evaluate((id) => window.tools.topOf(id), seen);
    await page.evaluate((call) => window.room[call](26), change);
    await pause(700);
    moves.push(Math.abs(((await page.evaluate((id) => window.tools.topOf(id), seen)) ?? Infinity) - before));
  }

  const misses = [];
  for (const id of JUMPS) {
    await page.evaluate((message) => window.room.jump(message), id);
    await pause(1200);
    const place = await page.evaluate((message) => window.tools.topOf(message), id);
    misses.push(place > 0 && place < 896 ? 0 : 1);
  }
  return {
    opening: median(openings),
    ...fling,
    moved: Math.max(...moves),
    missed: misses.reduce((sum, miss) => sum + miss, 0),
  };
}

async function measureRoom() {
  const { url, stop } = await serve('dist-room', 'bench/pages/room.tsx');
  const browser = await openBrowser();
  const results = {};
  for (const name of ['app', 'native', 'plain']) {
    const page = await browser.newPage({ viewport: { width: 414, height: 896 } });
    page.on('pageerror', (error) => console.error(error.message));
    await page.addInitScript(addPageTools);
    await page.goto(url);
    await page.waitForFunction(() => window.room);
    await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
    results[name] = await measure(page, name);
    await page.close();
  }
  await browser.close();
  await stop();

  const compare = (what, show) => {
    const [app, native, plain] = ['app', 'native', 'plain'].map((name) => show(results[name]));
    console.log(`${what}: ${app}; FlatList ${native}, FlatList with plain text ${plain}`);
  };
  compare('time to the first message', ({ opening }) => `${opening.toFixed(0)} ms`);
  compare(
    'frames dropped while scrolling back through 2,000 messages',
    ({ dropped, blank }) => `${dropped}${blank ? ` and ${blank} blank` : ''}`,
  );
  compare('shift of the visible messages when more are added', ({ moved }) => `${moved.toFixed(0)} points`);
  compare(`jumps that missed their message, of ${JUMPS.length}`, ({ missed }) => missed);
}

await measureRoom();
