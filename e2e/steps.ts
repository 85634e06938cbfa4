/** Steps that many browser tests share. */
import type { Locator, Page } from 'playwright-core';

/** The topmost button with this name: the screens below may have such a button, too. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
export const press = (page: Page, name: string | RegExp) => button(page, name).click();
export const see = (page: Page, text: string) => page.getByText(text).waitFor();
export const shows = (page: Page, label: string, value: string) =>
  page.getByRole('combobox', { name: `${label}, ${value}` }).waitFor();

/** Replaces the field's text, key by key. */
export async function type(field: Locator, text: string) {
  await field.clear();
  await field.pressSequentially(text);
}

export async function choose(page: Page, label: string, option: string) {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('menuitem', { name: option }).click();
}

export async function giveNames(page: Page, firstName: string, lastName: string) {
  await type(page.getByLabel('First name'), firstName);
  await type(page.getByLabel('Last name'), lastName);
  await press(page, 'Continue');
}
