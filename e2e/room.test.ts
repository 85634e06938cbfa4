import type { Page } from 'playwright-core';
import { until } from '@/backend/testing';
import { waitUntilSettled } from './gestures';
import { shareBackendAndBrowser } from './phone';
import {
  allSent,
  composerFocused,
  field,
  message,
  open,
  openMessenger,
  DIRECT_CHAT,
  say,
  TEAM_CHAT,
  type,
  untilPersisted,
} from './room';
import { button, press } from './steps';

const INSIGHT = { id: 9569875, title: 'Sixty seconds for a clean face' };

const backend = shareBackendAndBrowser();
let alice: Page;
let theo: Page;

beforeAll(async () => {
  [alice, theo] = await Promise.all([openMessenger('adviser@example.com'), openMessenger('trainer@example.com')]);
});

test("two users see each other's typing indicator, messages, read receipts and edits", async () => {
  await Promise.all([open(alice, DIRECT_CHAT), open(theo, DIRECT_CHAT)]);
  await type(alice, 'Have you tried');
  // Matches visible text only, because the conversation list behind the room shows the same typing indicator.
  await theo.getByText('Alice is typing…').filter({ visible: true }).first().waitFor();
  await say(alice, 'Have you tried the new serum?');
  await message(theo, 'Have you tried the new serum?').waitFor();
  await theo.getByText('Alice is typing…').first().waitFor({ state: 'detached' });
  await alice.getByLabel('Read by Theo Trainer').waitFor();
  expect(await field(alice).inputValue()).toBe('');

  await message(alice, 'Have you tried the new serum?').press('Enter');
  await alice.getByText('Edit', { exact: true }).click();
  await composerFocused(alice);
  await type(alice, 'Have you tried the new night cream?');
  await press(alice, 'Send');
  await message(theo, 'Have you tried the new night cream?').waitFor();
  expect(await message(theo, 'Have you tried the new serum?').count()).toBe(0);
});

test('a failed message shows an error and can be retried', async () => {
  await open(alice, DIRECT_CHAT);
  await open(theo, DIRECT_CHAT);
  await backend.failNext('PostTextMessage', { message: 'not now' });
  await say(alice, 'Lunch at noon?');
  await alice.getByText('Not sent. Try again').click();
  await message(theo, 'Lunch at noon?').waitFor();
  await alice.getByText('Not sent. Try again').waitFor({ state: 'detached' });
  expect(await message(theo, 'Lunch at noon?').count()).toBe(1);
});

test('each conversation keeps its own draft, even after a reload', async () => {
  await open(alice, DIRECT_CHAT);
  await type(alice, 'To be continued');
  // A link to the open conversation replaces its screen.
  await open(alice, DIRECT_CHAT);
  expect(await field(alice).inputValue()).toBe('To be continued');
  await open(alice, TEAM_CHAT);
  expect(await field(alice).inputValue()).toBe('');
  await type(alice, 'Something else');
  await untilPersisted(alice, 'Something else');
  await alice.reload();
  await field(alice).waitFor();
  expect(await field(alice).inputValue()).toBe('Something else');
  await open(alice, DIRECT_CHAT);
  expect(await field(alice).inputValue()).toBe('To be continued');
  await field(alice).clear();
});

test("picked images stay in their conversation's draft, and reach the recipient when sent", async () => {
  await open(alice, DIRECT_CHAT);
  await open(theo, DIRECT_CHAT);
  // The user picks the logo, then the logo again with an icon. The logo must be attached only once.
  for (const files of [['src/assets/images/logo.png'], ['src/assets/images/logo.png', 'assets/icon.png']]) {
    const chooser = alice.waitForEvent('filechooser');
    await press(alice, 'Add photos');
    await (await chooser).setFiles(files);
    await alice
      .getByRole('button', { name: 'Remove this photo' })
      .nth(files.length - 1)
      .waitFor();
  }
  await press(alice, 'Remove this photo');
  await button(alice, 'Remove this photo').waitFor();
  await open(alice, TEAM_CHAT);
  expect(await alice.getByRole('button', { name: 'Remove this photo' }).count()).toBe(0);
  await open(alice, DIRECT_CHAT);
  await say(alice, 'Our new logo');
  await message(theo, 'Our new logo').waitFor();
  expect(await message(theo, /Alice Adviser, Photo/).count()).toBe(1);
  // The sender's app keeps showing the local image instead of downloading it again.
  const photo = message(alice, /^You, Photo/).last();
  expect(await photo.locator('img').first().getAttribute('src')).toMatch(/^(data|blob):/);
  expect(await alice.getByRole('button', { name: 'Remove this photo' }).count()).toBe(0);
});

/** The vertical position of a message on the screen. */
const placeOf = async (page: Page, text: string | RegExp) => (await message(page, text).last().boundingBox())!.y;

const SCROLLS_TO_TOP = {
  'with the wheel': () => alice.mouse.wheel(0, -20_000),
  // Scrolls without a wheel or touch event, as a screen reader does.
  'without an input event': () =>
    alice.evaluate(() => document.elementsFromPoint(200, 400).forEach((element) => (element.scrollTop = 0))),
};

test.each(Object.entries(SCROLLS_TO_TOP))(
  'when the user scrolls to the top and older messages load, a conversation keeps its scroll position: scrolled %s',
  async (how, scrollToTop) => {
    const news = `Cake in the kitchen, ${how}!`;
    await open(alice, DIRECT_CHAT);
    await open(alice, TEAM_CHAT);
    await open(theo, TEAM_CHAT);
    const first = message(alice, /./).first();
    // Waits until the scrollable message list has replaced the temporary one, which is `aria-hidden`.
    await first.waitFor();
    await alice.locator('[aria-hidden] [role=article]').first().waitFor({ state: 'detached' });
    // Delays the responses with older messages until `backend.clear()` is called.
    await backend.delayNext('FetchConversation', 60_000, { times: 10 });
    await alice.mouse.move(200, 400);
    // Scrolls until another scroll moves nothing: a busy browser can pause in the middle of a smooth scroll.
    const topOfFirst = async () => (await first.boundingBox())?.y;
    await until(async () => {
      const top = await topOfFirst();
      await scrollToTop();
      await waitUntilSettled(alice);
      return (await topOfFirst()) === top;
    });
    const oldest = (await first.getAttribute('aria-label'))!;
    const before = await placeOf(alice, oldest);
    await say(theo, news);
    await alice.getByRole('button', { name: /^1 new/ }).waitFor();
    await backend.clear();
    await until(async () => (await first.getAttribute('aria-label')) !== oldest);
    await waitUntilSettled(alice);
    expect(Math.abs((await placeOf(alice, oldest)) - before)).toBeLessThan(2);

    await press(alice, /^1 new/);
    await message(alice, news).waitFor();
    await button(alice, /^1 new/).waitFor({ state: 'detached' });
  },
);

test('the search in a conversation steps to older and newer results in the whole history', async () => {
  await open(alice, TEAM_CHAT);
  await press(alice, 'Search');
  await alice.getByPlaceholder('Search in this conversation').pressSequentially('honest opinions');
  await alice.getByText('0 / 50+').waitFor();
  for (const rank of [1, 2, 3]) {
    await press(alice, 'Older result');
    await alice.getByText(new RegExp(`^${rank} / `)).waitFor();
    // The selected message shows the search words in upper case.
    await alice.getByText('HONEST OPINIONS', { exact: true }).waitFor();
  }
  await press(alice, 'Newer result');
  await alice.getByText(/^2 \/ /).waitFor();
  await press(alice, 'Cancel');
  await field(alice).waitFor();

  // A new search starts again from the newest result.
  await press(alice, 'Search');
  await alice.getByPlaceholder('Search in this conversation').pressSequentially('honest opinions');
  await alice.getByText(/^0 \/ /).waitFor();
  await press(alice, 'Cancel');

  await press(alice, 'Go to the newest message');
  await button(alice, 'Go to the newest message').waitFor({ state: 'detached' });
});

test('a conversation does not render new messages while another screen covers it, and shows them on return', async () => {
  await open(alice, TEAM_CHAT);
  await open(theo, TEAM_CHAT);
  await press(alice, 'Information');
  const drawn = alice.locator('[role=article]');
  await drawn.last().waitFor({ state: 'hidden' });
  const count = await drawn.count();
  await say(theo, 'Who has the key?');
  await untilPersisted(alice, 'Who has the key?');
  expect(await drawn.count()).toBe(count);
  await alice.goBack();
  await message(alice, 'Who has the key?').waitFor();
});

test('an unfinished edit of a message is lost only after a confirmation', async () => {
  await open(alice, DIRECT_CHAT);
  await say(alice, 'See you at six');
  await allSent(alice);
  await message(alice, 'See you at six').press('Enter');
  await alice.getByText('Edit', { exact: true }).click();
  await composerFocused(alice);
  await field(alice).pressSequentially(' or seven');
  const follow = (link: string) => alice.evaluate((path) => void (location.hash = path), link);
  const openOtherRoom = () => follow(`//chat/conversation/${TEAM_CHAT.id}`);

  for (const leave of [() => alice.goBack(), openOtherRoom]) {
    await leave();
    await press(alice, 'Stay');
    await alice.getByRole('heading', { name: DIRECT_CHAT.title }).waitFor();
    expect(await field(alice).inputValue()).toBe('See you at six or seven');
  }
  // The question also works while another screen covers the room. A link that follows meanwhile waits for the answer.
  await follow('//notifications');
  await alice.getByRole('heading', { name: 'Notifications' }).waitFor();
  await follow('//home');
  await button(alice, 'Leave').waitFor();
  await openOtherRoom();
  await press(alice, 'Leave');
  await alice.getByRole('heading', { name: TEAM_CHAT.title }).waitFor();
});

test("leaving the conversation's info screen with an unsaved name asks for confirmation", async () => {
  await open(alice, TEAM_CHAT);
  await press(alice, 'Information');
  const name = alice.getByRole('textbox').filter({ visible: true }).first();
  await name.clear();
  await name.pressSequentially('The early birds');
  await alice.goBack();
  await press(alice, 'Stay');
  expect(await name.inputValue()).toBe('The early birds');
  await press(alice, 'Save');
  await alice.getByRole('heading', { name: 'Information' }).waitFor({ state: 'hidden' });
  await alice.getByText('The early birds').filter({ visible: true }).first().waitFor();
});

test('a message that shares an article can be answered and deleted', async () => {
  await open(theo, DIRECT_CHAT);
  await alice.evaluate((insightId) => void (location.hash = `//insight/${insightId}`), INSIGHT.id);
  await press(alice, 'Share');
  await alice.getByRole('checkbox', { name: 'Theo Trainer' }).first().click();
  await press(alice, 'Share');
  await open(alice, DIRECT_CHAT);
  await alice.locator('[aria-hidden] [role=article]').first().waitFor({ state: 'detached' });
  const shared = alice.getByText(INSIGHT.title).filter({ visible: true });
  // Opens a message's menu with a long press. Tries again if the list moved, which turns the press into a tap.
  const choose = async (option: string, place: number) => {
    const entry = alice.getByRole('menuitem', { name: option });
    await until(async () => {
      if (!(await field(alice).isVisible())) await open(alice, DIRECT_CHAT);
      await shared
        .nth(place)
        .click({ delay: 800, timeout: 5000 })
        .catch(() => {});
      return entry.click({ timeout: 2000 }).then(
        () => true,
        () => false,
      );
    });
  };
  await choose('Reply', -1);
  await composerFocused(alice);
  await say(alice, 'Read this first');
  await message(theo, 'Read this first').getByText(INSIGHT.title).waitFor();

  const count = () => theo.getByText(INSIGHT.title).count();
  const before = await count();
  await choose('Delete', -2);
  await until(async () => (await count()) < before);
});
