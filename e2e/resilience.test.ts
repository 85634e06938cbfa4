/** Browser tests of the chat when things go wrong: the app closes, is offline, or another device interferes. */
import path from 'node:path';
import type { Page, Request } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { until } from '@/backend/testing';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import {
  allSent,
  composerFocused,
  field,
  message,
  persistedState,
  open,
  DIRECT_CHAT,
  say,
  TEAM_CHAT,
  type,
  untilPersisted,
} from './room';
import { button, press } from './steps';

/** A 1×1 PNG image. */
const IMAGE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

const backend = shareBackendAndBrowser();
let alice: Page;

beforeAll(async () => {
  ({ page: alice } = await openPhone({ as: 'adviser@example.com' }));
  await alice.getByText(TEAM_CHAT.title).first().waitFor();
});

/** Acts as a user on another device, by calling the API directly. */
async function otherDevice(email: string) {
  const { ask, signIn: enter } = createTestCalls(backend.url);
  const { id_token: token } = await enter(email);
  const change = (call: string) => ask(`mutation { conversation { ${call} } }`, {}, token);
  return {
    say: (id: number, text: string) =>
      change(`postMessage(conversationId: ${id}, message: { text: "${text}" }) { messageId }`),
    async deleteNewest(id: number) {
      const { data } = await ask(
        `{ me { conversations(conversationId: ${id}) { messages(limit: 1) { messageId } } } }`,
        {},
        token,
      );
      const { conversations } = data!.me as { conversations: { messages: { messageId: string }[] }[] };
      await change(`deleteMessage(conversationId: ${id}, messageId: "${conversations[0]!.messages[0]!.messageId}")`);
    },
  };
}

/** Reloads the app while IndexedDB rejects all writes, as a browser may do when it closes a page. */
async function reloadWithoutStorage() {
  await alice.evaluate(() => {
    addEventListener('pagehide', () => {
      IDBDatabase.prototype.transaction = () => {
        throw new DOMException('The page closes', 'AbortError');
      };
    });
  });
  await alice.reload();
  await field(alice).waitFor();
}

test('closing the app keeps a half-typed draft, and sends a just-submitted message exactly once', async () => {
  await open(alice, DIRECT_CHAT);
  await field(alice).pressSequentially('Half a thou');
  await reloadWithoutStorage();
  expect(await field(alice).inputValue()).toBe('Half a thou');

  await backend.delayNext('PostTextMessage', 1000);
  await backend.failNext('PostTextMessage');
  await say(alice, 'A whole thought');
  await reloadWithoutStorage();
  expect(await field(alice).inputValue()).toBe('');
  await message(alice, 'A whole thought').waitFor();
  await allSent(alice);
  expect(await message(alice, 'A whole thought').count()).toBe(1);
  expect(await alice.getByText('Not sent. Try again').count()).toBe(0);
});

test('an image upload that was interrupted by closing the app is retried at the next start', async () => {
  await open(alice, DIRECT_CHAT);
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), press(alice, 'Add photos')]);
  await chooser.setFiles({ name: 'window.png', mimeType: 'image/png', buffer: IMAGE });
  await backend.delayNext('/media/upload', 2000);
  await press(alice, 'Send');
  await message(alice, /^You, Photo/).waitFor();
  await reloadWithoutStorage();
  await message(alice, /^You, Photo/).waitFor();
  await allSent(alice);
  expect(await message(alice, /^You, Photo/).count()).toBe(1);
  expect(await alice.getByText('Not sent. Try again').count()).toBe(0);
});

test('an edited message can be sent as a new message if another device has deleted the original', async () => {
  await open(alice, DIRECT_CHAT);
  await say(alice, 'See you at nine');
  await allSent(alice);
  await message(alice, 'See you at nine').press('Enter');
  await alice.getByText('Edit', { exact: true }).click();
  await composerFocused(alice);
  await type(alice, 'See you at ten');
  await (await otherDevice('adviser@example.com')).deleteNewest(DIRECT_CHAT.id);
  await alice.getByText('Edit message').waitFor({ state: 'detached' });
  await press(alice, 'Send');
  await message(alice, 'See you at ten').waitFor();
});

/** The distance in pixels between the scroll position and the end of the message list. */
const distanceFromEnd = (page: Page) =>
  page.evaluate(() => {
    const isScrollable = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowY);
    const list = document.elementsFromPoint(200, 400).find(isScrollable);
    return list ? Math.round(list.scrollHeight - list.clientHeight - list.scrollTop) : Infinity;
  });

/** Waits for the given number of animation frames. */
const waitForFrames = (page: Page, frames: number) =>
  page.evaluate(async (count) => {
    for (let frame = 0; frame < count; frame += 1) await new Promise(requestAnimationFrame);
  }, frames);

test('a reopened conversation stays at its newest message when older messages load', async () => {
  await open(alice, TEAM_CHAT);
  const page = alice.waitForResponse(
    (response) => response.request().postData()?.includes('FetchConversation') === true,
  );
  await reloadWithoutStorage();
  await page;
  await waitForFrames(alice, 60);
  expect(await distanceFromEnd(alice)).toBeLessThan(2);
});

test('scrolling to the top at once loads older messages, and does not shorten the pause before a retry', async () => {
  const theo = await otherDevice('trainer@example.com');
  for (let line = 1; line <= 80; line += 1) await theo.say(DIRECT_CHAT.id, `Line ${line}`);
  await open(alice, DIRECT_CHAT);
  // After a restart, only the newest messages are cached.
  await alice.reload();
  await message(alice, /Line 80/).waitFor();
  await waitForFrames(alice, 90);

  await backend.failNext('FetchConversation', { status: 503 }, { times: 1000 });
  const isForOlder = (request: Request) => request.postData()?.includes('"lowerThanMessageId":') === true;
  const askedAt: number[] = [];
  alice.on('request', (request) => void (isForOlder(request) && askedAt.push(Date.now())));
  const isAsked = alice.waitForRequest(isForOlder);
  // On a slow phone, a fling takes only two frames. In the second one, the list also corrects its position.
  await message(alice, /Line 80/).evaluate(async (row) => {
    let list = row.parentElement!;
    while (list.scrollHeight < list.clientHeight + 500) list = list.parentElement!;
    for (const place of [1300, 0]) {
      list.dispatchEvent(new WheelEvent('wheel', { deltaY: -1, bubbles: true }));
      list.scrollTop = place;
      await new Promise(requestAnimationFrame);
    }
  });
  await isAsked;
  await alice.mouse.move(200, 400);
  for (let turn = 0; turn < 8; turn += 1) {
    await alice.mouse.wheel(0, turn % 2 ? -60 : 60);
    await waitForFrames(alice, 5);
  }
  // The first retry is due after two seconds.
  expect(askedAt.filter((time) => time - askedAt[0]! < 1500)).toHaveLength(1);
  await backend.clear();
  await alice.waitForResponse((response) => isForOlder(response.request()) && response.ok());
});

test('a conversation opens at its end, even if the newest messages are images and videos', async () => {
  await open(alice, DIRECT_CHAT);
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), press(alice, 'Add photos')]);
  await chooser.setFiles(
    ['film-refill.jpg', 'film-serum-drops.jpg', 'film-brush-blend.mp4'].map((name) =>
      path.join('backend', 'content', 'films', name),
    ),
  );
  await alice.getByRole('button', { name: 'Remove this photo' }).nth(2).waitFor();
  await press(alice, 'Send');
  await message(alice, /^You, Video/).waitFor();
  await allSent(alice);
  await alice.goBack();
  await open(alice, DIRECT_CHAT);
  await waitForFrames(alice, 90);
  expect(await distanceFromEnd(alice)).toBeLessThan(2);
});

test('sending a draft in one browser tab clears the composer in the other tab', async () => {
  await open(alice, DIRECT_CHAT);
  const other = await alice.context().newPage();
  await other.goto(alice.url());
  await open(other, DIRECT_CHAT);
  await field(alice).pressSequentially('Written once');
  await until(async () => (await field(other).inputValue()) === 'Written once');
  await press(alice, 'Send');
  await until(async () => (await field(other).inputValue()) === '');
  await other.close();
});

test('the new-messages button scrolls all the way to the bottom, even if the new messages are long', async () => {
  const theo = await otherDevice('trainer@example.com');
  await open(alice, TEAM_CHAT);
  await message(alice, /./).last().waitFor();
  // Waits until the scrollable message list has replaced the temporary one, which is `aria-hidden`.
  await alice.locator('[aria-hidden] [role=article]').first().waitFor({ state: 'detached' });
  await alice.mouse.move(200, 400);
  await until(async () => {
    await alice.mouse.wheel(0, -200);
    return (await distanceFromEnd(alice)) >= 200;
  });
  for (let length = 20; length < 60; length += 10) await theo.say(TEAM_CHAT.id, 'long news '.repeat(length));
  await press(alice, /^4 new/);
  await button(alice, /^4 new/).waitFor({ state: 'detached' });
  await until(async () => (await distanceFromEnd(alice)) <= 1);
});

test("back navigation works offline, with the app's and with the browser's back button", async () => {
  await open(alice, DIRECT_CHAT);
  await alice.context().setOffline(true);
  await alice.getByText(/^You’re offline/).waitFor();
  await press(alice, 'Back');
  await alice.getByText(TEAM_CHAT.title).first().click();
  await field(alice).waitFor();
  await alice.goBack();
  await alice.getByRole('heading', { name: 'Conversations' }).waitFor();
  await alice.context().setOffline(false);
});

test('a lazy-loaded screen that is opened offline renders when the network returns', async () => {
  await alice.context().setOffline(true);
  await press(alice, /^Archived/);
  await alice.getByRole('heading', { name: /^Archive/ }).waitFor();
  await alice.context().setOffline(false);
  await button(alice, /Karim Idrissi/).waitFor();
  await press(alice, 'Back');
});

test('drafts are still persisted when the browser blocks localStorage', async () => {
  const strict = await alice.context().newPage();
  await strict.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('Refused', 'SecurityError');
      },
    }),
  );
  await strict.goto(alice.url());
  await open(strict, DIRECT_CHAT);
  await field(strict).pressSequentially('Kept all the same');
  await untilPersisted(strict, 'Kept all the same');
  await strict.close();
});

test('signing out warns about unsent messages, and leaves none of them for the next user', async () => {
  await open(alice, DIRECT_CHAT);
  await backend.failNext('PostTextMessage', { message: 'not now' });
  await say(alice, 'Between you and me');
  await button(alice, 'Not sent. Try again').waitFor();
  await field(alice).pressSequentially('And this');
  await press(alice, 'Back');
  await alice.getByText('Home', { exact: true }).click();
  await press(alice, 'Open your menu');
  await alice.getByText('Sign out').last().click();
  await alice.getByText(/haven’t been sent yet/).waitFor();
  await press(alice, 'Sign out');

  await signIn(alice, 'trainer@example.com');
  await open(alice, DIRECT_CHAT);
  await message(alice, /./).last().waitFor();
  expect(await message(alice, /Between you and me/).count()).toBe(0);
  expect(await field(alice).inputValue()).toBe('');
  expect(await persistedState(alice)).not.toMatch(/Between you and me|And this/);
});
