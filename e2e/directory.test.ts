import type { Page, Request } from 'playwright-core';
import { until } from '@/backend/testing';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { press, type } from './steps';

const backend = shareBackendAndBrowser();
let page: Page;

beforeAll(async () => {
  ({ page } = await openPhone({ link: '#//annuaire' }));
  // On a busy machine, the browser may not be idle for minutes. Lists must not wait for that with their further rows.
  await page.addInitScript(() => void (window.requestIdleCallback = () => 0));
  await page.reload();
  await signIn(page, 'adviser@example.com');
  await person('Aarav Bose').waitFor();
});

const field = () => page.getByLabel('Name, city or shop');
/** A user's row in the directory. Matched by role, because the conversation list underneath also shows names. */
const person = (name: string | RegExp) => page.getByRole('listitem').filter({ hasText: name });
/** The scroll position of the directory's list, which is the last one in the DOM. */
const scrolled = () =>
  page
    .getByRole('list')
    .last()
    .evaluate(({ scrollTop, clientHeight, scrollHeight }) => ({
      top: scrollTop,
      isAtEnd: scrollTop + clientHeight > scrollHeight - 2,
      height: scrollHeight,
    }));
/** Waits until the list shows at least six users. */
const seeMany = () =>
  person(/, Lumacrest|, \p{Lu}/u)
    .nth(5)
    .waitFor();

test('the directory search shows cached users at once, and ignores the late response to an earlier search', async () => {
  let letAnswer!: () => void;
  const isTime = new Promise<void>((go) => (letAnswer = go));
  const isFirst = (request: Request) => request.postData()?.includes('aarav meh') === true;
  await page.route('**/gql', async (route) => {
    if (isFirst(route.request())) await isTime;
    await route.continue();
  });
  const question = page.waitForRequest(isFirst);
  await type(field(), 'aarav meh');
  await person('Aarav Mehta').waitFor();
  await person('Aarav Bose').waitFor({ state: 'hidden' });
  await question;

  await type(field(), 'theo tr');
  await person('Theo Trainer').waitFor();
  const lateAnswer = page.waitForEvent('requestfinished', isFirst);
  letAnswer();
  await lateAnswer;
  // Waits long enough that the stale response would have been rendered if the app had not ignored it.
  await new Promise((later) => setTimeout(later, 100));
  expect(await person('Aarav Mehta').count()).toBe(0);
  await page.unroute('**/gql');

  await type(field(), 'nobody of this name');
  await page.getByText('Nobody found').waitFor();
  await press(page, 'Clear the search');
  await person('Aarav Bose').waitFor();
});

test('a directory filter narrows the list until it is reset', async () => {
  await press(page, 'Filter');
  // On a small screen, the last filters are below the fold.
  await page.setViewportSize({ width: 414, height: 240 });
  await page.mouse.move(200, 150);
  // While the filters slide in, there is nothing to scroll yet.
  await until(async () => {
    await page.mouse.wheel(0, 500);
    return (await page.getByText('Product line').boundingBox())!.y <= 200;
  });
  await page.setViewportSize({ width: 414, height: 896 });
  await page.getByText('Country').click();
  await page.getByRole('checkbox', { name: 'Japan' }).click();
  await press(page, 'See the results');
  await person('Aarav Bose').waitFor({ state: 'hidden' });
  await seeMany();

  await press(page, 'Filter, in use');
  expect(await page.getByText('Country').evaluate((label) => label.getBoundingClientRect().left)).toBe(20);
  await page.getByText('City').click();
  await press(page, 'Search');
  await type(page.getByRole('searchbox', { name: 'Search' }), 'sao');
  await page.getByRole('checkbox', { name: 'São Paulo' }).click();
  await press(page, 'See the results');
  await press(page, 'Remove the filters');
  await person('Aarav Bose').waitFor();
});

test('scrolling loads more users, or shows a retry button if the server is unreachable', async () => {
  await backend.makeUnreachable();
  await page.mouse.move(200, 500);
  // A page that was already on its way may still arrive, and make the list longer.
  await until(async () => {
    await page.mouse.wheel(0, 5000);
    return page.getByRole('button', { name: 'Try again' }).isVisible();
  });
  await backend.clear();
  // On a slow machine, the list may already have retried by itself. The button is gone then.
  const again = page.getByRole('button', { name: 'Try again' }).click({ timeout: 5000 });
  await Promise.any([again, person('Abdoulaye Sy').waitFor()]);
  again.catch(() => {});
  await person('Abdoulaye Sy').waitFor();

  // Scrolls to the end of the list while the server is slow. When more users load, the scroll position must not change.
  await backend.delayNext('SearchUsers', 60_000, { times: 10 });
  const { top: end } = await until(async () => {
    await page.mouse.wheel(0, 50_000);
    const place = await scrolled();
    return place.isAtEnd && place;
  });
  await backend.clear();
  await until(async () => (await scrolled()).height > end + 2000);
  // The scroll position may differ by up to 60 pixels, because the offline banner may still be sliding out.
  expect(Math.abs((await scrolled()).top - end)).toBeLessThan(60);

  // New search results start scrolled to the top.
  await type(field(), 'a');
  await until(async () => (await scrolled()).top === 0);
});

test('a directory row opens the profile and then the conversation, and going back keeps the search', async () => {
  await type(field(), 'emma expert');
  await person('Emma Expert').click();
  await press(page, 'Write');
  await page.getByPlaceholder('Message').waitFor();
  await page.getByRole('heading', { name: 'Emma Expert' }).last().waitFor();
  await press(page, 'Back');
  await press(page, 'Back');
  await person('Emma Expert').waitFor();
  expect(await field().inputValue()).toBe('emma expert');
});
