import type { Request } from 'playwright-core';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';

shareBackendAndBrowser();

test('in a wide browser window the app is shown in a phone-sized frame', async () => {
  const { page, errors } = await openPhone({ width: 1200 });
  await page.frameLocator('iframe').getByText('Welcome to Lumacrest').waitFor();
  expect(await page.locator('iframe').boundingBox()).toMatchObject({ width: 414, height: 896 });
  expect(await page.getByText('Welcome to Lumacrest').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('an offline start shows an offline message, and continues when the network returns', async () => {
  const { page } = await openPhone();
  await page.getByText('Welcome to Lumacrest').waitFor();
  await page.route('**/static/onboarding/**', (request) => request.abort());
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false, configurable: true }));
  await page.reload();
  await page.getByText('You are offline').waitFor();

  await page.unroute('**/static/onboarding/**');
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'onLine', { value: true });
    window.dispatchEvent(new Event('online'));
  });
  await page.getByText('Welcome to Lumacrest').waitFor();
});

test('the code of the tab screens is prefetched after sign-in', async () => {
  const { page } = await openPhone();
  const last = page.waitForRequest(/CalendarScreen/);
  await signIn(page, 'adviser@example.com');
  await last;
  await page.route('**/_expo/**', (request) => request.abort());
  await page.getByRole('tab', { name: 'Learn' }).click();
  await page.getByRole('button', { name: /^Reading and caring for skin/ }).waitFor();
});

test('an image that is still loading is not requested again when the access token is refreshed', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com' });
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('article').first().waitFor();
  const address = page.url();
  // Unloads the app first, so that the request interception below sees only requests from the next start.
  await page.goto('about:blank');

  const tokens: Record<string, string[]> = {};
  const tokenOf = (request: Request) => request.headers().authorization!;
  const firstPicture = page.waitForRequest(/format=card/);
  const renewed = firstPicture.then((first) =>
    page.waitForRequest((later) => later.url().endsWith('/gql') && tokenOf(later) !== tokenOf(first)),
  );
  await page.route('**/oauth/token', async (route) => {
    await firstPicture;
    await route.continue();
  });
  await page.route('**/media/image/**', async (route, request) => {
    (tokens[request.url()] ??= []).push(tokenOf(request));
    const isRefused = request.url().includes('format=profile') && tokenOf(request) === tokenOf(await firstPicture);
    if (!isRefused) await renewed;
    await (isRefused ? route.fulfill({ status: 401 }) : route.continue());
  });
  await page.goto(address);
  const first = (await firstPicture).url();
  await page.getByRole('article').first().locator('img').nth(1).waitFor();
  expect(tokens[first]).toHaveLength(1);
});

test('the app runs in a browser that blocks all storage', async () => {
  const { context, page, errors } = await openPhone();
  await context.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Refused', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
  });
  await page.reload();
  await signIn(page, 'adviser@example.com');
  await page.getByText('Opéra team').waitFor();
  expect(errors).toEqual([]);
});
