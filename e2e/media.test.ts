import type { Page } from 'playwright-core';
import { Fingers } from './fingers';
import { openPhone, shareWorld, signIn } from './phone';
import { button, open, TEAM } from './room';

let alice: Page;
let errors: string[];

shareWorld();
beforeAll(async () => {
  ({ page: alice, errors } = await openPhone());
  await signIn(alice, 'adviser@example.com');
  await alice.getByText('Opéra team').first().waitFor();
});

/** The picture in the middle of the screen, and how wide it is drawn. */
const shown = () =>
  alice.evaluate(() => {
    const pictures = [...document.querySelectorAll<HTMLImageElement>('[aria-modal=true] img')];
    const inMiddle = pictures.find((picture) => {
      const { left, right, width } = picture.getBoundingClientRect();
      return width > 300 && left < 207 && right > 207;
    });
    return inMiddle && { address: inMiddle.src, width: Math.round(inMiddle.getBoundingClientRect().width) };
  });
async function until(isSo: (picture: Awaited<ReturnType<typeof shown>>) => boolean) {
  for (let look = 0; look < 100; look += 1) {
    const picture = await shown();
    if (isSo(picture)) return picture!;
    await alice.waitForTimeout(50);
  }
  throw new Error(`waited in vain for ${String(isSo)}, last: ${JSON.stringify(await shown())}`);
}

test('the pictures of a conversation fill the screen; zoomed ones stay under the finger, and Back closes them', async () => {
  await open(alice, TEAM);
  await button(alice, 'Information').click();
  await alice
    .getByLabel(/^Photo/)
    .filter({ visible: true })
    .first()
    .click();
  const fingers = new Fingers(alice);
  const first = await until((picture) => picture?.width === 414);

  await fingers.move([
    [
      [180, 450],
      [80, 450],
    ],
    [
      [230, 450],
      [330, 450],
    ],
  ]);
  await until((picture) => picture!.width > 600);
  await fingers.swipe('left', [207, 450]);
  expect((await shown())?.address).toBe(first.address);

  await fingers.tap([207, 450], 2);
  await until((picture) => picture?.width === 414);
  await fingers.swipe('left', [207, 450]);
  await until((picture) => picture?.width === 414 && picture.address !== first.address);

  await alice.goBack();
  await alice.locator('[aria-modal=true]').waitFor({ state: 'detached' });
  await alice.getByRole('heading', { name: 'Information' }).waitFor();
  expect(errors).toEqual([]);
});

test('a picture is turned in the editor, is not lost by the back button, and goes to the conversation', async () => {
  await open(alice, TEAM);
  await button(alice, 'Information').click();
  const tiles = alice.getByLabel(/^Photo/).filter({ visible: true });
  await tiles.first().click();
  await button(alice, 'Edit').click();
  const editor = alice.frameLocator('iframe');
  await editor.getByText('Turn').click();
  await editor.getByText('Done').click();
  await button(alice, 'Send').waitFor();
  await alice.keyboard.press('Escape');
  await button(alice, 'Stay').click();
  await button(alice, 'Send').click();
  await alice
    .getByLabel(/^Photo, .*\.jpg/)
    .filter({ visible: true })
    .first()
    .waitFor();
});
