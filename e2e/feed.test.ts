/** Browser test for the home feed: cached cards, an offline like, the scroll position and new content. */
import type { Page } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { until } from '@/backend/testing';
import { Gestures, settledTop, waitUntilSettled } from './gestures';
import { openPhone, shareBackendAndBrowser } from './phone';
import { press } from './steps';

const backend = shareBackendAndBrowser();

type Flow = { flow: { docId: string; title: string; type: string; me: { vote: number } }[] };
const askFlow = async () =>
  (
    await (
      await createTestCalls(backend.url).as('adviser')
    )<Flow>('{ flow(limit: 30) { docId title type me { vote } } }')
  ).flow;

const cardOf = (page: Page, title: string) => page.getByText(title, { exact: true });
async function heightOf(page: Page, title: string) {
  await cardOf(page, title).waitFor();
  return settledTop(cardOf(page, title));
}

/** Scrolls the feed in small steps until the card is in the upper half of the screen, however slowly it loads. */
async function scrollTo(page: Page, title: string) {
  // In one step, because the list may unmount the card again while it is far below the screen.
  const topOf = async () =>
    (await cardOf(page, title).evaluateAll(([card]) => card?.getBoundingClientRect().top)) ?? Infinity;
  const isReached = (top: number) => top >= 0 && top < 500;
  await page.mouse.move(200, 450);
  await until(
    async () => {
      const top = await topOf();
      if (isReached(top)) {
        await waitUntilSettled(page);
        if (isReached(await topOf())) return true;
      }
      await page.mouse.wheel(0, top < 0 ? -300 : 300);
      return false;
    },
    { interval: 100, code: `the feed to reach "${title}"` },
  );
}

test('the home feed shows cached cards offline, sends likes when online again, and keeps its scroll position', async () => {
  const { page, context, errors } = await openPhone({ as: 'adviser@example.com', link: '#//home' });
  const flow = await askFlow();
  const insights = flow.filter(({ type, me }) => type === 'insight' && me.vote === 0);
  const first = flow[0]!.title;
  await cardOf(page, first).waitFor();

  // Offline, the cards from the last session are shown and can be liked.
  const isRemote = (url: URL) => url.pathname.startsWith('/gql');
  await page.route(isRemote, (route) => route.abort());
  await page.reload();
  await cardOf(page, first).waitFor();
  await context.setOffline(true);
  await page.unroute(isRemote);
  const { docId, title } = insights[0]!;
  await scrollTo(page, title);
  await cardOf(page, title).locator('xpath=preceding::*[starts-with(@aria-label, "Like")][1]').click();
  await page.waitForTimeout(500);
  await context.setOffline(false);
  const isLiked = async () => (await askFlow()).find((each) => each.docId === docId)!.me.vote === 1;
  await until(isLiked);

  // The feed keeps its scroll position when the user opens an insight (article) or another tab and returns.
  const far = insights.at(-1)!.title;
  await scrollTo(page, far);
  const before = await heightOf(page, far);
  await cardOf(page, far).click();
  await press(page, 'Close');
  await page.waitForTimeout(800);
  expect(Math.abs((await heightOf(page, far)) - before)).toBeLessThanOrEqual(2);
  await page.getByText('Chat', { exact: true }).click();
  await page.getByText('Conversations').first().waitFor();
  await page.getByText('Home', { exact: true }).click();
  await page.waitForTimeout(800);
  expect(Math.abs((await heightOf(page, far)) - before)).toBeLessThanOrEqual(2);

  // Newly published content is offered with a "New for you" button at the next start.
  await backend.publish();
  await page.reload();
  const isOnTop = async () => (await cardOf(page, first).isVisible()) && (await heightOf(page, first)) < 500;
  const offer = page.getByRole('button', { name: /^New for you/ });
  await offer.click({ trial: true });
  expect(await isOnTop()).toBe(true);
  await offer.click();
  await page.waitForTimeout(1500);
  expect(await isOnTop()).toBe(false);

  // If the user scrolls down during a slow refresh, the end of the refresh must not move the feed.
  await backend.delayNext('flowLoad', 60_000);
  // Only the refresh requests the first page. Scrolling down loads further pages at the same time.
  const refreshed = page.waitForResponse((response) =>
    /flowLoad.*"skip":0\b/.test(response.request().postData() ?? ''),
  );
  await new Gestures(page).move([
    [
      [200, 250],
      [200, 600],
    ],
  ]);
  await scrollTo(page, far);
  await backend.clear();
  await (await refreshed).finished();
  await waitUntilSettled(page);
  expect(await cardOf(page, far).isVisible()).toBe(true);
  expect(Math.abs(await heightOf(page, far))).toBeLessThan(600);
  expect(errors).toEqual([]);
});

test('the feed loads no further pages while another screen covers it, and continues when the user returns', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//home' });
  await page
    .getByRole('button', { name: /^Comments/ })
    .first()
    .waitFor();
  const pageCount = async () => (await backend.received()).filter(({ name }) => name === 'flowLoad').length;
  await backend.lagNext('flowLoad', 300, { times: 1000 });
  const before = await pageCount();
  await page.mouse.move(200, 450);
  const scrollToNextPage = (count: number) =>
    until(async () => {
      await page.mouse.wheel(0, 1000);
      return (await pageCount()) > count;
    });
  await scrollToNextPage(before);
  await page.evaluate(() => void (location.hash = '//comments/7870213'));
  await page.getByRole('textbox', { name: 'Write a comment' }).waitFor();
  await page.waitForTimeout(2000);
  const covered = await pageCount();
  expect(covered).toBeLessThanOrEqual(before + 2);

  await press(page, 'Back');
  await page.mouse.move(200, 450);
  await scrollToNextPage(covered);
});
