/** A conversation's room, as its users handle it. */
import type { Page } from 'playwright-core';
import { openPhone, signIn } from './phone';

/** Alice and Theo have one for themselves; the other has 20,000 messages. */
export const PAIR = { id: 1, title: /Theo Trainer|Alice Adviser/ };
export const TEAM = { id: 8, title: 'Opéra team' };

/** A phone with the list of conversations. */
export async function openMessenger(email: string): Promise<Page> {
  const { page } = await openPhone();
  await signIn(page, email);
  await page.getByText(TEAM.title).first().waitFor();
  return page;
}

export async function open(page: Page, { id, title }: typeof PAIR | typeof TEAM) {
  await page.evaluate((conversationId) => void (location.hash = `//chat/conversation/${conversationId}`), id);
  await page.getByRole('heading', { name: title }).waitFor();
  await showOptions(page);
}
export const field = (page: Page) => page.getByRole('textbox', { name: 'Message', exact: true });
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).last();
export const message = (page: Page, text: string | RegExp) => page.getByRole('article', { name: text });
/** The options and the microphone are hidden while the composer has the focus, which it takes by itself after a key press. */
const showOptions = (page: Page) => field(page).blur();
/** "Edit" and "Reply" focus the composer once their menu has closed. */
export const composerFocused = (page: Page) => field(page).and(page.locator(':focus')).waitFor();
/** Replaces the composer's text, key by key. */
export async function type(page: Page, text: string) {
  await field(page).clear();
  await field(page).pressSequentially(text);
}
export async function say(page: Page, text: string) {
  await type(page, text);
  await button(page, 'Send').click();
  await showOptions(page);
}

/** No message waits to be sent any more. */
export const allSent = (page: Page) =>
  message(page, /Sending$/)
    .first()
    .waitFor({ state: 'detached' });

/** Everything that the app keeps on the device, as one text. */
export const onDevice = (page: Page) =>
  page.evaluate(async () => {
    const database = await new Promise<IDBDatabase>((done) => {
      const opening = indexedDB.open('state');
      opening.onsuccess = () => done(opening.result);
    });
    const entries = await new Promise<unknown[]>((done) => {
      const reading = database.transaction('entries').objectStore('entries').getAll();
      reading.onsuccess = () => done(reading.result);
    });
    database.close();
    return entries.join();
  });
