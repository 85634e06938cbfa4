/** Browser tests for onboarding with interruptions: reloads, going back and changed answers. */
import { openPhone, shareBackendAndBrowser, signIn, signUp } from './phone';
import { choose, giveNames, press, see, shows, type } from './steps';

const backend = shareBackendAndBrowser();

test('onboarding answers survive a reload, and can be changed afterwards', async () => {
  const { page, context, errors } = await openPhone({ width: 360 });
  await signUp(page, 'noe@example.com');
  await giveNames(page, 'Noé', 'Petit');
  await press(page, 'Let’s go');
  await see(page, 'Yes, I have');
  await context.setOffline(true);
  await press(page, 'Yes, I have');
  await see(page, 'You’re offline');
  await context.setOffline(false);
  await see(page, 'Your invitation code');
  await press(page, 'Back');
  await press(page, 'No');
  await choose(page, 'Your role', 'Head office');
  await press(page, 'Continue');
  await see(page, 'Where do you work?');
  await page.reload();

  await see(page, 'Where do you work?');
  await press(page, 'Back');
  await shows(page, 'Your role', 'Head office');
  // Escape acts as the phone's back button, which does nothing during onboarding.
  await page.keyboard.press('Escape');
  await press(page, 'Continue');

  await choose(page, 'Country', 'France');
  await choose(page, 'City', 'Lyon');
  await backend.failNext('AddMeTags', { message: 'out of order' });
  await press(page, 'Continue');
  await see(page, 'Something went wrong');
  await shows(page, 'City', 'Lyon');
  await press(page, 'Continue');
  // The next step asks for a photo, not for the user's shop, because this user's role does not work in a shop.
  await see(page, 'Show your face');

  await press(page, 'Back');
  await press(page, 'Back');
  await choose(page, 'Your role', 'Counter manager');
  await press(page, 'Continue');
  await shows(page, 'City', 'Lyon');
  await press(page, 'Continue');
  await see(page, 'So that clients and colleagues reach you.');
  await type(page.getByLabel('Name of the shop'), 'Lumacrest Bellecour');
  await page.reload();
  await see(page, 'So that clients and colleagues reach you.');
  expect(await page.getByLabel('Name of the shop').inputValue()).toBe('Lumacrest Bellecour');
  expect(errors).toEqual([]);
});

test('signing out during onboarding leaves no answers for the next user', async () => {
  const { page, errors } = await openPhone();
  await signUp(page, 'lea@example.com');
  await giveNames(page, 'Léa', 'Morel');
  await see(page, 'Nice to meet you, Léa');
  await press(page, 'Back');
  await press(page, 'Back');

  await signUp(page, 'tom@example.com');
  expect(await page.getByLabel('First name').inputValue()).toBe('');
  await press(page, 'Back');

  await signIn(page, 'adviser@example.com');
  await see(page, 'Opéra team');
  expect(errors).toEqual([]);
});
