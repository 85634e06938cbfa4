/** Browser tests for sending images, videos, files and voice messages over an unreliable network. */
import path from 'node:path';
import type { Page } from 'playwright-core';
import { shareBackendAndBrowser } from './phone';
import { allSent, field, message, open, openMessenger, DIRECT_CHAT, say, TEAM_CHAT } from './room';
import { button, press } from './steps';

const backend = shareBackendAndBrowser();
let alice: Page;
let theo: Page;

beforeAll(async () => {
  [alice, theo] = await Promise.all([openMessenger('adviser@example.com'), openMessenger('trainer@example.com')]);
  await Promise.all([open(alice, DIRECT_CHAT), open(theo, DIRECT_CHAT)]);
});

const films = path.join('backend', 'content', 'films');
const send = () => press(alice, 'Send');

async function pick(name: string, files: string[]) {
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), button(alice, name).click()]);
  await chooser.setFiles(files);
}

test('pending images, a video, a file and a voice message survive a restart and are sent in order', async () => {
  await pick('Add photos', [
    path.join(films, 'film-refill.jpg'),
    path.join(films, 'film-serum-drops.jpg'),
    path.join(films, 'film-brush-blend.mp4'),
  ]);
  const remove = alice.getByRole('button', { name: 'Remove this photo' });
  await remove.nth(2).waitFor();
  // The picked files are persisted with the draft.
  await alice.reload();
  await field(alice).waitFor();
  await remove.nth(2).waitFor();

  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  await send();
  await press(alice, 'More to send');
  await pick('File', ['README.md']);
  await button(alice, 'Remove README.md').waitFor();
  await send();
  await press(alice, 'Record a voice message');
  await alice.getByText(/^00:(?!00)\d\d$/).waitFor();
  await send();
  await say(alice, 'All of it');
  const waiting = alice.getByLabel(/Sending$/);
  await waiting.nth(4).waitFor();

  await alice.reload();
  await waiting.nth(4).waitFor();
  await backend.clear();
  await message(theo, /Alice Adviser, All of it/).waitFor();
  const kinds = [/2 photos/, /Video/, /README.md/, /Voice message/];
  const places = await Promise.all(kinds.map(async (kind) => (await message(theo, kind).last().boundingBox())!.y));
  expect(places).toEqual(places.toSorted((one, other) => one - other));
  await allSent(alice);

  await press(theo, 'Play');
  await button(theo, 'Pause').waitFor();
  await button(theo, 'Pause').waitFor({ state: 'detached' });
});

test('the image viewer stays on the same image when the pending message that contains it finishes sending', async () => {
  await open(alice, TEAM_CHAT);
  await pick(
    'Add photos',
    ['refill', 'serum-drops', 'brush-blend'].map((name) => path.join(films, `film-${name}.jpg`)),
  );
  await alice.getByRole('button', { name: 'Remove this photo' }).nth(2).waitFor();
  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  await send();
  await message(alice, /3 photos.*Sending$/)
    .getByLabel('Photo 1')
    .click();
  const viewer = alice.locator('[aria-modal=true]');
  await viewer.getByText('Alice Adviser').first().waitFor();
  const pagesToNewest = () =>
    viewer.evaluate((modal) => {
      const pager = [...modal.querySelectorAll('div')].find((each) => each.scrollWidth > 2 * innerWidth)!;
      return Math.round((pager.scrollWidth - pager.scrollLeft) / innerWidth) - 1;
    });
  expect(await pagesToNewest()).toBe(2);

  await backend.clear();
  await alice.locator('[aria-label$=Sending]').first().waitFor({ state: 'detached' });
  await viewer.getByRole('button', { name: 'Save' }).first().waitFor();
  expect(await pagesToNewest()).toBe(2);
  await alice.keyboard.press('Escape');
  await viewer.waitFor({ state: 'detached' });
});
