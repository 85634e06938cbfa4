import type { Page } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { until } from '@/backend/testing';
import { waitUntilSettled } from './gestures';
import { openPhone, shareBackendAndBrowser } from './phone';

const backend = shareBackendAndBrowser();
let page: Page;

beforeAll(async () => {
  ({ page } = await openPhone({ as: 'admin@example.com' }));
  await page.getByText('Theo Trainer').first().waitFor();
});

/** The label of the focused element, without icon glyphs. Empty if no element has the focus. */
const focused = () =>
  page.evaluate(() => {
    const { activeElement: element, body } = document;
    if (!element || element === body) return '';
    return (element.ariaLabel || element.textContent || '').replace(/[\ue000-\uf8ff]/g, '');
  });

/** Presses a key repeatedly until the focused element's label starts with `name`. */
async function go(key: string, name: string) {
  for (let step = 0; step < 200; step += 1) {
    if ((await focused()).startsWith(name)) return;
    await page.keyboard.press(key);
    // Lets any scrolling finish before the next key press.
    await page.waitForTimeout(50);
  }
  throw new Error(`${key} did not move the focus to ${name}. Focused: ${await focused()}`);
}
/** Waits until the app has moved the focus to the element with this label. */
async function arrive(name: string) {
  await until(async () => (await focused()).startsWith(name), { code: `the focus on ${name}` });
}
const pressKeys = (...keys: readonly string[]) =>
  keys.reduce((before, key) => before.then(() => page.keyboard.press(key)), Promise.resolve());

test('by keyboard alone, the user can archive a conversation, send a message and return to the list', async () => {
  await go('Tab', 'Woo-jin Park');
  await pressKeys('ArrowRight');
  await arrive('Pin');
  await pressKeys('ArrowDown');
  await arrive('Archive');
  await pressKeys('Enter');
  await page.getByRole('button', { name: 'Woo-jin Park' }).waitFor({ state: 'hidden' });

  await go('Shift+Tab', 'Theo Trainer');
  await pressKeys('Enter');
  await arrive('Message');
  await page.keyboard.type('Good morning, without a mouse');
  await go('Tab', 'Send');
  await pressKeys('Enter');
  await page.getByRole('article', { name: 'You, Good morning, without a mouse' }).waitFor();
  await pressKeys('Escape');
  await arrive('Theo Trainer');
});

test('an open menu keeps the keyboard focus inside, and closing the menu returns the focus to its button', async () => {
  await page.evaluate(() => void (location.hash = '//home'));
  await page.getByRole('button', { name: 'Open the admin menu' }).filter({ visible: true }).waitFor();
  await go('Shift+Tab', 'Open the admin menu');
  await pressKeys('Enter');
  await arrive('Close');
  const passed: string[] = [];
  for (let step = 0; step < 8; step += 1) {
    await pressKeys('Tab');
    passed.push(await focused());
  }
  expect(passed).toContain('Unpublished content');
  expect(passed.filter((name) => /Like|Read|Open your menu/.test(name))).toEqual([]);
  await pressKeys('Escape');
  await arrive('Open the admin menu');
});

test.each([
  ['Open the admin menu', 'Unpublished content'],
  ['Open your menu', 'My notes'],
])('a screen that is opened from a menu has the focus once the menu has closed: %s', async (menu, screen) => {
  await page.evaluate(() => void (location.hash = '//home'));
  await page.getByRole('button', { name: menu }).filter({ visible: true }).waitFor();
  await go('Shift+Tab', menu);
  await pressKeys('Enter');
  await go('Tab', screen);
  await pressKeys('Enter');
  await page.locator(':focus', { has: page.getByRole('heading', { name: screen }) }).waitFor();
});

test('in the calendar, the arrow keys select a day and Enter opens an event', async () => {
  await page.evaluate(() => void (location.hash = '//event'));
  await page.getByRole('link').filter({ visible: true }).first().waitFor();
  const today = await until(async () => {
    await pressKeys('Tab');
    const name = await focused();
    return name.includes('Today') && name;
  });
  await pressKeys('ArrowDown');
  expect(await focused()).not.toBe(today);
  await pressKeys('ArrowUp');
  expect(await focused()).toBe(today);
  await pressKeys('Tab', 'Enter');
  await page.getByRole('link').filter({ visible: true }).first().waitFor({ state: 'hidden' });
  await pressKeys('Escape');
  const title = page.getByText('My calendar').filter({ visible: true });
  await title.waitFor();

  // With a day's events open, Escape closes only those.
  await page.getByRole('button', { name: /Today/ }).filter({ visible: true }).click();
  // The list of upcoming events, which closes at the same time, may have such a heading too.
  const day = page.locator('h2[aria-live]', { hasText: 'Today' }).filter({ visible: true });
  await day.waitFor();
  await waitUntilSettled(page);
  await pressKeys('Escape');
  await day.waitFor({ state: 'hidden' });
  await title.waitFor();
  expect(await page.getByRole('slider').count()).toBe(0);
});

test('Page Up and Page Down move the focus through messages and feed cards, loading more as needed', async () => {
  await page.evaluate(() => void (location.hash = '//chat'));
  await page.getByRole('button', { name: 'Theo Trainer' }).filter({ visible: true }).waitFor();
  await go('Tab', 'Theo Trainer');
  await pressKeys('Enter');
  await arrive('Message');
  await go('PageUp', 'You, Good morning');
  const messages: string[] = [];
  // At the end of what is loaded, the focus stays where it is until more has loaded.
  while (new Set(messages).size <= 50) {
    await pressKeys('PageUp');
    await page.waitForTimeout(50);
    messages.push(await focused());
  }
  expect(messages.every((label) => /^(You|Theo Trainer), /.test(label))).toBe(true);
  await pressKeys('PageDown');
  await arrive(messages.at(-2)!);

  await page.evaluate(() => void (location.hash = '//home'));
  await page.getByRole('article').filter({ visible: true }).first().waitFor();
  const cards = new Set<string>();
  while (cards.size <= 25) {
    await pressKeys('PageDown');
    await page.waitForTimeout(100);
    expect(await page.evaluate(() => document.activeElement!.role)).toBe('article');
    cards.add(await focused());
  }
  await pressKeys('Control+End');
  await arrive('Home');
});

test('after an answer to a quiz card, the focus moves to the result', async () => {
  const ask = await createTestCalls(backend.url).as('admin');
  const { documents } = await ask<{ documents: { docId: string; card: { template: string } }[] }>(
    '{ documents(types: [card]) { docId card { template } } }',
  );
  const { docId } = documents.find(({ card }) => card.template === 'FeedQuizzTemplate')!;
  await page.evaluate((id) => void (location.hash = `//card/${id}`), docId);
  await page.getByRole('radio').filter({ visible: true }).first().press('Enter');
  await page.locator(':focus', { hasText: 'Got it' }).waitFor();
});

test('in a lesson, Tab moves on from the visible card and skips the off-screen cards', async () => {
  const ask = await createTestCalls(backend.url).as('admin');
  const { documents } = await ask<{ documents: { docId: string; title: string }[] }>(
    '{ documents(types: [lesson]) { docId title } }',
  );
  const { docId } = documents.find(({ title }) => title === 'Top, heart, base: a perfume takes its time')!;
  await page.evaluate((id) => void (location.hash = `//learning/${id}`), docId);
  for (const name of ['Start', 'Next']) {
    await page.getByRole('button', { name }).last().click();
    await waitUntilSettled(page);
  }
  await go('Tab', 'What is here? (3 of 3)');
  await pressKeys('Tab');
  await arrive('Back');
});
