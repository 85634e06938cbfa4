/** Tests the app with minimal hosted pages that do no more than the app's messages require. */
import { createTestCalls } from '@/backend/testCalls';
import { until } from '@/backend/testing';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { button, press } from './steps';

const backend = shareBackendAndBrowser();

/** Opens a note after a delay, and exports an empty list until then. Each export takes the focus from the field. */
const NOTES_EDITOR = `<textarea></textarea><script>
  const field = document.querySelector('textarea');
  const toBlock = (value) => ({ type: 'text', theme: 'regular', value });
  const calls = {
    setInitialContent: (blocks) => setTimeout(() => (field.value = blocks.map(({ value }) => value).join('\\n')), 500),
    exportTemplate() {
      field.blur();
      const article = field.value ? field.value.split('\\n').map(toBlock) : [];
      parent.postMessage(JSON.stringify({ type: 'templateExported', payload: { article } }), '*');
    },
  };
  addEventListener('message', ({ data }) => {
    const { type, payload } = JSON.parse(data);
    calls[type]?.(payload);
  });
</script>`;

test('notes editor: typing is not interrupted, and a page that is still opening or reloading does not clear the note', async () => {
  const { page } = await openPhone({ link: '#//home' });
  await page.route('**/notes-editor', (route) => route.fulfill({ contentType: 'text/html', body: NOTES_EDITOR }));
  await signIn(page, 'adviser@example.com');
  await press(page, 'Open your menu');
  await page.getByRole('menuitem', { name: 'My notes' }).click();
  const field = page.frameLocator('iframe').getByRole('textbox');
  const note = page.getByText('Cream comes last').last();
  /** Opens the editor, and taps into the text some time after it has appeared. */
  async function edit() {
    await press(page, 'Edit');
    await until(() => field.inputValue());
    await page.waitForTimeout(1000);
    await field.click();
  }

  await press(page, 'New');
  await page.waitForTimeout(1000);
  await field.click();
  await page.keyboard.type('Serum goes on before the cream', { delay: 50 });
  await press(page, 'Save');
  await button(page, 'Add a cover').waitFor();
  await press(page, 'Save');
  await page.getByText('Serum goes on before the cream').click();

  await edit();
  await page.keyboard.press('Control+End');
  await page.keyboard.type(', always', { delay: 50 });
  await press(page, 'Save');
  await page.getByText('Serum goes on before the cream, always').last().waitFor();

  await edit();
  await page.keyboard.press('Control+A');
  await page.keyboard.type('Cream comes last', { delay: 50 });
  await press(page, 'Back');
  await note.waitFor();

  await press(page, 'Edit');
  await field.waitFor();
  await press(page, 'Save');
  await note.waitFor();

  for (const wait of [0, 100, 300]) {
    await press(page, 'Edit');
    await field.waitFor();
    await page.waitForTimeout(wait);
    await press(page, 'Back');
    await note.waitFor();
  }

  await press(page, 'Edit');
  await page.waitForTimeout(1000);
  await page.frames()[1]!.evaluate(() => location.reload());
  await page.waitForTimeout(100);
  await press(page, 'Back');
  await note.waitFor();
  await press(page, 'Back');
  await note.waitFor();
});

/** A game page that shows all answers at once, so that the user can skip questions and go back to earlier ones. */
const GAME = `<output></output><script>
  const send = (type, data) => parent.postMessage(JSON.stringify({ data, type }), '*');
  function start({ data: { questions } }) {
    questions.forEach(({ answers }, position) =>
      answers.forEach((_answer, index) => {
        const button = document.createElement('button');
        button.textContent = 'Question ' + (position + 1) + ', answer ' + (index + 1);
        button.onclick = () => {
          send('set_score', { score: index + 1, bonus: 2.5, position });
          send('get_results');
        };
        document.body.append(button);
      }),
    );
  }
  addEventListener('message', ({ data }) => {
    const message = JSON.parse(data);
    if (message.type === 'set_configuration') start(message.data);
    if (message.type === 'set_results') document.querySelector('output').textContent = JSON.stringify(message.data);
  });
  send('get_configuration');
</script>`;

/** Opens a quiz or a poll in the game page above. Collects the variables of the mutation whose text contains `field`. */
async function openGame(link: string, field: string) {
  const { page } = await openPhone({ link });
  await page.route('**/battle', (route) => route.fulfill({ contentType: 'text/html', body: GAME }));
  const sent: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    const { query, variables } = (request.postDataJSON() ?? {}) as { query?: string; variables?: never };
    if (query?.includes(field) && variables) sent.push(variables);
  });
  await signIn(page, 'adviser@example.com');
  const game = page.frameLocator('iframe');
  const answer = (question: number, number: number) =>
    game.getByRole('button', { name: `Question ${question}, answer ${number}` }).click();
  return { page, game, sent, answer };
}

test('poll: skipped questions and changed answers are recorded as given', async () => {
  const ask = await createTestCalls(backend.url).as('adviser');
  const { polls } = await ask<{ polls: { docId: string; pages: { data: string }[] }[] }>(
    '{ polls(limit: 50) { docId pages { data } } }',
  );
  const questionsOf = ({ pages }: (typeof polls)[number]) =>
    (JSON.parse(pages[0]!.data) as { data: { questions: { answers: { id: string }[] }[] } }).data.questions;
  const poll = polls.find((each) => questionsOf(each).length === 3)!;
  const { sent, answer } = await openGame(`#//poll/${poll.docId}`, 'playedPollInstance');

  const given = [
    [1, 1],
    [3, 2],
    [2, 2],
    [1, 2],
  ] as const;
  for (const [question, number] of given) await answer(question, number);
  await until(() => sent.length === given.length);
  expect(sent.map(({ choiceId }) => choiceId)).toEqual(
    given.map(([question, number]) => questionsOf(poll)[question - 1]!.answers[number - 1]!.id),
  );
});

test('quiz battle: fractions of points are rounded, and the results are those of the back end', async () => {
  const ask = await createTestCalls(backend.url).as('adviser');
  const { battles } = await ask<{ battles: { docId: string }[] }>('{ battles(limit: 1) { docId } }');
  const { page, game, answer } = await openGame(`#//battle/${battles[0]!.docId}`, 'objectCoreSecured');
  await press(page, 'Challenge a colleague');
  await page.getByRole('checkbox').first().click();
  await press(page, 'Start the battle');

  await answer(1, 1);
  await game.getByText(/"total":4\b/).waitFor();
  await answer(2, 3);
  await game.getByText(/"total":10\b/).waitFor();
  type Games = { BattleInstance: { me: { battle: number } }[] };
  const readScore = async () =>
    (await ask<Games>(`{ BattleInstance(docIds: [${battles[0]!.docId}]) { me { battle } } }`)).BattleInstance.at(-1)!
      .me;
  await until(async () => (await readScore()).battle === 10);
});
