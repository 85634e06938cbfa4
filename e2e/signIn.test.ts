import { openPhone, PASSWORD, shareBackendAndBrowser, signIn, signUp } from './phone';
import { allSent, persistedState, say, untilPersisted } from './room';
import { button, press, type } from './steps';

shareBackendAndBrowser();

test('a new user can sign up, reload and sign out, and the next user sees none of their data', async () => {
  const { page, errors } = await openPhone();
  await signUp(page, 'nora@example.com');
  await type(page.getByLabel('First name'), 'Nora');
  await type(page.getByLabel('Last name'), 'Newcomer');
  await press(page, 'Continue');
  await page.getByText(/^Nice to meet you.* Nora/).waitFor();

  await page.reload();
  await page.getByText(/^Nice to meet you.* Nora/).waitFor();
  await press(page, 'Back');
  expect(await page.getByLabel('First name').inputValue()).toBe('Nora');

  await press(page, 'Back');
  await page.getByText('Welcome to Lumacrest').waitFor();
  await signIn(page, 'adviser@example.com');
  await page.getByText('Opéra team').waitFor();
  expect(await page.getByText('Nora').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('an offline sign-in shows an error and keeps the input, so that the user can try again later', async () => {
  const { page, context } = await openPhone({ link: '#//chat' });
  await page.getByText('Welcome to Lumacrest').waitFor();
  await press(page, 'Sign in');
  await type(page.getByLabel('E-mail'), 'adviser@example.com');
  await type(page.getByLabel('Password', { exact: true }), PASSWORD);
  await context.setOffline(true);
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await page.getByText('We can’t reach the server. Check your connection and try again.').waitFor();

  await context.setOffline(false);
  await press(page, 'Sign in');
  await page.getByText('Opéra team').waitFor();
  await page.reload();
  await page.getByText('Opéra team').waitFor();
});

test('signing in or out in one browser tab also applies to the other tab', async () => {
  const { page, context } = await openPhone({ as: 'adviser@example.com' });
  await page.getByText('Opéra team').waitFor();
  const second = await context.newPage();
  await second.goto(page.url());
  await second.getByText('Opéra team').click();
  await untilPersisted(second, 'inventory');

  await context.setOffline(true);
  await say(second, 'Sent later');

  // Playwright can hardly click in a background tab, because it waits for a rendered frame before each click.
  await page.bringToFront();
  await page.getByText('Home', { exact: true }).click();
  await press(page, 'Open your menu');
  await page.getByText('Sign out').last().click();
  await press(page, 'Stay');
  await context.setOffline(false);
  await allSent(second);
  await page.getByText('Sign out').last().click();
  await second.getByText('Welcome to Lumacrest').waitFor();
  expect(await persistedState(page)).not.toContain('inventory');

  await signIn(page, 'trainer@example.com');
  await second.bringToFront();
  // The second tab is signed in as the trainer too: it shows the admin menu, or Alice Adviser as a chat partner.
  await button(second, 'Open the admin menu').or(second.getByText('Alice Adviser')).first().waitFor();
});
