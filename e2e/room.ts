/** Helpers for browser tests of the chat room. */
import type { Page } from 'playwright-core';
import { until } from '@/backend/testing';
import { openPhone } from './phone';
import { press } from './steps';

/** `DIRECT_CHAT` is Alice and Theo's one-to-one conversation; `TEAM_CHAT` is a group with 20,000 messages. */
export const DIRECT_CHAT = { id: 1, title: /Theo Trainer|Alice Adviser/ };
export const TEAM_CHAT = { id: 8, title: 'Opéra team' };

/** Opens the app, signs in and waits for the conversation list. */
export async function openMessenger(email: string): Promise<Page> {
  const { page } = await openPhone({ as: email });
  await page.getByText(TEAM_CHAT.title).first().waitFor();
  return page;
}

export async function open(page: Page, { id, title }: typeof DIRECT_CHAT | typeof TEAM_CHAT) {
  await page.evaluate((conversationId) => void (location.hash = `//chat/conversation/${conversationId}`), id);
  await page.getByRole('heading', { name: title }).waitFor();
  await showOptions(page);
}
export const field = (page: Page) => page.getByRole('textbox', { name: 'Message', exact: true });
export const message = (page: Page, text: string | RegExp) => page.getByRole('article', { name: text });
/** Blurs the composer to reveal its option and microphone buttons, which are hidden while it has focus. */
const showOptions = (page: Page) => field(page).blur();
/** Waits until the message field has focus, e.g. after the user has chosen "Reply" in a message's menu. */
export const composerFocused = (page: Page) => field(page).and(page.locator(':focus')).waitFor();
/** Replaces the composer's text, key by key. */
export async function type(page: Page, text: string) {
  await field(page).clear();
  await field(page).pressSequentially(text);
}
export async function say(page: Page, text: string) {
  await type(page, text);
  await press(page, 'Send');
  await showOptions(page);
}

/** Waits until no message is pending. */
export const allSent = (page: Page) =>
  message(page, /Sending$/)
    .first()
    .waitFor({ state: 'detached' });

/** Reads all state that the app has persisted in IndexedDB, as one string. */
export const persistedState = (page: Page) =>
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

/** Waits until the app has persisted a state that contains this text. */
export const untilPersisted = (page: Page, text: string) =>
  until(async () => (await persistedState(page)).includes(text));
