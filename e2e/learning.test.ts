import { waitUntilSettled, Gestures } from './gestures';
import { openPhone, shareBackendAndBrowser, signIn } from './phone';
import { press } from './steps';

shareBackendAndBrowser();

test('a lesson can be finished offline, and its points are awarded when the network returns', async () => {
  const { page, context, errors } = await openPhone();
  /** Waits until the player's current page contains this text. */
  const arriveAt = (text: string) =>
    page.locator(`xpath=//*[text()="${text}" and not(ancestor::*[@aria-hidden="true"])]`).waitFor();

  await signIn(page, 'trainer@example.com');
  // Pressed again in a course, the tab returns to the list of courses.
  for (let count = 0; count < 2; count += 1) {
    await page.getByText('Learn', { exact: true }).click();
    await press(page, /^Reading and caring for skin/);
  }
  await press(page, /^Vitamin C, honestly/);
  await press(page, 'Start');
  await arriveAt('The brown bottle');
  // Lets the app prefetch the rest of the lesson while it is still online.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  for (const text of ['Glow', 'Four drops', 'Clear or brown?']) {
    await press(page, 'Next');
    await arriveAt(text);
  }
  await press(page, 'Play');
  for (const answer of ['In a cool drawer', 'No, they work as a pair', 'In two to three months']) {
    await page.getByRole('radio', { name: answer }).click();
    await press(page, 'Got it');
  }
  await arriveAt('What to remember');
  expect(await page.getByText('You passed!').count()).toBe(0);

  // The user leaves the lesson before its points are awarded. "You passed!" must not appear until the user returns.
  await page.evaluate(() => void (location.hash = '//notifications'));
  await page.getByRole('heading', { name: 'Notifications' }).waitFor();
  const counted = page.waitForResponse(
    (response) => response.request().postData()?.includes('learningProgress') ?? false,
  );
  await context.setOffline(false);
  await (await counted).finished();
  await waitUntilSettled(page);
  expect(await page.getByText('You passed!').count()).toBe(0);
  await press(page, 'Back');
  await page.getByText('You passed!').waitFor();
  await page.getByText('1 point', { exact: false }).first().waitFor();
  await press(page, 'Continue');
  await press(page, 'Finish');
  await page.getByRole('button', { name: 'Vitamin C, honestly, Completed' }).waitFor();

  // Checks that the completed lesson counts towards the badge "Label reader".
  await page.evaluate(() => void (location.hash = '//home'));
  await press(page, 'Open your menu');
  await page.getByText('Badges', { exact: true }).click();
  await page.getByRole('button', { name: 'Label reader, 2/4' }).waitFor();
  expect(errors).toEqual([]);
});

test('without cached data, the courses, library and profile screens show an offline hint until the network returns', async () => {
  const { page, context } = await openPhone();
  // The calendar's code is the last that the app prefetches, so this response marks the end of prefetching.
  const last = page.waitForResponse(/CalendarScreen/);
  await signIn(page, 'adviser@example.com');
  await (await last).finished();
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  const hint = page.getByText('This loads by itself as soon as you’re back.').filter({ visible: true });
  for (const tab of ['Learn', 'Library']) {
    await page.getByRole('tab', { name: tab }).click();
    await hint.waitFor();
  }
  await page.evaluate(() => void (location.hash = '//profile'));
  await hint.waitFor();
  await context.setOffline(false);
  await page.getByText('Beauty adviser, Lumacrest Opéra').waitFor();
  await press(page, 'Back');
  await page.getByText('Product sheets').waitFor();
  await page.getByRole('tab', { name: 'Learn' }).click();
  await page.getByRole('button', { name: /^Reading and caring for skin/ }).waitFor();
});

test('a mandatory quiz in a lesson cannot be skipped while its code is loading, and can be completed by keyboard', async () => {
  const { page } = await openPhone();
  const quiz = page.getByText('Clear or brown?', { exact: true });
  let arrive = () => {};
  const arrival = new Promise<void>((done) => (arrive = done));
  await page.route('**/SimpleQuizzTemplate-*.js', async (route) => {
    await arrival;
    await route.continue();
  });
  await signIn(page, 'trainer@example.com');
  await page.getByText('Learn', { exact: true }).click();
  await press(page, /^Reading and caring for skin/);
  await press(page, /^Vitamin C, honestly/);
  await press(page, 'Start');
  for (const text of ['The brown bottle', 'Glow', 'Four drops']) {
    await page.locator(`xpath=//*[text()="${text}" and not(ancestor::*[@aria-hidden="true"])]`).waitFor();
    await press(page, 'Next');
  }
  await waitUntilSettled(page);
  const gestures = new Gestures(page);
  await gestures.swipe('left');
  await gestures.swipe('left');
  arrive();
  await quiz.waitFor();

  // When a pressed button disappears, the focus moves to the control that replaces it.
  await page.getByRole('button', { name: 'Play' }).press('Enter');
  for (const next of [page.getByRole('radio'), page.getByRole('button', { name: 'Got it' }), page.getByRole('radio')]) {
    await next.and(page.locator(':focus')).waitFor();
    await page.keyboard.press('Enter');
  }
});

test("dragging a flash card with the mouse does not turn the lesson's page, and touch swipes work afterwards", async () => {
  const { page } = await openPhone();
  /** Waits until the element with this text is centred on the screen. */
  const arriveAt = (text: string) =>
    page.waitForFunction((wanted) => {
      const { left = 0, right = 0 } =
        [...document.querySelectorAll('div')]
          .findLast((each) => each.textContent === wanted)
          ?.getBoundingClientRect() ?? {};
      return right > 0 && Math.abs((left + right) / 2 - innerWidth / 2) < 2;
    }, text);
  await signIn(page, 'trainer@example.com');
  await page.getByText('Learn', { exact: true }).click();
  await press(page, /^A shop people come back to/);
  await press(page, /^Wrapped in two minutes/);
  await press(page, 'Start');
  await page.getByRole('heading', { name: 'Cut first' }).waitFor();
  await press(page, 'Next');
  await arriveAt('The ribbon slips');
  await waitUntilSettled(page);
  await page.mouse.move(300, 400);
  await page.mouse.down();
  await page.mouse.move(60, 400, { steps: 12 });
  await page.mouse.up();
  await arriveAt('A round soap');
  await new Gestures(page).swipe('left', [207, 400]);
  await arriveAt('Practise on Tuesdays');
});
