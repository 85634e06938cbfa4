/** The first minutes of every user, from the welcome to the list of colleagues. */
import type { Page } from 'playwright-core';
import type { RunningBackend } from '@/backend/testing';
import { endWorld, openPhone, signIn, signUp, startWorld } from './phone';

let backend: RunningBackend;
beforeAll(async () => {
  backend = await startWorld();
});
afterEach(() => backend.clear());
afterAll(endWorld);

// The whole road is long, and a busy machine slow.
jest.setTimeout(180_000);

const DIRECTORY = '#//annuaire';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const see = (page: Page, text: string) => page.getByText(text).waitFor();
const shows = (page: Page, label: string, value: string) => page.getByRole('combobox', { name: `${label}, ${value}` }).waitFor();

async function choose(page: Page, label: string, option: string) {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('menuitem', { name: option }).click();
}

async function giveNames(page: Page, firstName: string, lastName: string) {
  await page.getByLabel('First name').fill(firstName);
  await page.getByLabel('Last name').fill(lastName);
  await press(page, 'Continue');
}

test('a new adviser creates an account, answers every question, finds colleagues and is found', async () => {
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
  await page.getByRole('textbox', { name: 'Code' }).fill('');
  await page.getByRole('textbox', { name: 'Code' }).pressSequentially('team24');

  await choose(page, 'Your role', 'Beauty adviser');
  await press(page, 'Continue');
  // The code has brought the shop's place along.
  await shows(page, 'City', 'Paris');
  await choose(page, 'Country', 'Spain');
  await choose(page, 'City', 'Madrid');
  await press(page, 'Continue');

  await page.getByLabel('Name of the shop').fill('Lumacrest Gran Vía');
  await page.getByRole('button', { name: 'France, +33' }).click();
  await page.getByPlaceholder('Search').fill('spa');
  await page.getByText('Spain (+34)').click();
  await page.getByLabel('Phone').fill('+34 612 34 56 78');
  await press(page, 'Continue');

  await page.getByLabel('About you').fill('Ask me about scents.');
  await press(page, 'Continue');
  await press(page, 'Choose now');
  await page.getByRole('checkbox', { name: 'Lips' }).click();
  await press(page, 'Show all');
  await page.getByRole('checkbox', { name: 'Hair' }).click();
  await press(page, 'Continue');
  await page.getByRole('checkbox', { name: 'Ingredients' }).click();
  await press(page, 'Continue');
  await see(page, 'Which languages do you speak?');
  await press(page, 'Skip');
  await see(page, 'All set, Amélie Rose');
  await press(page, 'Open Lumacrest');
  await see(page, 'Aarav Bose');

  expect(errors).toEqual([]);

  const colleague = await openPhone({ link: DIRECTORY });
  await signIn(colleague.page, 'adviser@example.com');
  await colleague.page.getByPlaceholder('Name, city or shop').fill('amélie rose dur');
  await see(colleague.page, 'Amélie Rose Durand');
  await see(colleague.page, 'Beauty adviser, Lumacrest Gran Vía');
});

test('whoever closes the app on the way finds every answer again, and may change it', async () => {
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
  await press(page, 'Continue');

  await choose(page, 'Country', 'France');
  await choose(page, 'City', 'Lyon');
  await backend.failNext('AddMeTags', { message: 'out of order' });
  await press(page, 'Continue');
  await see(page, 'Something went wrong');
  await shows(page, 'City', 'Lyon');
  await press(page, 'Continue');
  // Only those who work in a shop are asked about it.
  await see(page, 'Show your face');

  await press(page, 'Back');
  await press(page, 'Back');
  await choose(page, 'Your role', 'Counter manager');
  await press(page, 'Continue');
  await shows(page, 'City', 'Lyon');
  await press(page, 'Continue');
  await see(page, 'So that clients and colleagues reach you.');
  expect(errors).toEqual([]);
});

test('signing out on the way leaves nothing for the next person on the phone', async () => {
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
