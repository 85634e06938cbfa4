import { openPhone, shareBackendAndBrowser } from './phone';
import { press } from './steps';

shareBackendAndBrowser();

const QUESTION = 'Is zirbelwood good for sensitive skin?';

test('an adviser asks a question, an expert answers offline, and the answer arrives when the network returns', async () => {
  const alice = await openPhone({ as: 'adviser@example.com' });
  await alice.page.getByRole('tab', { name: 'Ask' }).click();
  const field = alice.page.getByRole('textbox', { name: 'Ask your question' });
  await field.pressSequentially(QUESTION);
  await press(alice.page, 'Send');
  // The app has suggested the subject tag "Sensitive skin", based on the question's text.
  await alice.page.getByRole('button', { name: 'Remove Sensitive skin' }).waitFor();
  await press(alice.page, 'Send');
  await press(alice.page, /People who know/);
  // Each suggested expert has such a button. The first one is Emma's.
  await alice.page.getByRole('button', { name: 'Ask', exact: true }).first().click();
  await alice.page.getByText(/Your question is now with Emma Expert/).waitFor();

  const emma = await openPhone({ as: 'expert@example.com' });
  await emma.page.getByRole('tab', { name: /Chat/ }).click();
  await press(emma.page, /Alice Adviser/);
  await press(emma.page, 'Waiting for you: 1');
  // Lets the question load, so that its screen opens while the list of questions is still closing.
  await emma.page.waitForTimeout(500);
  await press(emma.page, QUESTION);
  await emma.page.locator('[aria-label="Write your answer"]:focus').waitFor();
  await emma.page.keyboard.type('Yes, but sparingly.', { delay: 30 });
  expect(await emma.page.getByRole('button', { name: 'Next' }).isDisabled()).toBe(true);
  await emma.page.getByRole('textbox', { name: 'Find a subject' }).pressSequentially('Zirbelwood');
  await press(emma.page, 'Add Zirbelwood');
  await press(emma.page, 'Next');
  await emma.page.getByRole('radio', { name: 'Private' }).click();
  // Leaves the answer, and goes on with it: the text and the choice are still there.
  await press(emma.page, 'Back');
  await press(emma.page, 'Back');
  await press(emma.page, 'Go on answering');
  await press(emma.page, 'Next');
  await emma.page.getByRole('radio', { name: 'Private', checked: true }).waitFor();
  await emma.context.setOffline(true);
  await press(emma.page, 'Answer');
  await emma.page.getByText('Your answer is not sent yet.').first().waitFor();
  await emma.context.setOffline(false);

  await alice.page.getByTestId('pop-up').click();
  await alice.page.getByText('Yes, but sparingly.').filter({ visible: true }).first().waitFor();
  await alice.page.getByRole('heading', { name: QUESTION }).waitFor();
  expect([...alice.errors, ...emma.errors]).toEqual([]);
});

test('opening an earlier question while asking a new one keeps the text of the new question in the input field', async () => {
  const { page } = await openPhone({ as: 'adviser@example.com' });
  await page.getByRole('tab', { name: 'Ask' }).click();
  const field = page.getByRole('textbox', { name: 'Ask your question' });
  await field.pressSequentially('And for lips?');
  await press(page, 'Send');
  await page.getByRole('textbox', { name: 'Find a subject' }).waitFor();
  await press(page, 'Your questions');
  await press(page, /Poudraline refill/);
  expect(await field.inputValue()).toBe('And for lips?');
});
