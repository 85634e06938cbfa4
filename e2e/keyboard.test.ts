import type { Page } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { comeToRest } from './fingers';
import { openPhone, shareWorld, signIn } from './phone';

const backend = shareWorld();
let page: Page;

beforeAll(async () => {
  ({ page } = await openPhone());
  await signIn(page, 'admin@example.com');
  await page.getByText('Theo Trainer').first().waitFor();
});

/** What the focus is on, without the glyphs of the icons. */
const focused = () =>
  page.evaluate(() =>
    (document.activeElement!.ariaLabel || document.activeElement!.textContent || '').replace(/[\ue000-\uf8ff]/g, ''),
  );

/** Presses a key until the focus is on something called so. */
async function go(key: string, name: string) {
  for (let step = 0; step < 200; step += 1) {
    if ((await focused()).startsWith(name)) return;
    await page.keyboard.press(key);
    // At the pace of a hand: what has scrolled is at rest before the next key.
    await page.waitForTimeout(50);
  }
  throw new Error(`${key} does not lead to ${name}, but to: ${await focused()}`);
}
/** Waits until the focus has come there by itself. */
async function arrive(name: string) {
  for (let step = 0; step < 50 && !(await focused()).startsWith(name); step += 1) await page.waitForTimeout(100);
  expect(await focused()).toContain(name);
}
const press = (...keys: readonly string[]) =>
  keys.reduce((before, key) => before.then(() => page.keyboard.press(key)), Promise.resolve());

test('the keyboard alone puts a conversation away, opens another one at its field, and comes back to its row', async () => {
  await go('Tab', 'Woo-jin Park');
  await press('ArrowRight');
  await arrive('Pin');
  await press('ArrowDown');
  await arrive('Archive');
  await press('Enter');
  await page.getByRole('button', { name: 'Woo-jin Park' }).waitFor({ state: 'hidden' });

  await go('Shift+Tab', 'Theo Trainer');
  await press('Enter');
  await arrive('Message');
  await page.keyboard.type('Good morning, without a mouse');
  await go('Tab', 'Send');
  await press('Enter');
  await page.getByRole('article', { name: 'You, Good morning, without a mouse' }).waitFor();
  await press('Escape');
  await arrive('Theo Trainer');
});

test('the focus enters a menu, stays in it, and returns to its button', async () => {
  await page.evaluate(() => void (location.hash = '//home'));
  await page.getByRole('button', { name: 'Open the admin menu' }).filter({ visible: true }).waitFor();
  await go('Shift+Tab', 'Open the admin menu');
  await press('Enter');
  await arrive('Close');
  const passed: string[] = [];
  for (let step = 0; step < 8; step += 1) {
    await press('Tab');
    passed.push(await focused());
  }
  expect(passed).toContain('Unpublished content');
  expect(passed.filter((name) => /Like|Read|Open your menu/.test(name))).toEqual([]);
  await press('Escape');
  await arrive('Open the admin menu');
});

test('a day is chosen by the arrows, and an event opens', async () => {
  await page.evaluate(() => void (location.hash = '//event'));
  await page.getByRole('link').filter({ visible: true }).first().waitFor();
  await arrive('My calendar');
  for (let step = 0; step < 4; step += 1) await press('Tab');
  const today = await focused();
  expect(today).toContain('Today');
  await press('ArrowDown');
  expect(await focused()).not.toBe(today);
  await press('ArrowUp');
  expect(await focused()).toBe(today);
  await press('Tab', 'Enter');
  await page.getByRole('link').filter({ visible: true }).first().waitFor({ state: 'hidden' });
  await press('Escape');
  await page.getByText('My calendar').filter({ visible: true }).waitFor();
});

test('Page Up and Page Down go from message to message and from card to card, further than the first page', async () => {
  await page.evaluate(() => void (location.hash = '//chat'));
  await page.getByRole('button', { name: 'Theo Trainer' }).filter({ visible: true }).waitFor();
  await go('Tab', 'Theo Trainer');
  await press('Enter');
  await arrive('Message');
  await go('PageUp', 'You, Good morning');
  const messages: string[] = [];
  for (let step = 0; step < 60; step += 1) {
    await press('PageUp');
    await page.waitForTimeout(50);
    messages.push(await focused());
  }
  expect(messages.every((label) => /^(You|Theo Trainer), /.test(label))).toBe(true);
  expect(new Set(messages).size).toBeGreaterThan(50);
  await press('PageDown');
  await arrive(messages.at(-2)!);

  await page.evaluate(() => void (location.hash = '//home'));
  await page.getByRole('article').filter({ visible: true }).first().waitFor();
  const cards = new Set<string>();
  for (let step = 0; step < 30; step += 1) {
    await press('PageDown');
    await page.waitForTimeout(100);
    expect(await page.evaluate(() => document.activeElement!.role)).toBe('article');
    cards.add(await focused());
  }
  expect(cards.size).toBeGreaterThan(25);
  await press('Control+End');
  await arrive('Home');
});

test('the Tab key goes on from the card on show, and turns to none beside it', async () => {
  const ask = await createTestCalls(backend.url).as('admin');
  const { documents } = await ask<{ documents: { docId: string; title: string }[] }>(
    '{ documents(types: [lesson]) { docId title } }',
  );
  const { docId } = documents.find(({ title }) => title === 'Top, heart, base: a perfume takes its time')!;
  await page.evaluate((id) => void (location.hash = `//learning/${id}`), docId);
  for (const name of ['Start', 'Next']) {
    await page.getByRole('button', { name }).last().click();
    await comeToRest(page);
  }
  await go('Tab', 'What is here? (3 of 3)');
  await press('Tab');
  await arrive('Back');
});
