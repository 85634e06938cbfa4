import type { CDPSession, Page } from 'playwright-core';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { composerFocused, type } from './room';
import { press } from './steps';

let page: Page;
let finger: CDPSession;

shareBackendAndBrowser();
beforeAll(async () => {
  const phone = await openPhone();
  page = phone.page;
  finger = await phone.context.newCDPSession(page);
  await signIn(page, 'adviser@example.com');
  await page.getByText('Opéra team').first().waitFor();
  await page.evaluate(() => void (location.hash = '//chat/conversation/1'));
  await page.getByRole('textbox', { name: 'Message', exact: true }).waitFor();
});

const message = (text: string) => page.getByRole('article', { name: text }).last();
const option = (name: string) => page.getByRole('menuitem', { name });
const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
  finger.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });

async function say(text: string) {
  await type(page, text);
  await press(page, 'Send');
  await message(text).waitFor();
  await page.getByLabel('Delivered').waitFor();
}

/** The point at which to touch a message, once the list has stopped moving. */
async function placeOf(text: string): Promise<[number, number]> {
  await message(text).click({ trial: true });
  const { x, y } = (await message(text).boundingBox())!;
  return [x + 20, y + 15];
}

async function hold(text: string) {
  await touch('touchStart', ...(await placeOf(text)));
  await option('Reply').waitFor();
  await touch('touchEnd');
}

test("a long press opens a message's menu, which stays open after release", async () => {
  await say('Who has the key?');
  await hold('Who has the key?');
  await option('Edit').click();
  await composerFocused(page);
  await type(page, 'Who has the keys?');
  await press(page, 'Send');
  await message('Who has the keys?').getByText('Who has the keys?').waitFor();
  await page.getByText('Edited').waitFor();
});

test('swiping a message starts a reply, and a short swipe does nothing', async () => {
  await say('Coffee?');
  const [x, y] = await placeOf('Coffee?');
  const drag = async (distance: number) => {
    await touch('touchStart', x, y);
    for (let way = 0; way <= distance; way += 4) await touch('touchMove', x + way, y);
    await touch('touchEnd');
  };
  const notice = page.getByRole('button', { name: 'Don’t reply to this message' });
  await drag(24);
  expect(await notice.count()).toBe(0);
  await drag(60);
  await notice.waitFor();
  await say('Gladly!');
  await message('Gladly!').getByText('Coffee?').waitFor();
});

test('several selected messages are deleted at once', async () => {
  await say('One too many');
  await say('Another one');
  await hold('One too many');
  await option('Select').click();
  await page.getByRole('checkbox', { name: 'Another one' }).click();
  await page.getByText('2 selected').waitFor();
  await press(page, 'Delete');
  await message('One too many').waitFor({ state: 'detached' });
  await message('Another one').waitFor({ state: 'detached' });
});
