/** What all screens share: release notes, lists with a search field, and double taps. */
import { openPhone, shareWorld, signIn } from './phone';
import { see } from './steps';

shareWorld({ hasReleaseNotes: true });

test('the release notes show after a sign-in, until they are closed', async () => {
  const { page } = await openPhone({ link: '#//home' });
  await signIn(page, 'adviser@example.com');
  await see(page, 'What’s new');
  await page.reload();
  await see(page, 'What’s new');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await page.getByText('What’s new').waitFor({ state: 'detached' });
});

test('a search field keeps the focus while its list scrolls', async () => {
  const { page } = await openPhone({ link: '#//annuaire' });
  await signIn(page, 'adviser@example.com');
  const field = page.getByRole('searchbox').or(page.getByRole('textbox'));
  const list = page.getByRole('list');
  await list.getByRole('listitem').nth(15).waitFor();
  await field.focus();
  await list.evaluate((element) => new Promise((done) => (element.addEventListener('scroll', done), element.scrollBy(0, 300))));
  await page.keyboard.type('camille');
  expect(await field.inputValue()).toBe('camille');
});

test('a double tap on a button selects nothing on the next page', async () => {
  const { page } = await openPhone();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel('E-mail').waitFor();
  await page.getByRole('heading').last().hover();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
});
