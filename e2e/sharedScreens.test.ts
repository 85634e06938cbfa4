/** Browser tests for behaviour shared by all screens: release notes, headers, search fields and double taps. */
import type { Locator } from 'playwright-core';
import { openPhone, shareBackendAndBrowser, signUp } from './phone';
import { see, type } from './steps';

shareBackendAndBrowser({ hasReleaseNotes: true });

test('the release notes show after a sign-in, until they are closed', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//home' });
  await see(page, 'What’s new');
  await page.reload();
  await see(page, 'What’s new');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await page.getByText('What’s new').waitFor({ state: 'detached' });
});

test('a search field keeps the focus while its list scrolls', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//annuaire' });
  const field = page.getByRole('searchbox').or(page.getByRole('textbox'));
  const list = page.getByRole('list');
  await list.getByRole('listitem').nth(15).waitFor();
  await field.focus();
  await list.evaluate(
    (element) => new Promise((done) => (element.addEventListener('scroll', done), element.scrollBy(0, 300))),
  );
  await page.keyboard.type('camille');
  expect(await field.inputValue()).toBe('camille');
});

test('a double tap on a button does not select text on the next screen', async () => {
  const { page } = await openPhone();
  await signUp(page, 'nina@example.com');
  await type(page.getByLabel('First name'), 'Nina');
  await type(page.getByLabel('Last name'), 'Martin');
  await page.getByRole('button', { name: 'Continue', exact: true }).dblclick();
  await see(page, 'Nice to meet you');
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
});

test('on a narrow screen, the headers show long titles in full', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//home', width: 320 });
  const isCutOff = (title: Locator) =>
    title.evaluate((text) => text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await page.getByText('See comments').first().click();
  expect(await isCutOff(page.getByRole('heading', { name: 'Comments: A red that survives lunch' }))).toBe(false);
  await page.evaluate(() => void (location.hash = '//poll/5057143'));
  expect(await isCutOff(page.getByText('The diagnosis tablet: friend or foe?').last())).toBe(false);
});
