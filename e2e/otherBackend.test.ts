/** Tests the app with a server that sends null in place of lists and inside lists, and none of the app's own texts. */
import type { Page } from 'playwright-core';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';

const backend = shareBackendAndBrowser();

type Step = (page: Page) => Promise<unknown>;
const link =
  (path: string): Step =>
  (page) =>
    page.evaluate((hash) => void (location.hash = hash), `//${path}`);
const tap =
  (role: 'button' | 'tab' | 'menuitem', name: string | RegExp): Step =>
  (page) =>
    page.getByRole(role, { name }).first().click();
const tab = (name: string) => [link('home'), tap('tab', name)];
const menu = (name: string) => [link('home'), tap('button', 'Open your menu'), tap('menuitem', name)];
const adminMenu = (name: string): Step[] => [
  link('home'),
  tap('button', 'Open the admin menu'),
  (page) => page.getByText(name).last().click(),
];

/** The steps that open a screen, and a pattern that its accessibility tree must match once it has loaded. */
type Visit = [steps: Step[], content: RegExp];

const VISITS: Record<string, Visit[]> = {
  'adviser@example.com': [
    [[link('home')], /article "A red that survives lunch"/],
    [[link('chat')], /button "Opéra team/],
    [[tap('button', /^Opéra team/)], /article "Logan Wilson, /],
    [[tap('button', 'Information')], /heading "9 members"/],
    [tab('Learn'), /button "Colour and light"/],
    [[tap('button', 'Perfume, by nose')], /Name that note: a game/],
    [[link('lesson/7870213')], /Oily skin needs care/],
    [[link('comments/7870213')], /No comments yet/],
    [[link('home'), tap('button', /^Comments: 3/)], /We don’t do miracles[^]*textbox "Write a comment"/],
    [tab('Library'), /link "Who helps with what/],
    [tab('Ask'), /What would you like to know/],
    [[tap('button', 'Your questions')], /Will shea butter block her pores/],
    [[link('notifications')], /Barbers do it with a hot towel/],
    [[link('profile')], /Sensitive skin[^]*Skin reader/],
    [[link('userProfile/2')], /Twelve years behind the counter/],
    [[link('settings')], /button "Privacy and your data"/],
    [[link('annuaire')], /button "Aarav Bose/],
    [[link('event')], /heading "My calendar"[^]*button "\d+ \w+, /],
    [[link('battles')], /Dora Developer[^]*Rank/],
    [menu('My notes'), /No notes yet/],
    [menu('Badges'), /heading "Badges"[^]*Skin reader/],
    [menu('Bookmarks'), /Vitamin C, honestly/],
    [menu('Game'), /heading "My games"[^]*Name that note/],
  ],
  'admin@example.com': [
    [adminMenu('Unpublished content'), /\(new version\)/],
    [adminMenu('nvit'), /No codes yet/],
  ],
};

const RAW_KEY = /\b[a-z]+(?:_[a-zA-Z0-9]+)+\b/;
const FAILURE = /can’t show this page|could not be loaded|went wrong|Template not found/;

async function readWhenLoaded(page: Page, content: RegExp) {
  const deadline = Date.now() + 60_000;
  for (;;) {
    const spoken = await page.locator('body').ariaSnapshot();
    if (content.test(spoken) || FAILURE.test(spoken) || Date.now() > deadline) return spoken;
    await page.waitForTimeout(100);
  }
}

test.each(Object.keys(VISITS))(
  'every main screen shows its content, although the server sends null in place of lists and inside lists: %s',
  async (email) => {
    const { page, errors } = await openPhone({ link: '#//home' });
    await backend.sendNulls();
    await signIn(page, email);
    await page.getByRole('tab', { name: 'Home' }).waitFor();
    for (const [steps, content] of VISITS[email]!) {
      for (const step of steps) await step(page);
      const spoken = await readWhenLoaded(page, content);
      expect(spoken).not.toMatch(FAILURE);
      expect(spoken).toMatch(content);
      expect(spoken).not.toMatch(RAW_KEY);
    }
    expect(errors).toEqual([]);
  },
);
