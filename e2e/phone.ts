/** Helpers that run the web build in a phone-sized browser, for the browser tests. */
import path from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { type RunningBackend, startBackend } from '@/backend/testing';
import { press, type } from './steps';

export const PASSWORD = 'Lumacrest1!';

let browser: Browser | undefined;
let backend: RunningBackend | undefined;

/** Starts a back end that serves the web build, and launches Chromium. */
export async function startBackendAndBrowser(
  options: Parameters<typeof startBackend>[0] = {},
): Promise<RunningBackend> {
  backend = await startBackend({ appFolder: path.resolve(process.env.APP_FOLDER ?? 'dist'), ...options });
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      // A fake camera and microphone that need no permission prompt.
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--autoplay-policy=no-user-gesture-required',
      // Enables Chromium's API for synthesized gestures, which `Gestures.flick` uses.
      '--enable-gpu-benchmarking',
    ],
  });
  return backend;
}

export async function stopBackendAndBrowser() {
  await browser?.close();
  await backend?.stop();
}

/**
 * Starts one back end and one browser for all tests of a file. After each test, injected faults are cleared, and the apps
 * that the test has opened are closed. Those of `beforeAll` stay open.
 */
export function shareBackendAndBrowser(options: Parameters<typeof startBackendAndBrowser>[0] = {}): RunningBackend {
  const shared = {} as RunningBackend;
  let ofFile: readonly BrowserContext[] | undefined;
  beforeAll(async () => void Object.assign(shared, await startBackendAndBrowser(options)));
  beforeEach(() => void (ofFile ??= browser!.contexts()));
  afterEach(async () => {
    await shared.clear();
    for (const context of browser!.contexts()) {
      if (ofFile!.includes(context)) continue;
      for (const page of context.pages()) await page.unrouteAll({ behavior: 'ignoreErrors' });
      await context.close();
    }
  });
  afterAll(stopBackendAndBrowser);
  return shared;
}

/** Browser pages that were opened with a deep link. On these, `signIn` does not open the conversation list. */
const linked = new WeakSet<Page>();

export type Phone = { page: Page; context: BrowserContext };

/**
 * Opens the app in a fresh browser context, signed in `as` the user with this e-mail address, if any. `errors` collects
 * uncaught exceptions, for the test to assert on.
 */
export async function openPhone({
  as = '',
  width = 414,
  height = 896,
  locale = 'en-GB',
  link = '',
  timezoneId = 'Europe/Paris',
} = {}): Promise<Phone & { errors: string[] }> {
  const context = await browser!.newContext({ viewport: { width, height }, locale, timezoneId, hasTouch: true });
  // Long enough for a busy machine, but short enough that a stuck step fails before the whole test times out.
  context.setDefaultTimeout(60_000);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  if (link) linked.add(page);
  await page.goto(`${backend!.url}/${link}`);
  if (as) await signIn(page, as);
  return { page, context, errors };
}

/** Closes the app and starts it again on the same device, at `link`. */
export async function restart(page: Page, link: string) {
  await page.goto('about:blank');
  await page.goto(`${backend!.url}/${link}`);
}

/** Signs in from the welcome screen. Ends on the deep-linked screen if any, else on the conversation list. */
export async function signIn(page: Page, email: string) {
  if (!linked.delete(page)) await page.evaluate(() => void (location.hash = '//chat'));
  await press(page, 'Sign in');
  // Not key by key, because nearly every test signs in.
  await page.getByLabel('E-mail').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
  await press(page, 'Sign in');
}

/** Signs up from the welcome screen and waits for the first onboarding step. */
export async function signUp(page: Page, email: string) {
  await press(page, 'Create account');
  await type(page.getByLabel('E-mail'), email);
  await type(page.getByLabel('Password', { exact: true }), PASSWORD);
  await page.getByRole('checkbox').click();
  await page.getByText('What shall we call you?').waitFor();
}
