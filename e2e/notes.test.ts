/** Browser tests for notes, including offline use and an app that is killed while the user types. */
import type { Page } from 'playwright-core';
import { until } from '@/backend/testing';
import { settledTop } from './gestures';
import { openPhone, shareBackendAndBrowser } from './phone';
import { untilPersisted } from './room';
import { button, press } from './steps';

const backend = shareBackendAndBrowser();

async function openApp() {
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//home' });
  return page;
}
async function openNotes(page: Page) {
  await press(page, 'Open your menu');
  await page.getByRole('menuitem', { name: 'My notes' }).click();
}
const editor = (page: Page) => page.frameLocator('iframe').getByRole('textbox');

/** Simulates the OS killing the app without warning, then reopens the app. */
async function kill(page: Page) {
  const next = await page.context().newPage();
  await page.close({ runBeforeUnload: false });
  await next.goto(`${backend.url}/#//home`);
  return next;
}

test('a note with a photo, written offline while the app is killed twice, syncs in full to another device', async () => {
  let phone = await openApp();
  await openNotes(phone);
  await backend.failNext('*', 'cut', { times: 100_000 });
  await backend.failNext('/media/upload', 'cut', { times: 100_000 });

  await press(phone, 'New');
  await editor(phone).click();
  await phone.keyboard.type('Two drops are enough');
  await untilPersisted(phone, 'Two drops are enough');
  phone = await kill(phone);
  await openNotes(phone);
  await phone.getByText('Two drops are enough').click();
  await press(phone, 'Edit');
  await editor(phone).getByText('Two drops are enough').waitFor();
  await phone.frameLocator('iframe').getByRole('button', { name: 'Add a picture' }).click();
  await press(phone, 'Take a picture');
  await editor(phone).locator('img').waitFor();
  await phone.keyboard.type('Warm them first');
  await untilPersisted(phone, 'Warm them first');
  phone = await kill(phone);

  await backend.clear();
  const tablet = await openApp();
  await openNotes(tablet);
  await tablet.getByText('Two drops are enough').click();
  await tablet.getByText('Warm them first').last().waitFor();
  const lineTop = async (text: string) => (await tablet.getByText(text).last().boundingBox())!.y;
  await button(tablet, 'Edit').waitFor();
  // The note has a photo between these two texts. Waits until the photo has loaded and has moved them apart.
  await until(async () => (await lineTop('Warm them first')) - (await lineTop('Two drops are enough')) >= 200);
});

test('autosave does not move the cursor in a note, and going back right after typing loses nothing', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await press(phone, 'New');
  await editor(phone).click();
  for (let line = 0; line < 40; line += 1) {
    await phone.keyboard.insertText(`Line ${line} says what there is to say about it.`);
    await phone.keyboard.press('Enter');
  }
  await editor(phone)
    .getByText('Line 20 says')
    .click({ position: { x: 5, y: 10 } });
  await phone.keyboard.press('Home');
  await phone.keyboard.type('So: ', { delay: 400 });
  await phone.keyboard.type('last');
  await press(phone, 'Back');
  await phone.getByText('Line 0 says').click();
  await phone.getByText('So: lastLine 20 says').waitFor();
});

test('a double tap on "Save" in the note editor acts as one tap, and deleting a note asks for confirmation', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await press(phone, 'New');
  await editor(phone).click();
  await phone.keyboard.type('Sunscreen comes last');
  await button(phone, 'Save').dblclick();
  await button(phone, 'Add a cover').waitFor();
  await phone.waitForTimeout(600);
  await button(phone, 'Save').dblclick();
  await button(phone, 'New').waitFor();
  await phone.waitForTimeout(600);
  await phone.getByText('Sunscreen comes last').click();
  await press(phone, 'Back');
  const level = (await settledTop(phone.getByText('Sunscreen comes last'))) + 5;
  await phone.mouse.move(300, level);
  await phone.mouse.down();
  await phone.mouse.move(150, level, { steps: 15 });
  await phone.mouse.up();
  await press(phone, 'Delete');
  await press(phone, 'Cancel');
  await phone.getByText('Sunscreen comes last').waitFor();
});

test('a new note that the user empties again is deleted, and an older one stays empty', async () => {
  const phone = await openApp();
  await openNotes(phone);
  async function write() {
    await press(phone, 'New');
    await editor(phone).click();
    await phone.keyboard.type('Milk');
  }
  async function empty() {
    for (const _letter of 'Milk') await phone.keyboard.press('Backspace', { delay: 200 });
    await press(phone, 'Back');
  }
  await write();
  await empty();
  await write();
  await press(phone, 'Back');
  await phone.getByText('Milk').click();
  await press(phone, 'Edit');
  await editor(phone).getByText('Milk').click();
  await empty();
  await press(phone, 'Back');
  await phone.getByText('Untitled note').waitFor();
  expect(await phone.getByText(/^Mi?l?k?$/).count()).toBe(0);
});

test('a photo appears in a note before it is uploaded, and the editor does not close unasked if the page hangs', async () => {
  const phone = await openApp();
  await backend.delayNext('/media/upload', 60_000);
  await openNotes(phone);
  await press(phone, 'New');
  await phone.frameLocator('iframe').getByRole('button', { name: 'Add a picture' }).click();
  await press(phone, 'Take a picture');
  await editor(phone).locator('img[data-width]').waitFor();
  await phone.keyboard.type('A shelf');
  await editor(phone).getByText('A shelf').waitFor();

  // The page hangs: none of its messages reach the app any more.
  await editor(phone).evaluate(() => Object.assign(window, { parent: { postMessage() {} } }));
  await press(phone, 'Save');
  await phone.getByText('the editor does not answer').waitFor();
  await press(phone, 'Back');
  await press(phone, 'Stay');
  expect(await editor(phone).isVisible()).toBe(true);
  await press(phone, 'Back');
  await press(phone, 'Leave');
  await button(phone, 'New').waitFor();
});

test('a note about an insight is a new one, although another note is still open below the insight', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await press(phone, 'New');
  await editor(phone).click();
  await phone.keyboard.type('Shopping');
  await phone.evaluate(() => void (location.hash = '//insight/3196099'));
  await press(phone, 'Write a note about it');
  await editor(phone).click();
  await phone.keyboard.type('Ask the lab');
  await press(phone, 'Back');
  for (const text of ['Shopping', 'Ask the lab']) await phone.getByText(text, { exact: true }).waitFor();
});

test('an authentication error while editing a note signs the user out, and leaves no text of the note in the browser', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await press(phone, 'New');
  await editor(phone).click();
  await backend.failNext('saveNote', { message: 'Authentication error' });
  await phone.keyboard.type('Private words');

  await button(phone, 'Sign in').waitFor();
  expect(await phone.evaluate(() => JSON.stringify(sessionStorage))).not.toContain('Private');
});
