/** An event on two phones far from each other: made, opened, changed and deleted. */
import type { Page } from 'playwright-core';
import { openPhone, shareWorld, signIn } from './phone';
import { button } from './room';

const world = shareWorld();

const FILE = { name: 'Programme.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
const month = new Date();
month.setDate(1);
month.setMonth(month.getMonth() + 1);
const day = new RegExp(`^15 ${month.toLocaleDateString('en', { month: 'long' })}`);

async function openCalendar(email: string, timezoneId: string) {
  const phone = await openPhone({ link: '#//event', timezoneId });
  await signIn(phone.page, email);
  await button(phone.page, 'Filter').waitFor();
  return phone;
}
const seen = (page: Page, text: string) => page.getByText(text).locator('visible=true').first();

test('an event for a whole day is on that day for a colleague on the other side of the world, with its file, until it is deleted', async () => {
  const theo = await openCalendar('trainer@example.com', 'America/Los_Angeles');
  const alice = await openCalendar('adviser@example.com', 'Pacific/Auckland');
  await button(theo.page, 'New event').click();
  // By accident.
  await button(theo.page, 'Publish').click();
  await button(theo.page, 'Not yet').click();
  await theo.page.getByRole('textbox', { name: 'Give it a name' }).fill('Brows by hand');
  await button(theo.page, /^Start/).click();
  const date = `${month.getFullYear()}-${String(month.getMonth() + 1).padStart(2, '0')}-15`;
  await theo.page.getByLabel('Start', { exact: true }).fill(date);
  await button(theo.page, 'OK').click();
  const chooser = theo.page.waitForEvent('filechooser');
  await button(theo.page, 'Add a file').click();
  await (await chooser).setFiles(FILE);
  await button(theo.page, 'Delete, Programme.pdf').waitFor();
  await button(theo.page, 'Publish').click();
  await seen(theo.page, 'Brows by hand').waitFor();

  // She has had her calendar open all the while.
  await button(alice.page, 'Close').first().click();
  await button(alice.page, day).click();
  await seen(alice.page, 'Brows by hand').click();
  const download = alice.page.waitForEvent('download');
  await button(alice.page, 'Save, Programme.pdf').click();
  expect((await download).suggestedFilename()).toBe('Programme.pdf');

  await seen(theo.page, 'Brows by hand').click();
  await theo.page.getByText('Delete this event').click();
  await alice.page.getByText('This event is no longer available').waitFor();

  // Whoever has gone on meanwhile stays where they are.
  await alice.page.evaluate(() => void (location.hash = '//notifications'));
  await world.lagNext('Event', 1000);
  const answer = alice.page.waitForResponse((response) => response.request().postData()?.includes('query Event(') ?? false);
  await seen(alice.page, 'Brows by hand').click();
  await alice.page.evaluate(() => void (location.hash = '//annuaire'));
  await (await answer).finished();
  await alice.page.getByRole('heading', { name: 'Directory' }).waitFor();
  await button(alice.page, 'Back').click();
  await button(alice.page, 'Filter').waitFor();
  expect([...theo.errors, ...alice.errors]).toEqual([]);
});
