import type { Response } from 'playwright-core';
import { until } from '@/backend/testing';
import { openPhone, shareBackendAndBrowser } from './phone';
import { press } from './steps';

const backend = shareBackendAndBrowser();

test('failed text and GIF comments offer a retry, survive a restart, and are sent only once', async () => {
  const { page, errors } = await openPhone({ as: 'adviser@example.com', link: '#//comments/4616361' });
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  const again = page.getByRole('button', { name: 'Not sent. Try again' });
  await backend.failNext('AddComment', { message: 'no' });
  await field.pressSequentially('Said at last');
  await press(page, 'Send');
  await again.waitFor();
  await backend.failNext('AddCommentAttachement', { status: 503 }, { times: 3 });
  await press(page, 'gif');
  await page.getByRole('button', { name: 'Choose this picture' }).first().click();
  await again.nth(1).waitFor();

  await page.reload();
  await again.nth(1).waitFor();
  expect(await field.inputValue()).toBe('Said at last');
  await again.last().click();
  await page.getByRole('button', { name: 'Said at last' }).waitFor();
  const isPosted = (answer: Response) => answer.request().postData()?.includes('AddCommentAttachement') ?? false;
  await Promise.all([page.waitForResponse(isPosted), again.click()]);
  await again.waitFor({ state: 'detached' });
  await page.reload();
  await page.getByRole('button', { name: 'Said at last' }).waitFor();
  await again.waitFor({ state: 'detached' });
  expect([
    await page.getByRole('button', { name: 'Said at last' }).count(),
    await field.inputValue(),
    await again.count(),
  ]).toEqual([1, '', 0]);
  const sent = (await backend.received()).filter(({ name }) => name === 'AddCommentAttachement');
  expect([sent.length, errors]).toEqual([1, []]);
});

test("sending a comment scrolls it into view, and only a long press opens a comment's menu", async () => {
  const { page } = await openPhone({ as: 'trainer@example.com', link: '#//comments/4616361', height: 420 });
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  async function say(text: string) {
    await field.pressSequentially(text);
    await press(page, 'Send');
    await page.getByRole('button', { name: text }).waitFor();
  }
  const isInView = (text: string) =>
    page.waitForFunction((name) => {
      const bubble = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === name);
      const { x = 0, y = 0, height = 0 } = bubble?.getBoundingClientRect() ?? {};
      return bubble?.contains(document.elementFromPoint(x + 10, y + height / 2));
    }, text);
  for (const text of ['One', 'Two', 'Three', 'Four', 'Five', 'Six']) await say(`${text} words`);
  await page.getByRole('button', { name: 'One words' }).scrollIntoViewIfNeeded();
  await isInView('One words');
  await say('Seven words');
  await isInView('Seven words');

  const bubble = page.getByRole('button', { name: 'Six words' });
  const menu = page.getByText('Reply', { exact: true });
  // A comment has no menu while it is being sent. A press ends early if the list moves, e.g. after a reload.
  await until(async () => {
    await bubble.click({ delay: 800, timeout: 5000 }).catch(() => {});
    return menu.isVisible();
  });
  // A modal gets this role once its fade-in has ended. Until then it ignores Escape.
  await page.getByRole('dialog').waitFor();
  await page.keyboard.press('Escape');
  await menu.waitFor({ state: 'detached' });
  await bubble.click();
  expect(await menu.count()).toBe(0);
});
