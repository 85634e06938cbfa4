import type { Page } from 'playwright-core';
import { settledTop } from './gestures';
import { openPhone, shareBackendAndBrowser } from './phone';
import { message, open, openMessenger, say, TEAM_CHAT } from './room';
import { button, press } from './steps';

const backend = shareBackendAndBrowser();
let page: Page;

beforeAll(async () => {
  ({ page } = await openPhone({ as: 'adviser@example.com' }));
  await page.getByText('Theo Trainer').first().waitFor();
});

const row = (name: string) => page.getByRole('button', { name }).filter({ visible: true }).first();
const place = async (name: string) => (await row(name).boundingBox())!;

async function drag(name: string, direction: -1 | 1, steps = 8) {
  // On a slow machine, Playwright scrolls the list when it retries a click on a row's action.
  await row(name).scrollIntoViewIfNeeded();
  await settledTop(row(name));
  const { x, y, width, height } = await place(name);
  const [middle, level] = [x + width / 2, y + height / 2];
  await page.mouse.move(middle, level);
  await page.mouse.down();
  await page.mouse.move(middle + direction * 80, level, { steps });
  await page.mouse.up();
}

const actions = () =>
  page.getByRole('button', { name: /^(Pin|Unpin|Archive|Mute|Unmute|Move back to the list|Delete)$/ });

/** Swipes a conversation's row and presses the action that it reveals. */
async function choose(name: string, direction: -1 | 1, action: string, steps?: number) {
  await drag(name, direction, steps);
  await press(page, action);
  await actions().first().waitFor({ state: 'hidden' });
}

test('a conversation can be pinned, muted, archived and unarchived', async () => {
  await choose('Opéra team', 1, 'Pin');
  await row('Opéra team').getByLabel('Pinned').waitFor();
  expect((await place('Opéra team')).y).toBeLessThan((await place('Theo Trainer')).y);
  // The browser reports this swipe as a single event, as slow devices do with quick swipes.
  await choose('Opéra team', 1, 'Unpin', 1);
  await row('Opéra team').getByLabel('Pinned').waitFor({ state: 'hidden' });

  await choose('Emma Expert', -1, 'Mute');
  await row('Emma Expert').getByLabel('Muted').waitFor();
  // A company-wide conversation has no swipe actions, so none must be visible after swiping it.
  await drag('All of Lumacrest', 1);
  expect(await actions().count()).toBe(0);

  await choose('Emma Expert', 1, 'Archive');
  await row('Emma Expert').waitFor({ state: 'hidden' });
  await page.mouse.wheel(0, 100_000);
  await press(page, /^Archived/);
  await choose('Emma Expert', -1, 'Move back to the list');
  await row('Emma Expert').waitFor({ state: 'hidden' });
  await page.keyboard.press('Escape');
  await page.mouse.wheel(0, -100_000);
  await row('Emma Expert').waitFor();
});

test('going back to the conversation list restores the scroll position, even if the list was still scrolling', async () => {
  const archive = button(page, /^Archived/);
  await archive.evaluate((element) => {
    element.scrollIntoView();
    (element as HTMLElement).click();
  });
  await row('Karim Idrissi').click();
  await page.getByRole('textbox', { name: 'Message', exact: true }).waitFor();
  await press(page, 'Back');
  await row('Karim Idrissi').waitFor();
  await press(page, 'Back');
  await archive.waitFor();
  const { y } = (await archive.boundingBox())!;
  await page.waitForFunction((above) => document.elementFromPoint(200, above)?.closest('[role=button]'), y - 80);
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -100_000);
  await row('Theo Trainer').waitFor();
});

test('the chat search finds conversations by member name, and opens a conversation at a matching message', async () => {
  await press(page, 'Search people and messages');
  await page.getByPlaceholder('Search people and messages').pressSequentially('camille');
  await row('Camille Moreau').waitFor();
  await page.getByPlaceholder('Search people and messages').clear();
  await page.getByPlaceholder('Search people and messages').pressSequentially('spring collection');
  await button(page, /Theo Trainer.*spring collection/)
    .first()
    .click();
  await page
    .getByRole('article', { name: /spring collection/ })
    .first()
    .waitFor();
  await page.keyboard.press('Escape');
});

test('a conversation opened from a search result does not show its messages twice', async () => {
  const { page: theo } = await openPhone({ as: 'trainer@example.com' });
  await press(theo, 'Search people and messages');
  await theo.getByPlaceholder('Search people and messages').pressSequentially('Hydra serum too');
  await theo
    .getByRole('button', { name: /^Emma Expert.*Hydra serum too/ })
    .first()
    .click();
  await theo.getByText('HYDRA SERUM TOO', { exact: true }).waitFor();
  // Waits until the scrollable message list has replaced the temporary one, which is `aria-hidden`.
  await theo.locator('[aria-hidden] [role=article]').first().waitFor({ state: 'detached' });
  await theo.context().close();
});

test('the user can search for a colleague and start a conversation with them', async () => {
  await page.goto(`${backend.url}/#//chat`);
  await press(page, 'New conversation');
  await page.getByPlaceholder('Search colleagues').pressSequentially('zofia');
  const found = page.getByRole('checkbox', { name: /^Zofia/ }).first();
  await found.click();
  await press(page, 'Start');
  await page.getByPlaceholder('Message').pressSequentially('Hello Zofia!');
  await press(page, 'Send');
  await page.getByRole('article', { name: /Hello Zofia!/ }).waitFor();
  await page.keyboard.press('Escape');
  await row('Zofia').getByText('Hello Zofia!').waitFor();
});

test('a double tap on "Forward" forwards a message once, to a group and to a new contact', async () => {
  await row('Adam Admin').click();
  await page.getByRole('article').last().click({ delay: 800 });
  await page
    .getByRole('button', { name: 'Forward' })
    .or(page.getByRole('menuitem', { name: 'Forward' }))
    .click();
  await page.getByRole('checkbox', { name: 'Trainers' }).click();
  await page.getByPlaceholder('Search colleagues').pressSequentially('aarav bose');
  await page.getByRole('checkbox', { name: /Aarav Bose/ }).click();
  await button(page, 'Forward').dblclick();
  await page.getByPlaceholder('Message').waitFor();
  await page.keyboard.press('Escape');
  await row('Aarav Bose').waitFor();
  const [trainers, aarav] = [await row('Trainers').textContent(), await row('Aarav Bose').textContent()];
  expect([trainers, aarav]).toEqual([expect.stringContaining('Just now'), expect.stringContaining('Just now')]);
  expect((await backend.received()).filter(({ name }) => name === 'transferMessage')).toHaveLength(1);
});

test('after the user returns from a one-to-one chat to a group chat, new messages there are marked as read', async () => {
  await page.mouse.wheel(0, -100_000);
  await row('Opéra team').click();
  await page.getByRole('article').last().waitFor();
  await press(page, 'Information');
  await page.getByText('9 members').waitFor();
  await drag('Theo Trainer', -1);
  await press(page, 'Write');
  await page.getByRole('heading', { name: 'Theo Trainer' }).waitFor();
  await press(page, 'Back');
  await page.getByRole('heading', { name: 'Theo Trainer' }).waitFor({ state: 'detached' });

  const theo = await openMessenger('trainer@example.com');
  await open(theo, TEAM_CHAT);
  await say(theo, 'Still there?');
  await message(page, /Still there\?/).waitFor();
  await press(page, 'Back');
  await row('Opéra team').getByText('Still there?').waitFor();
  expect(
    await row('Opéra team')
      .getByLabel(/unread/)
      .count(),
  ).toBe(0);
  await theo.context().close();
});
