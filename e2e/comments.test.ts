import { openPhone, shareWorld, signIn } from './phone';

const backend = shareWorld();

test('words and a picture that could not go out as comments stand at their field, also after a restart, and go out once', async () => {
  const { page, errors } = await openPhone({ link: '#//comments/4616361' });
  await signIn(page, 'adviser@example.com');
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  const again = page.getByRole('button', { name: 'Not sent. Try again' });
  await backend.failNext('AddComment', { message: 'no' });
  await field.fill('Said at last');
  await page.getByRole('button', { name: 'Send' }).click();
  await again.waitFor();
  await backend.failNext('AddCommentAttachement', { status: 503 }, { times: 3 });
  await page.getByRole('button', { name: 'gif' }).click();
  await page.getByRole('button', { name: 'Choose this picture' }).first().click();
  await again.nth(1).waitFor();

  await page.reload();
  await again.nth(1).waitFor();
  expect(await field.inputValue()).toBe('Said at last');
  await again.last().click();
  await page.getByRole('button', { name: 'Said at last' }).waitFor();
  await again.click();
  await again.waitFor({ state: 'detached' });
  await page.reload();
  await page.getByRole('button', { name: 'Said at last' }).waitFor();
  expect([await page.getByRole('button', { name: 'Said at last' }).count(), await field.inputValue(), await again.count()]).toEqual([1, '', 0]);
  const sent = (await backend.received()).filter(({ name }) => name === 'AddCommentAttachement');
  expect([sent.length, errors]).toEqual([1, []]);
});
