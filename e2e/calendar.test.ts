/** Browser tests for the calendar: events across time zones, search and filters. */
import type { Page } from 'playwright-core';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { button, press } from './steps';

const backend = shareBackendAndBrowser();

const month = new Date();
month.setDate(1);
month.setMonth(month.getMonth() + 1);
const day = new RegExp(`^15 ${month.toLocaleDateString('en', { month: 'long' })}`);

async function openCalendar(email: string, timezoneId: string) {
  const phone = await openPhone({ as: email, link: '#//event', timezoneId });
  await button(phone.page, 'Filter').waitFor();
  return phone;
}
const seen = (page: Page, text: string) => page.getByText(text).locator('visible=true').first();

test('an all-day event has the same date in every time zone, and disappears when it is deleted', async () => {
  const theo = await openCalendar('trainer@example.com', 'America/Los_Angeles');
  await press(theo.page, 'New event');
  // Presses "Publish" while the event form is still empty, then dismisses the resulting dialog with "Not yet".
  await press(theo.page, 'Publish');
  await press(theo.page, 'Not yet');
  await theo.page.getByRole('textbox', { name: 'Give it a name' }).pressSequentially('Brows by hand');
  await button(theo.page, /^End, .* at 11:59 PM$/).waitFor();
  await theo.page.getByRole('switch', { name: 'All day' }).click();
  await press(theo.page, /^Start/);
  const date = `${month.getFullYear()}-${String(month.getMonth() + 1).padStart(2, '0')}-15`;
  await theo.page.getByLabel('Start', { exact: true }).fill(date);
  await press(theo.page, 'OK');
  await press(theo.page, 'Publish');
  await seen(theo.page, 'Brows by hand').waitFor();

  const alice = await openCalendar('adviser@example.com', 'Pacific/Auckland');
  await button(alice.page, 'Close').first().click();
  await button(alice.page, day).click();
  await seen(alice.page, 'Brows by hand').click();
  await alice.page.getByRole('heading', { name: 'Brows by hand' }).waitFor();

  await seen(theo.page, 'Brows by hand').click();
  const deletion = theo.page.waitForResponse(
    (response) => response.request().postData()?.includes('INACTIVE') ?? false,
  );
  await theo.page.getByText('Delete this event').click();
  await deletion;
  // Going back to the calendar reloads the events, so the deleted event disappears.
  await press(alice.page, 'Back');
  await seen(alice.page, 'Brows by hand').waitFor({ state: 'hidden' });

  await alice.page.evaluate(() => void (location.hash = '//notifications'));
  await seen(alice.page, 'Brows by hand').click();
  await alice.page.getByText('This event is no longer available').waitFor();

  // Taps an event notification, but opens the directory before the event has loaded. The event must not open later.
  await alice.page.evaluate(() => void (location.hash = '//notifications'));
  await backend.lagNext('Event', 1000);
  const answer = alice.page.waitForResponse(
    (response) => response.request().postData()?.includes('query Event(') ?? false,
  );
  await seen(alice.page, 'Brows by hand').click();
  await alice.page.evaluate(() => void (location.hash = '//annuaire'));
  await (await answer).finished();
  await alice.page.getByRole('heading', { name: 'Directory' }).waitFor();
  await press(alice.page, 'Back');
  await button(alice.page, 'Filter').waitFor();
  expect([...theo.errors, ...alice.errors]).toEqual([]);
});

test('an event form that is open during a flight keeps its day, and the calendar below it still shows the month', async () => {
  // Playwright's own time zone could not be changed later.
  const { page, context } = await openPhone({ timezoneId: '' });
  const device = await context.newCDPSession(page);
  async function travel(timezoneId: string) {
    await device.send('Emulation.setTimezoneOverride', { timezoneId });
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  }
  await travel('Asia/Tokyo');
  await signIn(page, 'trainer@example.com');
  await page.getByText('Opéra team').first().waitFor();
  await page.evaluate(() => void (location.hash = '//event'));
  await press(page, 'New event');
  const label = await button(page, /^Start, .* at 12:00 AM$/).getAttribute('aria-label');
  await travel('America/Los_Angeles');
  await page.getByRole('switch', { name: 'All day' }).click();
  await button(page, label!).waitFor();
  // An all-day event stays a single day.
  await button(page, label!.replace('Start', 'End').replace('12:00 AM', '11:59 PM')).waitFor();
  await page.goBack();
  await button(page, 'Filter').waitFor();
  await page.waitForFunction(() => document.elementFromPoint(207, 230)?.closest('[role=button][aria-label]'));
});

test('a new cover is shown on the event page while it waits for its upload', async () => {
  const { page } = await openCalendar('trainer@example.com', 'Europe/Paris');
  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  await press(page, 'New event');
  await page.getByRole('textbox', { name: 'Give it a name' }).fill('Lips in ten minutes');
  await press(page, 'Publish');
  await seen(page, 'Lips in ten minutes').click();
  await press(page, 'Edit');
  await press(page, 'Take a picture');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Choose from your pictures');
  await (await chooser).setFiles('assets/icon.png');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await press(page, 'Back');
  await page.getByLabel('Picture of the event').click();
  await page.getByRole('dialog').locator('img[src^="blob:"]').waitFor({ state: 'attached' });
});

test('the event form shows a description of ten lines without scrolling', async () => {
  const { page } = await openCalendar('trainer@example.com', 'Europe/Paris');
  await press(page, 'New event');
  const field = page.getByRole('textbox', { name: 'Tell people more' });
  await field.fill('Bring your own brushes.\n'.repeat(10).trim());
  expect(await field.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0);
});

test('reopening the event search clears the previous search text', async () => {
  const { page } = await openCalendar('adviser@example.com', 'Europe/Paris');
  const field = page.getByRole('searchbox');
  await press(page, 'Search');
  await field.pressSequentially('nothing like it');
  await page.getByText('No event found').waitFor();
  await press(page, 'Back');
  await field.waitFor({ state: 'detached' });
  await press(page, 'Search');
  await page.getByRole('list').getByRole('link').first().waitFor();
  expect(await field.inputValue()).toBe('');
});

test('a tag filter that fails to load shows an error, and loads on retry', async () => {
  const { page } = await openCalendar('adviser@example.com', 'Europe/Paris');
  await backend.failNext('TagsRef', { message: 'no' }, { times: 100 });
  await press(page, 'Filter');
  await press(page, /^Product line/);
  await page.getByText('This could not be loaded').waitFor();
  await backend.clear();
  // The screen also retries the failed request automatically, so the "Try again" button may already be gone.
  await button(page, 'Try again')
    .click({ timeout: 2000 })
    .catch(() => {});
  await page.getByRole('checkbox').first().waitFor();
});

test("the calendar's filter panel cannot be scrolled sideways", async () => {
  const { page } = await openCalendar('adviser@example.com', 'Europe/Paris');
  await press(page, 'Filter');
  const row = button(page, /^Product line/);
  const offsets = await row.evaluate((element) => {
    const scrolled = [];
    for (let view = element.parentElement; view; view = view.parentElement) {
      view.scrollLeft = 100;
      if (view.scrollLeft > 0) scrolled.push(view.scrollLeft);
    }
    return scrolled;
  });
  expect(offsets).toEqual([]);
});
