/** A phone with the built app on it, for the browser tests. */
import path from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { type RunningBackend, startBackend } from '@/backend/testing';
import { type } from './steps';

export const PASSWORD = 'Lumacrest1!';

let browser: Browser | undefined;
let backend: RunningBackend | undefined;

/** One back end and one browser. */
export async function startWorld(options: Parameters<typeof startBackend>[0] = {}): Promise<RunningBackend> {
  backend = await startBackend({ appFolder: path.resolve(process.env.APP_FOLDER ?? 'dist'), ...options });
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      // A camera and a microphone that play by themselves.
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--autoplay-policy=no-user-gesture-required',
      // A finger that the browser moves itself.
      '--enable-gpu-benchmarking',
    ],
  });
  return backend;
}

export async function endWorld() {
  await browser?.close();
  await backend?.stop();
}

/** The same for all tests of a file. What a test lets fail ends with it. */
export function shareWorld(options: Parameters<typeof startWorld>[0] = {}): RunningBackend {
  const world = {} as RunningBackend;
  beforeAll(async () => void Object.assign(world, await startWorld(options)));
  afterEach(async () => void (await world.clear()));
  afterAll(endWorld);
  return world;
}

/** Pages that a link leads to once somebody has signed in. */
const linked = new WeakSet<Page>();

export type Phone = { page: Page; context: BrowserContext };

/** A phone fresh from its box; `errors` of the page fail the test that looks at them. */
export async function openPhone({
  width = 414,
  height = 896,
  locale = 'en-GB',
  link = '',
  timezoneId = 'Europe/Paris',
} = {}): Promise<Phone & { errors: string[] }> {
  const context = await browser!.newContext({ viewport: { width, height }, locale, timezoneId, hasTouch: true });
  // A step that waits for something that never comes ends long before its test, also on a busy machine.
  context.setDefaultTimeout(60_000);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  if (link) linked.add(page);
  await page.goto(`${backend!.url}/${link}`);
  return { page, context, errors };
}

/** From the first page of a new phone to the page that a link named, else to the conversations. */
export async function signIn(page: Page, email: string) {
  if (!linked.delete(page)) await page.evaluate(() => void (location.hash = '//chat'));
  await page.getByRole('button', { name: 'Sign in' }).click();
  await type(page.getByLabel('E-mail'), email);
  await type(page.getByLabel('Password', { exact: true }), PASSWORD);
  await page.getByRole('button', { name: 'Sign in' }).last().click();
}

/** From the first page of a new phone to the questions that a newcomer is asked. */
export async function signUp(page: Page, email: string) {
  await page.getByRole('button', { name: 'Create account' }).last().click();
  await type(page.getByLabel('E-mail'), email);
  await type(page.getByLabel('Password', { exact: true }), PASSWORD);
  await page.getByRole('checkbox').click();
  await page.getByText('What shall we call you?').waitFor();
}
