import { openPhone, shareBackendAndBrowser } from './phone';

const backend = shareBackendAndBrowser();

test('new notifications show at the top, and do not move the one that the user is reading', async () => {
  await backend.comment('1', 60);
  const { page } = await openPhone({ as: 'adviser@example.com', link: '#//notifications' });
  const rows = page.getByRole('list').getByRole('listitem');
  async function receive() {
    const newest = await rows.first().elementHandle();
    await backend.comment('1', 3);
    await page.waitForFunction((known) => document.querySelector('[role=listitem]') !== known, newest);
  }
  await rows.nth(15).waitFor();
  await receive();
  expect(await page.getByRole('list').evaluate(({ scrollTop }) => scrollTop)).toBe(0);

  const read = (await rows.nth(12).elementHandle())!;
  await read.scrollIntoViewIfNeeded();
  const place = await read.boundingBox();
  await receive();
  expect(await read.boundingBox()).toEqual(place);
});
