/** Browser test for a new user's path from sign-up through onboarding to the directory. */
import { openPhone, shareBackendAndBrowser, signUp } from './phone';
import { choose, giveNames, press, see, shows, type } from './steps';

shareBackendAndBrowser();

test('a new adviser signs up, completes onboarding, and can be found in the directory', async () => {
  const { page, errors } = await openPhone();
  await signUp(page, 'amelie@example.com');

  await press(page, 'Continue');
  expect(await page.getByText('We need this to continue').count()).toBe(2);
  await giveNames(page, '  Amélie   Rose ', 'Durand');
  await see(page, 'Nice to meet you, Amélie Rose');
  await press(page, 'Let’s go');

  await press(page, 'What is it for?');
  await press(page, 'I have a code');
  await page.getByRole('textbox', { name: 'Code' }).pressSequentially('team99');
  await see(page, 'We don’t know this code');
  await type(page.getByRole('textbox', { name: 'Code' }), 'team24');

  await choose(page, 'Your role', 'Beauty adviser');
  await press(page, 'Continue');
  // The city is prefilled from the invite code.
  await shows(page, 'City', 'Paris');
  await choose(page, 'Country', 'Spain');
  await choose(page, 'City', 'Madrid');
  await press(page, 'Continue');

  await type(page.getByLabel('Name of the shop'), 'Lumacrest Gran Vía');
  await press(page, 'France, +33');
  await type(page.getByPlaceholder('Search'), 'spa');
  await page.getByText('Spain (+34)').click();
  await type(page.getByLabel('Phone'), '+34 612 34 56 78');
  await press(page, 'Continue');

  await type(page.getByLabel('About you'), 'Ask me about scents.');
  await press(page, 'Continue');
  await press(page, 'Choose now');
  await page.getByRole('checkbox', { name: 'Lips' }).click();
  await press(page, 'Show all');
  await page.getByRole('checkbox', { name: 'Hair' }).click();
  await press(page, 'Continue');
  await page.getByRole('checkbox', { name: 'Ingredients' }).click();
  await press(page, 'Continue');
  await see(page, 'Which languages do you speak?');
  // Going back deletes the chosen interest on the server. After the user adds a second one, the app must send both.
  await press(page, 'Back');
  await page.getByRole('checkbox', { checked: false }).first().click();
  // Telemetry also mentions the operation, so check the URL too.
  const saving = page.waitForRequest(
    (request) => request.url().endsWith('/gql') && request.postData()?.includes('AddMeTags') === true,
  );
  await press(page, 'Continue');
  expect((await saving).postDataJSON().variables.tagIds).toHaveLength(2);
  await see(page, 'Which languages do you speak?');
  await press(page, 'Skip');
  await see(page, 'All set, Amélie Rose');
  await press(page, 'Open Lumacrest');
  await press(page, 'Open your menu');
  await page.getByText('Directory', { exact: true }).click();
  await see(page, 'Aarav Bose');

  expect(errors).toEqual([]);

  const colleague = await openPhone({ as: 'adviser@example.com', link: '#//annuaire' });
  await type(colleague.page.getByLabel('Name, city or shop'), 'amélie rose dur');
  await see(colleague.page, 'Amélie Rose Durand');
  await see(colleague.page, 'Beauty adviser, Lumacrest Gran Vía');
});
