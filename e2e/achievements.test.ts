/** Browser tests for invite codes and bookmarks. */
import { Gestures, settledTop } from './gestures';
import { openPhone, shareBackendAndBrowser, signUp } from './phone';
import { choose, giveNames, press, see, shows } from './steps';

shareBackendAndBrowser();

test('a user who signs up with an invite code gets the role and location that the trainer chose for the code', async () => {
  const trainer = await openPhone({ as: 'trainer@example.com', link: '#//home' });
  await press(trainer.page, 'Open the admin menu');
  await trainer.page.getByText('Create an invite code').click();
  await choose(trainer.page, 'Role', 'Counter manager');
  await shows(trainer.page, 'Shop', 'Lumacrest Bellecour');
  await press(trainer.page, 'Continue');
  await see(trainer.page, 'Here is your code');
  const code = (await trainer.page.getByText(/^[A-Z\d]{6}$/).textContent())!;

  const { page } = await openPhone();
  await signUp(page, 'nora@example.com');
  await giveNames(page, 'Nora', 'Petit');
  await press(page, 'Let’s go');
  await press(page, 'What is it for?');
  await press(page, 'I have a code');
  await page.getByRole('textbox', { name: 'Code' }).pressSequentially(code.toLowerCase());
  await shows(page, 'Your role', 'Counter manager');
  await press(page, 'Continue');
  await shows(page, 'Country', 'France');
  await shows(page, 'City', 'Lyon');

  await press(trainer.page, 'Back');
  await press(trainer.page, 'Open the admin menu');
  await trainer.page.getByText('Invite codes').click();
  await see(trainer.page, code);
  await new Gestures(trainer.page).swipeRow(trainer.page.getByText(code));
  await press(trainer.page, 'Withdraw');
  await press(trainer.page, 'Withdraw');
  await trainer.page.getByText(code).waitFor({ state: 'detached' });
});

test('a card bookmarked in the feed appears in the bookmarks, and can be deleted by swiping while offline', async () => {
  const { page, context, errors } = await openPhone({ as: 'adviser@example.com', link: '#//home' });
  await page.getByRole('button', { name: 'Keep', exact: true }).first().click();

  await press(page, 'Open your menu');
  await page.getByText('Bookmarks').click();
  const rows = page.getByRole('listitem');
  await rows.nth(1).waitFor();
  await settledTop(rows.nth(1));
  const [title, next] = await rows.allTextContents();
  await context.setOffline(true);
  await new Gestures(page).swipeRow(rows.first());
  await press(page, 'Delete');
  await page.waitForFunction(([gone]) => !document.body.innerText.includes(gone!), [title!.slice(0, 20)]);
  expect(await rows.first().textContent()).toBe(next);
  expect(errors).toEqual([]);
});
