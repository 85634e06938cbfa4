import type { Page } from 'playwright-core';
import { until } from '@/backend/testing';
import { Gestures, settledTop } from './gestures';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { field, message, open, DIRECT_CHAT, TEAM_CHAT, untilPersisted } from './room';
import { button, press } from './steps';

let alice: Page;
let errors: string[];

shareBackendAndBrowser();
beforeAll(async () => {
  ({ page: alice, errors } = await openPhone({ as: 'adviser@example.com' }));
  await alice.getByText('Opéra team').first().waitFor();
});

/** The URL and rendered width of the image at the centre of the viewer. */
const shown = () =>
  alice.evaluate(() => {
    const pictures = [...document.querySelectorAll<HTMLImageElement>('[aria-modal=true] img')];
    const inMiddle = pictures.find((picture) => {
      const { left, right, width } = picture.getBoundingClientRect();
      return width > 300 && left < 207 && right > 207;
    });
    return inMiddle && { address: inMiddle.src, width: Math.round(inMiddle.getBoundingClientRect().width) };
  });
type Picture = NonNullable<Awaited<ReturnType<typeof shown>>>;
const untilShown = (condition: (picture: Picture) => boolean) =>
  until(
    async () => {
      const picture = await shown();
      return picture && condition(picture) && picture;
    },
    { code: String(condition) },
  );

test('swiping in the image viewer shows the next image, but only moves the current image while zoomed in', async () => {
  await open(alice, TEAM_CHAT);
  await press(alice, 'Information');
  await alice
    .getByLabel(/^Photo/)
    .filter({ visible: true })
    .first()
    .click();
  const gestures = new Gestures(alice);
  const first = await untilShown((picture) => picture.width === 414);

  await gestures.move([
    [
      [180, 450],
      [80, 450],
    ],
    [
      [230, 450],
      [330, 450],
    ],
  ]);
  await untilShown((picture) => picture.width > 600);
  await gestures.swipe('left', [207, 450]);
  expect((await shown())?.address).toBe(first.address);

  await gestures.tap([207, 450], 2);
  await untilShown((picture) => picture.width === 414);
  await gestures.swipe('left', [207, 450]);
  await untilShown((picture) => picture.width === 414 && picture.address !== first.address);

  await alice.goBack();
  await alice.locator('[aria-modal=true]').waitFor({ state: 'detached' });
  await alice.getByRole('heading', { name: 'Information' }).waitFor();
  expect(errors).toEqual([]);
});

test('leaving an edited image unsent asks for confirmation, and the user can stay and send it', async () => {
  await open(alice, DIRECT_CHAT);
  await alice.getByRole('article').getByLabel('Photo').last().click();
  await press(alice, 'Edit');
  const editor = alice.frameLocator('iframe');
  await editor.getByText('Turn').click();
  await editor.getByText('Done').click();
  await button(alice, 'Send').waitFor();
  // A notification about a new message in this conversation closes nothing.
  await alice.evaluate((id) => void (location.hash = `//chat/conversation/${id}`), DIRECT_CHAT.id);
  await alice.keyboard.press('Escape');
  await press(alice, 'Stay');
  await alice.evaluate(() => void (location.hash = '//notifications'));
  await press(alice, 'Stay');
  await press(alice, 'Send');
  await message(alice, /^You, Photo/).waitFor();
});

test('a chat draft survives a restart, and its images and videos are sent with their dimensions', async () => {
  await open(alice, DIRECT_CHAT);
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), press(alice, 'Add photos')]);
  await chooser.setFiles(['assets/icon.png', 'backend/content/films/film-brush-blend.mp4']);
  const remove = alice.getByRole('button', { name: 'Remove this photo' });
  await remove.nth(1).waitFor();
  await field(alice).pressSequentially('Testers kept:12');
  await untilPersisted(alice, 'Testers kept:12');
  await alice.reload();
  await remove.nth(1).waitFor();
  expect(await field(alice).inputValue()).toBe('Testers kept:12');

  const posts = ['image', 'video'].map((type) =>
    alice.waitForRequest((request) => request.postData()?.includes(`"mime":"${type}/`) ?? false),
  );
  await press(alice, 'Send');
  for (const post of await Promise.all(posts))
    expect(post.postData()).toMatch(/"dimensions":\{"width":\d+,"height":\d+\}/);
});

test('an image that is 6000 pixels wide and 1 high is scaled down, but not to nothing', async () => {
  await open(alice, DIRECT_CHAT);
  const thin = await alice.evaluate(() =>
    Object.assign(document.createElement('canvas'), { width: 6000, height: 1 }).toDataURL(),
  );
  const buffer = Buffer.from(thin.split(',')[1]!, 'base64');
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), press(alice, 'Add photos')]);
  await chooser.setFiles({ name: 'thin.png', mimeType: 'image/png', buffer });
  await button(alice, 'Remove this photo').waitFor();
  const post = alice.waitForRequest((request) => request.postData()?.includes('"name":"thin.png"') ?? false);
  await press(alice, 'Send');
  expect((await post).postData()).toContain('"dimensions":{"width":2048,"height":1}');
});

test('the GIF sheet loads one page, its search is one request, and switching to stickers clears the search', async () => {
  await open(alice, DIRECT_CHAT);
  const requests: string[] = [];
  alice.on('request', (request) =>
    requests.push(...(/\/v1\/(\w+\/\w+\?(?:q=\w+)?)/.exec(request.url())?.slice(1) ?? [])),
  );
  await press(alice, 'More to send');
  await press(alice, 'GIFs');
  await button(alice, /^Choose this picture/).waitFor();
  const search = alice.getByRole('dialog').getByRole('searchbox');
  await search.click();
  const searched = alice.waitForResponse(/q=coffee&/);
  await alice.keyboard.type('coffee');
  await searched;
  await button(alice, /^Choose this picture.*coffee/).waitFor();
  const trending = alice.waitForResponse(/stickers\/trending/);
  await alice.getByRole('tab', { name: 'stickers' }).click();
  await trending;
  expect(await search.inputValue()).toBe('');
  expect(requests.filter((request) => request !== 'stickers/trending?')).toEqual([
    'gifs/trending?',
    'gifs/search?q=coffee',
  ]);
  await alice.keyboard.press('Escape');
  await search.waitFor({ state: 'detached' });
});

test('a bottom sheet closes if the user drags it out of the window', async () => {
  await open(alice, DIRECT_CHAT);
  await press(alice, 'More to send');
  await press(alice, 'GIFs');
  const search = alice.getByRole('dialog').getByRole('searchbox');
  const top = (await settledTop(search)) - 30;
  await alice.mouse.move(200, top);
  await alice.mouse.down();
  await alice.mouse.move(200, top + 1000, { steps: 10 });
  await alice.mouse.up();
  await search.waitFor({ state: 'detached' });
});

test('photos in the camera are added to the draft if a notification opens another screen', async () => {
  await open(alice, DIRECT_CHAT);
  const [chooser] = await Promise.all([alice.waitForEvent('filechooser'), press(alice, 'Add photos')]);
  await chooser.setFiles('assets/icon.png');
  const remove = alice.getByRole('button', { name: 'Remove this photo' });
  await remove.waitFor();
  await press(alice, 'Take a picture');
  const camera = alice.getByRole('dialog');
  await camera.getByRole('button', { name: 'Take a picture', disabled: false }).click();
  await button(alice, 'Add 1').waitFor();
  await alice.evaluate(() => {
    dispatchEvent(new CustomEvent('push', { detail: { notificationType: 'newComment', refId: 12 } }));
  });
  await alice.getByRole('heading', { name: 'Comments' }).waitFor();
  await camera.waitFor({ state: 'detached' });
  await alice.goBack();
  await remove.nth(1).waitFor();
});

test("if the photo editor's code fails to load, the user is back in the image viewer and can still save the image", async () => {
  const { page } = await openPhone();
  await page.route(/PhotoEditor.*\.js/, (route) => route.abort());
  await signIn(page, 'adviser@example.com');
  await page.getByText(TEAM_CHAT.title).first().waitFor();
  await open(page, TEAM_CHAT);
  await press(page, 'Information');
  await page
    .getByLabel(/^Photo/)
    .filter({ visible: true })
    .first()
    .click();
  await Promise.all([
    page.waitForEvent('console', (message) => message.text().includes('could not be fetched')),
    press(page, 'Edit'),
  ]);
  await page.evaluate(() => {
    const isHeard = (element: Element) =>
      element.closest('[role=dialog] [aria-live]') && !element.closest('[aria-hidden=true], [inert]');
    const count = (changes: MutationRecord[]) => {
      const added = changes.filter(({ target, addedNodes }) => addedNodes.length > 0 && isHeard(target as Element));
      const { dataset } = document.body;
      dataset.announced = String(Number(dataset.announced ?? 0) + added.length);
    };
    new MutationObserver(count).observe(document.body, { childList: true, subtree: true });
  });
  await press(page, 'Save');
  const notice = page
    .getByRole('dialog')
    .getByText(/^Saved: [^$]+\.\w+$/)
    .first();
  await notice.waitFor();
  await notice.waitFor({ state: 'detached' });
  // Screen readers announce whatever is added to a live region. The exit animation must not add the text again.
  expect(await page.evaluate(() => document.body.dataset.announced)).toBe('1');
});

test('the camera screen shows a back button if its code fails to load', async () => {
  const { page } = await openPhone();
  await page.route(/CameraScreen.*\.js/, (route) => route.abort());
  await signIn(page, 'adviser@example.com');
  await page.getByText(TEAM_CHAT.title).first().waitFor();
  await open(page, TEAM_CHAT);
  await press(page, 'Take a picture');
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});
