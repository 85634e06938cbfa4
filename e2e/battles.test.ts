/** Browser tests for battles: a quiz between two users, from the challenge to the result. */
import type { BrowserContext, Page } from 'playwright-core';
import { readFileSync } from 'node:fs';
import { createTestCalls } from '@/backend/testCalls';
import { openPhone, shareBackendAndBrowser } from './phone';
import { open, DIRECT_CHAT } from './room';
import { button, press } from './steps';

type Quiz = { key: string; title: { en: string }; questions: { right: number }[] };
const quiz = (JSON.parse(readFileSync('backend/content/games/quizzes.json', 'utf8')) as Quiz[])[0]!;
const last = quiz.questions.length - 1;

const backend = shareBackendAndBrowser();

const game = (page: Page) => page.frameLocator('iframe');

/** Answers the questions `from` to `to`, inclusive. `isRight` decides which ones are answered correctly. */
async function answer(page: Page, from: number, to: number, isRight: (question: number) => boolean) {
  for (let index = from; index <= to; index += 1) {
    const { right } = quiz.questions[index]!;
    await game(page)
      .getByText(`Question ${index + 1} of ${last + 1}`)
      .waitFor();
    await game(page)
      .locator('.answers button')
      .nth(isRight(index) ? right : (right + 1) % 4)
      .click();
    await game(page)
      .getByRole('button', { name: index === last ? 'See the result' : 'Next' })
      .click();
  }
}

async function openRoom(email: string): Promise<{ page: Page; context: BrowserContext; errors: string[] }> {
  const phone = await openPhone({ as: email });
  await phone.page.getByText('Opéra team').first().waitFor();
  await open(phone.page, DIRECT_CHAT);
  return phone;
}

test('a quiz battle ends with the same result for both players, although one player is offline for a while', async () => {
  const [alice, theo] = [await openRoom('adviser@example.com'), await openRoom('trainer@example.com')];
  await press(alice.page, 'More to send');
  await press(alice.page, 'Battle');
  await alice.page.getByRole('searchbox').last().pressSequentially(quiz.title.en);
  await button(alice.page, new RegExp(quiz.title.en)).click();
  await press(alice.page, 'Start the battle');
  await game(alice.page).getByRole('button', { name: 'Start' }).click();
  await answer(alice.page, 0, last, () => true);
  await game(alice.page).getByText('Now it’s up to Theo').waitFor();

  await theo.page.getByText(`Alice Adviser challenges you: ${quiz.title.en}`).waitFor();
  await press(theo.page, 'Start');
  await game(theo.page).getByRole('button', { name: 'Start' }).click();
  await answer(theo.page, 0, 3, (question) => question !== 2);
  await theo.context.setOffline(true);
  await answer(theo.page, 4, last, () => true);
  expect(await game(alice.page).getByText('You won!').count()).toBe(0);
  await theo.context.setOffline(false);

  await game(theo.page).getByText('Alice wins this one').waitFor();
  await game(alice.page).getByText('You won!').waitFor();
  const ask = await createTestCalls(backend.url).as('adviser');
  type Played = { rank: number; totalScore: number };
  const { BattleInstance: played } = await ask<{
    BattleInstance: { allWithUsers: { battle: number }[]; playedGameInstance: Played }[];
  }>(
    '{ BattleInstance(battleInstancePlayed: true, filters: { sortDirection: desc, limit: 1 }) { allWithUsers { battle } playedGameInstance { rank totalScore } } }',
  );
  const scores = played[0]!.allWithUsers.map(({ battle }) => battle);
  expect(played[0]!.playedGameInstance).toEqual({ rank: 1, totalScore: Math.max(...scores) });
  for (const { page } of [alice, theo])
    for (const score of scores) await game(page).getByText(String(score), { exact: true }).waitFor();

  await game(theo.page).getByRole('button', { name: 'Done' }).click();
  await theo.page.getByText(`${quiz.title.en} with Alice Adviser is over. Who won?`).first().waitFor();
  expect([...alice.errors, ...theo.errors]).toEqual([]);
});

test("a long opponent name does not misalign the players' avatars on a narrow phone", async () => {
  const ask = await createTestCalls(backend.url).as('trainer');
  const input = { firstName: 'Maximilienne-Joséphine', lastName: 'de Montmorency-Laval-Bouteville' };
  await ask('mutation ($input: InputProfile!) { me { profile(input: $input) { userId } } }', { input });

  const { page } = await openPhone({ as: 'adviser@example.com', width: 360, height: 740, link: '#//battles' });
  await press(page, 'Choose a battle');
  await page.getByRole('searchbox').last().pressSequentially(quiz.title.en);
  await button(page, new RegExp(quiz.title.en)).click();
  await press(page, 'Challenge a colleague');
  await page.getByRole('checkbox', { name: input.firstName }).first().click();
  await press(page, 'Start the battle');
  await game(page).getByText(input.firstName).waitFor();
  // The avatars may still be moving in. `offsetTop` ignores this animation.
  const [me, opponent] = await game(page)
    .locator('.side')
    .evaluateAll((sides) => sides.map((side) => (side as HTMLElement).offsetTop));
  expect(opponent).toBe(me);
});

test('a quiz battle started in a large group chat lets the user pick opponents, and is announced in that chat', async () => {
  const { page, errors } = await openPhone({ as: 'adviser@example.com' });
  await press(page, /Opéra team/);
  await press(page, 'More to send');
  await press(page, 'Battle');
  await page.getByRole('searchbox').last().pressSequentially(quiz.title.en);
  await button(page, new RegExp(quiz.title.en)).click();
  await press(page, 'Start the battle');
  const members = page.getByRole('checkbox');
  await members.nth(7).waitFor();
  expect(await members.count()).toBe(8);
  for (const place of [0, 1]) await members.nth(place).click();
  await press(page, 'Start the battle');
  await game(page).getByRole('button', { name: 'Leave' }).click();
  await page.getByRole('heading', { name: 'Opéra team' }).waitFor();
  await page
    .getByText(new RegExp(`You challenged .*: ${quiz.title.en}`))
    .filter({ visible: true })
    .first()
    .waitFor();
  expect(errors).toEqual([]);
});
