import { until } from '@/backend/testing';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { press } from './steps';

shareBackendAndBrowser();

test('an administrator can filter, search and preview unpublished content', async () => {
  const { page, errors } = await openPhone({ link: '#//home' });
  const rows = page.getByRole('listitem').filter({ visible: true });
  /** The document types in the list of unpublished content. Each row shows its type on its second line. */
  const kinds = async () =>
    new Set(await rows.evaluateAll((all) => all.map((row) => (row as HTMLElement).innerText.split('\n')[1])));

  await signIn(page, 'admin@example.com');
  await press(page, 'Open the admin menu');
  await page.getByText('Unpublished content').last().click();
  const game = page.frameLocator('iframe');
  const players = {
    Lesson: page.getByRole('button', { name: 'Start' }),
    Insight: page.getByText('Less than you think'),
    Battle: game.getByText('Preview'),
    Poll: game.getByText('Vote', { exact: true }),
  };
  for (const [kind, player] of Object.entries(players)) {
    await rows.getByText(kind, { exact: true }).first().click();
    await player.last().waitFor();
    await page.goBack();
  }
  await rows.getByText('Quick quiz', { exact: true }).first().click();
  await page.getByText('Under the spotlight').click();
  await press(page, 'Got it');

  await press(page, 'Filter');
  await page.getByText('Kind', { exact: true }).click();
  await page.getByRole('checkbox', { name: 'Lesson' }).click();
  await page.getByRole('checkbox', { name: 'Picture story' }).click();
  await press(page, 'See the results');
  await press(page, 'Remove the filter Lesson');
  await rows.getByText('Lesson', { exact: true }).first().waitFor({ state: 'detached' });
  await rows.getByText('Picture story', { exact: true }).first().waitFor();
  expect(await kinds()).toEqual(new Set(['Picture story']));
  await press(page, 'Remove the filter Picture story');
  await press(page, 'Search');
  await page.getByRole('searchbox').pressSequentially('acids that');
  await until(async () => (await rows.count()) === 1);
  expect(await rows.innerText()).toMatch('Acids that polish');
  expect(errors).toEqual([]);
});
