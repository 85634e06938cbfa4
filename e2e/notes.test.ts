/** What people write down for themselves, wherever they are and whatever becomes of the app. */
import type { Page } from 'playwright-core';
import { restOf } from './fingers';
import { openPhone, shareWorld, signIn } from './phone';
import { button, onDevice } from './room';

const backend = shareWorld();

async function openApp() {
  const { page } = await openPhone({ link: '#//home' });
  await signIn(page, 'adviser@example.com');
  return page;
}
async function openNotes(page: Page) {
  await button(page, 'Open your menu').click();
  await page.getByRole('menuitem', { name: 'My notes' }).click();
}
const paper = (page: Page) => page.frameLocator('iframe').getByRole('textbox');

/** The phone ends the app at this very moment; its owner opens it again. */
async function kill(page: Page) {
  const next = await page.context().newPage();
  await page.close({ runBeforeUnload: false });
  await next.goto(`${backend.url}/#//home`);
  return next;
}

test('a note with a picture, written without a network in an app that is killed twice, is whole on another device', async () => {
  let phone = await openApp();
  await openNotes(phone);
  await backend.failNext('*', 'cut', { times: 100_000 });
  await backend.failNext('/media/upload', 'cut', { times: 100_000 });

  await button(phone, 'New').click();
  await paper(phone).click();
  await phone.keyboard.type('Two drops are enough');
  while (!(await onDevice(phone)).includes('Two drops are enough'));
  phone = await kill(phone);
  await openNotes(phone);
  await phone.getByText('Two drops are enough').click();
  await button(phone, 'Edit').click();
  await paper(phone).getByText('Two drops are enough').waitFor();
  await phone.frameLocator('iframe').getByRole('button', { name: 'Add a picture' }).click();
  await button(phone, 'Take a picture').click();
  await paper(phone).locator('img').waitFor();
  await phone.keyboard.type('Warm them first');
  while (!(await onDevice(phone)).includes('Warm them first'));
  phone = await kill(phone);

  await backend.clear();
  const tablet = await openApp();
  await openNotes(tablet);
  await tablet.getByText('Two drops are enough').click();
  await tablet.getByText('Warm them first').last().waitFor();
  // The picture gets its height when it has loaded, and pushes the second line down.
  const lineTop = async (text: string) => (await tablet.getByText(text).last().boundingBox())!.y;
  await button(tablet, 'Edit').waitFor();
  while ((await lineTop('Warm them first')) - (await lineTop('Two drops are enough')) < 200);
});

test('whoever goes back at once has lost nothing, and the cursor stays where they write while the note is kept', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await button(phone, 'New').click();
  await paper(phone).click();
  for (let line = 0; line < 40; line += 1) {
    await phone.keyboard.insertText(`Line ${line} says what there is to say about it.`);
    await phone.keyboard.press('Enter');
  }
  await paper(phone)
    .getByText('Line 20 says')
    .click({ position: { x: 5, y: 10 } });
  await phone.keyboard.press('Home');
  await phone.keyboard.type('So: ', { delay: 400 });
  await phone.keyboard.type('last');
  await button(phone, 'Back').click();
  await phone.getByText('Line 0 says').click();
  await phone.getByText('So: lastLine 20 says').waitFor();
});

test('a double press on "Save" does one step, and deleting a note asks first', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await button(phone, 'New').click();
  await paper(phone).click();
  await phone.keyboard.type('Sunscreen comes last');
  await button(phone, 'Save').dblclick();
  await button(phone, 'Add a cover').waitFor();
  await phone.waitForTimeout(600);
  await button(phone, 'Save').dblclick();
  await button(phone, 'New').waitFor();
  await phone.waitForTimeout(600);
  await phone.getByText('Sunscreen comes last').click();
  await button(phone, 'Back').click();
  const level = (await restOf(phone.getByText('Sunscreen comes last'))) + 5;
  await phone.mouse.move(300, level);
  await phone.mouse.down();
  await phone.mouse.move(150, level, { steps: 15 });
  await phone.mouse.up();
  await button(phone, 'Delete').click();
  await button(phone, 'Cancel').click();
  await phone.getByText('Sunscreen comes last').waitFor();
});

test('the editor gets the URL of an uploaded picture, and stays open when its page does not answer Save', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await button(phone, 'New').click();
  await phone.frameLocator('iframe').getByRole('button', { name: 'Add a picture' }).click();
  await button(phone, 'Take a picture').click();
  expect(await paper(phone).locator('img[data-width]').getAttribute('src')).toMatch(/^http/);

  await phone.evaluate(() => void (document.querySelector('iframe')!.contentWindow!.postMessage = () => {}));
  await button(phone, 'Save').click();
  await phone.getByText('the editor does not answer').waitFor();
  expect(await paper(phone).isVisible()).toBe(true);
});

test('a session that ends while a note is open leads to the sign-in page, and the browser keeps nothing of the note', async () => {
  const phone = await openApp();
  await openNotes(phone);
  await button(phone, 'New').click();
  await paper(phone).click();
  await backend.failNext('saveNote', { message: 'Authentication error' });
  await phone.keyboard.type('Private words');

  await button(phone, 'Sign in').waitFor();
  expect(await phone.evaluate(() => JSON.stringify(sessionStorage))).not.toContain('Private');
});
