/** Browser tests for profiles and settings. */
import type { FileChooser, Page } from 'playwright-core';
import { openPhone, restart, shareBackendAndBrowser } from './phone';
import { field, open, DIRECT_CHAT, TEAM_CHAT } from './room';
import { press, type } from './steps';

const backend = shareBackendAndBrowser();

/** Signs Alice in on a new device. */
const openNew = (place: string) => openPhone({ as: 'adviser@example.com', link: `#//${place}` });

let phone: Page;
beforeAll(async () => {
  ({ page: phone } = await openNew('home'));
  await phone.getByRole('tab', { name: 'Home' }).waitFor();
});
/** Starts the app again on the phone that the tests share. */
async function openAt(place: string) {
  await restart(phone, `#//${place}`);
  return phone;
}
const goTo = (page: Page, place: string) => page.evaluate((path) => void (location.hash = path), `//${place}`);
const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();

test("tapping an avatar in a conversation opens that user's profile, and Back returns to the conversation", async () => {
  const { page, errors } = await openPhone({ as: 'trainer@example.com' });
  await page.getByRole('tab', { name: 'Chat' }).waitFor();
  await open(page, DIRECT_CHAT);
  await press(page, /^Ali/);
  await page.getByText('Beauty adviser', { exact: true }).waitFor();
  expect(await page.getByText('Edit', { exact: true }).count()).toBe(0);
  expect(await page.getByText('Add a background picture').count()).toBe(0);
  await page.getByLabel('Back').last().click();
  await field(page).waitFor();
  expect(errors).toEqual([]);
});

/** Picks a file in the open camera. */
async function pick(page: Page, file: Parameters<FileChooser['setFiles']>[0]) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Choose from your pictures');
  await (await chooser).setFiles(file);
}

test('a file that the browser cannot display does not replace the profile photo', async () => {
  const page = await openAt('profile');
  await press(page, 'Take your profile picture');
  await pick(page, { name: 'me.heic', mimeType: 'image/heic', buffer: Buffer.from('ftypheic') });
  await page.getByText('This picture can’t be shown right now.').first().waitFor();
  expect((await backend.received()).filter(({ kind }) => kind === 'upload')).toEqual([]);
});

const openProfile = (page: Page) => goTo(page, 'profile');
async function openGroup(page: Page) {
  await open(page, TEAM_CHAT);
  await page.getByRole('heading', { name: TEAM_CHAT.title }).click();
}

test.each([
  ['profile photo', openProfile, 'Take your profile picture', 'Alice Adviser'],
  ['group picture', openGroup, 'Add a picture', 'See the picture'],
])('a new %s opens full screen while it waits for its upload', async (_name, openPicture, change, see) => {
  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  const page = await openAt('chat');
  await openPicture(page);
  await press(page, change);
  await pick(page, 'assets/icon.png');
  await page.locator('img[src^="blob:"]').first().waitFor({ state: 'attached' });
  await page.getByLabel(see, { exact: true }).last().click();
  await page.getByRole('dialog').locator('img[src^="blob:"]').waitFor({ state: 'attached' });
});

test('the profile header covers what has scrolled behind it, also right after a cover picture was added', async () => {
  const page = await openAt('profile');
  const isReached = await page.getByLabel('Edit, About').evaluate((button) => {
    button.scrollIntoView();
    const { left, top, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  });
  expect(isReached).toBe(false);

  await press(page, 'Add a background picture');
  await pick(page, 'backend/content/films/film-refill.jpg');
  await page.getByText('Change the background picture').waitFor();
  const opacity = await page.getByRole('heading', { name: 'My profile' }).evaluate(async (title) => {
    // The header's animation starts in the next frame.
    for (const _frame of [1, 2, 3]) await new Promise(requestAnimationFrame);
    return getComputedStyle(title.parentElement!).opacity;
  });
  expect(opacity).toBe('1');
});

test('a toast lets taps through to the screen below it', async () => {
  const page = await openAt('settings');
  await tap(page, 'Help');
  await page.getByText('Copy our mail address').waitFor();
  // Checks whether the toast would intercept a tap. Runs inside the browser, because the toast disappears quickly.
  const isTaken = page.evaluate(async () => {
    let notice: Element | null;
    while (!(notice = document.querySelector('[role=alert]'))) await new Promise(requestAnimationFrame);
    const { top, height } = notice.getBoundingClientRect();
    return notice.contains(document.elementFromPoint(100, top + height / 2));
  });
  await tap(page, 'Copy our mail address');
  expect(await isTaken).toBe(false);
});

test('an unsaved new workplace is still chosen after saving interests, and leaving without saving discards it', async () => {
  const page = await openAt('settings');
  await tap(page, 'Where you work');
  await tap(page, 'Paris');
  await tap(page, 'Lyon');
  await goTo(page, 'profile');
  await page.getByLabel('Edit, Interests').click();
  await tap(page, 'Team life');
  await tap(page, 'Save');
  await page.getByLabel('Edit, Interests').waitFor();
  await page.goBack();
  await page.getByRole('combobox', { name: 'City, Lyon' }).waitFor();

  await page.goBack();
  await press(page, 'Leave');
  await tap(page, 'Privacy and your data');
  for (const checked of [false, true]) {
    await page.getByRole('switch').click();
    await page.getByRole('switch', { checked, disabled: false }).waitFor();
  }
  await page.goBack();

  const other = await openNew('profile');
  await other.page.getByText('Lumacrest Opéra', { exact: true }).waitFor();
  expect(await other.page.getByText('Lyon', { exact: true }).count()).toBe(0);
});

test('when a session ends by force, an open question closes with the screen that has asked it', async () => {
  // The pages of the other tests are still open. They must not receive the comment, or the failure may hit one of them.
  const { page } = await openPhone({ as: 'expert@example.com', link: '#//settings' });
  await tap(page, 'Where you work');
  await tap(page, 'Paris');
  await tap(page, 'Lyon');
  await page.goBack();
  await page.getByText('Leave without saving your changes?').waitFor();
  // The app reacts to the new comment with a request.
  await backend.failNext('*', { message: 'Authentication error' });
  await backend.comment('3');
  await page.getByText('Welcome to Lumacrest').waitFor();
  await press(page, 'Sign in');
  await page.getByLabel('E-mail').waitFor();
});

test('saving a new birthday on one device does not undo a name change made on another', async () => {
  const { page: tablet } = await openNew('settings');
  const devices = [await openAt('settings'), tablet];
  for (const page of devices) {
    await tap(page, 'About you');
    await page.getByLabel('First name').waitFor();
  }
  await type(phone.getByLabel('First name'), 'Alina');
  await type(tablet.getByLabel('Birthday (day/month)'), '0203');
  for (const page of devices) {
    await tap(page, 'Save');
    await page.getByText('Where you work').waitFor();
  }
  await goTo(tablet, 'profile');
  await tablet.reload();
  await tablet.getByText('Alina Adviser').waitFor();
});

test('leaving a page while it saves asks for confirmation, and the page closes once it is saved', async () => {
  const page = await openAt('settings');
  await tap(page, 'About you');
  await type(page.getByLabel('First name'), 'Alicia');
  // Delays the response until `backend.clear()` is called.
  await backend.delayNext('UpdateMeProfile', 60_000);
  const saved = page.waitForResponse((response) => response.request().postData()?.includes('UpdateMeProfile') === true);
  await tap(page, 'Save');
  await page.goBack();
  const stay = page.getByRole('button', { name: 'Stay' });
  await stay.waitFor();
  await backend.clear();
  await saved;
  await stay.click();
  await page.getByText('Where you work').waitFor();
});

test('clearing the cache signs the user out, after a confirmation if there are unsent changes', async () => {
  const { page } = await openNew('settings');
  await tap(page, 'Notifications');
  await backend.failNext('UpdateNotificationPreference', { status: 503 }, { times: 1000 });
  const unsent = page.waitForRequest(
    (request) => request.postData()?.includes('UpdateNotificationPreference') === true,
  );
  await page.getByRole('switch', { name: 'Comments' }).click();
  await unsent;
  await page.goBack();
  await tap(page, 'About the app');
  for (const answer of ['Stay', 'Sign out']) {
    await tap(page, 'Something looks wrong? Start afresh');
    await tap(page, 'Start afresh');
    await page.getByRole('alertdialog').getByRole('button', { name: answer }).click();
  }
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
});

test('profile and settings changes made over a flaky network all appear on another device', async () => {
  const { page, errors } = await openNew('settings');
  await tap(page, 'About you');
  await type(page.getByLabel('First name'), 'Alix');
  await type(page.getByLabel('Birthday (day/month)'), '0105');
  await backend.failNext('UpdateMeProfile', { status: 503 });
  await tap(page, 'Save');
  // The save failed: the screen shows an error and keeps the input.
  await page.getByText('This isn’t saved yet', { exact: false }).waitFor();
  expect(await page.getByLabel('First name').inputValue()).toBe('Alix');

  // A link that is followed while a dialog asks about unsaved changes opens after the answer.
  const back = page.getByLabel('Back').last();
  await back.click();
  await page.getByRole('alertdialog').waitFor();
  await goTo(page, 'notifications');
  await tap(page, 'Stay');
  await page.getByRole('heading', { name: 'Notifications' }).waitFor();
  await back.click();
  await page.getByRole('heading', { name: 'About you' }).waitFor();
  expect(await page.getByRole('alertdialog').count()).toBe(0);
  await tap(page, 'Save');

  await tap(page, 'Notifications');
  const comments = page.getByRole('switch', { name: 'Comments' });
  await backend.failNext('UpdateNotificationPreference', 'lost', { times: 2 });
  await comments.click();
  await page.goBack();

  await goTo(page, 'profile');
  await page.getByLabel('Edit, Interests').click();
  await tap(page, 'Gift ideas');
  await backend.delayNext('AddMeTags', 500);
  await tap(page, 'Save');
  await page.getByLabel('Edit, About').click();
  await type(page.getByTestId('description'), 'Ask me about gifts.');
  // The unsaved text survives leaving the screen.
  await page.goBack();
  await goTo(page, 'profile');
  await page.getByLabel('Edit, About').click();
  expect(await page.getByTestId('description').inputValue()).toBe('Ask me about gifts.');
  await tap(page, 'Save');
  await page.getByLabel('Edit, About').waitFor();

  await goTo(page, 'settings');
  await tap(page, 'Language');
  await tap(page, 'English');
  await tap(page, 'Français');
  await tap(page, 'Save');
  await page.getByText('À propos de vous').waitFor();
  // After a change of language, leaving the settings opens a dialog, unless the app is offline. Its "OK" button restarts
  // the app.
  const offline = page.getByText('Vous êtes hors ligne.');
  await page.context().setOffline(true);
  await offline.waitFor();
  await page.getByLabel('Retour').last().click();
  await page.getByRole('tab', { name: 'Accueil' }).waitFor();
  await page.context().setOffline(false);
  await offline.waitFor({ state: 'hidden' });
  await goTo(page, 'settings');
  await page.getByLabel('Retour').last().click();
  await press(page, 'OK');
  await page.getByText('Accueil', { exact: true }).waitFor();
  expect(errors).toEqual([]);

  const other = await openNew('profile');
  await other.page.getByText('Alix Adviser').waitFor();
  await other.page.getByText('Ask me about gifts.').waitFor();
  await other.page.getByText('Idées cadeaux').waitFor();
  await goTo(other.page, 'settings');
  await tap(other.page, 'Notifications');
  expect(await other.page.getByRole('switch', { name: 'Commentaires' }).getAttribute('aria-checked')).toBe('false');
  await other.page.goBack();
  await tap(other.page, 'À propos de vous');
  expect(await other.page.getByLabel('Anniversaire (jour/mois)').inputValue()).toBe('01/05');
});
