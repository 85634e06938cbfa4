/** Browser test for reading an insight: from a deep link to its last page, online and offline. */
import type { Page } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { until } from '@/backend/testing';
import { Gestures } from './gestures';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { press } from './steps';

const TITLE = 'Sixty seconds for a clean face';

const backend = shareBackendAndBrowser();
let reader: Awaited<ReturnType<ReturnType<typeof createTestCalls>['as']>>;

type Asked = { documents: { docId: string; title: string; all: { vote: number }; me: { vote: number } }[] };
const ask = async () => {
  const { documents } = await reader<Asked>(`{ documents(types: [insight]) { docId title all { vote } me { vote } } }`);
  return documents.find(({ title }) => title === TITLE)!;
};
const likes = async () => {
  const { all, me } = await ask();
  return { all: all.vote, mine: me.vote };
};

beforeAll(async () => {
  reader = await createTestCalls(backend.url).as('adviser');
});

/** Waits until the full-width image has loaded. */
const waitForImage = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('img')].some(
      (image) => image.naturalWidth > 100 && image.getBoundingClientRect().width > 300,
    ),
  );

/** Waits until the text is on the visible page. Its position is checked because adjacent pages are also rendered. */
const waitForVisiblePage = (page: Page, words: string) =>
  page.waitForFunction((text) => {
    const found = document.evaluate(
      `//*[contains(text(), "${text}")]`,
      document,
      null,
      XPathResult.FIRST_ORDERED_NODE_TYPE,
      null,
    ).singleNodeValue;
    return found !== null && Math.abs((found as Element).getBoundingClientRect().x - 20) < 1;
  }, words);

test('an article opened from a link can be read and liked offline, even after the app has restarted', async () => {
  const { page, errors } = await openPhone({ link: `#//insight/${(await ask()).docId}` });
  await signIn(page, 'adviser@example.com');
  await page.getByText('Count with me').waitFor();
  await waitForImage(page);
  const before = await likes();

  const gestures = new Gestures(page);
  for (const words of ['The fingertips glide', 'Say it tonight']) {
    await gestures.move([
      [
        [360, 500],
        [60, 500],
      ],
    ]);
    await waitForVisiblePage(page, words);
  }
  await page.getByRole('button', { name: 'Next' }).waitFor({ state: 'detached' });
  // Waits until the app has cached the insight's images for offline use.
  const countKept = () => page.evaluate(async () => (await (await caches.open('pictures of insights')).keys()).length);
  await until(async () => (await countKept()) >= 3);

  const isRemote = (url: URL) => /^\/(gql|media)\b/.test(url.pathname);
  await page.route(isRemote, (route) => route.abort());
  await press(page, /^Like/);
  await page.getByRole('button', { name: `You like this (${before.all + 1})` }).waitFor();
  await page.reload();
  await page.getByText('Count with me').waitFor();
  await waitForImage(page);
  await page.getByRole('button', { name: `You like this (${before.all + 1})` }).waitFor();
  expect(await likes()).toEqual(before);

  await page.unroute(isRemote);
  await until(async () => (await likes()).mine > 0);
  expect(await likes()).toEqual({ all: before.all + 1, mine: 1 });
  expect(errors).toEqual([]);
});
