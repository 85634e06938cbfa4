/** Browser tests for lessons, insights and cards with mocked responses: edge cases that the demo content lacks. */
import type { Page } from 'playwright-core';
import { createTestCalls } from '@/backend/testCalls';
import { waitUntilSettled, Gestures } from './gestures';
import { openPhone, restart, shareBackendAndBrowser, signIn } from './phone';
import { press } from './steps';

const backend = shareBackendAndBrowser();
/** Lessons that no test has opened yet. The app keeps data of those that it has shown. */
let lessonIds: string[];
let insightId: string;
/** All lessons are opened in the same app, which each test starts again. */
let shared: Awaited<ReturnType<typeof openPhone>>;

beforeAll(async () => {
  const ask = await createTestCalls(backend.url).as('trainer');
  const { degrees } = await ask<Json>('{ degrees { programs { lessons { lessonId } } } }');
  lessonIds = degrees[0].programs.flatMap(({ lessons }: Json) => lessons.map(({ lessonId }: Json) => lessonId));
  insightId = (await ask<Json>('{ documents(types: [insight]) { docId } }')).documents[0].docId;
  shared = await openPhone({ as: 'trainer@example.com' });
  await shared.page.getByText('Learn', { exact: true }).waitFor();
});

// oxlint-disable-next-line typescript/no-explicit-any -- responses are edited as plain JSON
type Json = any;

const article = (text: string, more = {}) => ({
  template: 'ArticleTemplate',
  data: { content: [{ type: 'text', content: text, theme: null }], ...more },
});
const question = (text: string) => ({
  text,
  answers: [{ answer: 'Yes', isTrue: true }, null, { answer: 'No' }],
  background: null,
  endMessage: null,
});
/** A lesson page that fails to render: `activityName` is an object instead of a string, so React throws. */
const BROKEN_QUIZ = { template: 'SimpleQuizzTemplate', data: { activityName: { en: 'Quiz' } } };

type Edits = Record<string, (data: Json) => void>;

/** Modifies the data of GraphQL responses, by operation name. Returns the pages that the app marks as read. */
async function editResponses(page: Page, edits: Edits) {
  const readPages: { documentId: string; pageId: string }[] = [];
  await page.route('**/gql', async (route) => {
    const { query = '', variables } = route.request().postDataJSON() ?? {};
    const name = /(?:query|mutation) (\w+)/.exec(query)?.[1] ?? '';
    if (name === 'ReadPage') readPages.push(variables);
    if (!edits[name]) return route.continue();
    const response = await route.fetch();
    const json = await response.json();
    edits[name](json.data);
    return route.fulfill({ response, json });
  });
  return readPages;
}

/** Starts the shared app again, at `link`. */
async function openAgain(edits: Edits, link: string) {
  const { page, errors } = shared;
  await page.unroute('**/gql');
  const readPages = await editResponses(page, edits);
  await page.setViewportSize({ width: 414, height: 896 });
  errors.length = 0;
  await restart(page, `#${link}`);
  // The app may still mark pages of an earlier test's lesson.
  const readPageIds = () => readPages.filter(({ documentId }) => link.endsWith(documentId)).map(({ pageId }) => pageId);
  return { page, errors, readPageIds };
}

/** Opens the home screen of a new app, which has no data yet. */
async function openHome(edits: Edits) {
  const { page, errors } = await openPhone({ link: '#//home' });
  await editResponses(page, edits);
  await signIn(page, 'trainer@example.com');
  return { page, errors };
}

/** Replaces the pages of a lesson or insight. A string is sent as it is, so it can be invalid JSON. */
const setPages = (document: Json, pages: readonly (object | string)[]) =>
  (document.pages = pages.map((data, index) => ({
    ...document.pages[0],
    pageId: String(index),
    index,
    me: { read: 0 },
    data: typeof data === 'string' ? data : JSON.stringify(data),
  })));

async function openLesson(pages: readonly (object | string)[], fields = {}, edits = {}) {
  const lessonId = lessonIds.pop()!;
  const Lesson = ({ lessons: [lesson] }: Json) => setPages(Object.assign(lesson, fields), pages);
  return { lessonId, ...(await openAgain({ Lesson, ...edits }, `//learning/${lessonId}`)) };
}

const arriveAt = async (page: Page, text: string) => {
  await page.locator(`xpath=//*[text()="${text}" and not(ancestor::*[@aria-hidden="true"])]`).waitFor();
  await waitUntilSettled(page);
};
async function turn(page: Page, button: string, ...texts: string[]) {
  for (const text of texts) {
    await press(page, button);
    await arriveAt(page, text);
  }
}

test('a finished quiz page does not block paging when the user returns to it, and keeps its score after a restart', async () => {
  const quiz = {
    template: 'SimpleQuizzTemplate',
    data: { isProgramQuiz: true, questions: [question('One?'), question('Two?')] },
  };
  const pages = [quiz, article('First'), article('Second'), article('Third'), { template: 'LessonRecapTemplate' }];
  const LearningProgress = ({ me }: Json) =>
    me.learningProgress.forEach((progress: Json) => Object.assign(progress, { statusId: 1, rawPoints: null }));
  const { page, errors } = await openLesson(
    pages,
    { next: null, lessonRecap: null, badges: [{ badgeId: '1' }] },
    { LearningProgress },
  );
  const congratulation = page.waitForResponse((response) => response.url().includes('congrat.png') && response.ok(), {
    timeout: 0,
  });
  await press(page, 'Start');
  await press(page, 'Play');
  for (const answer of ['Yes', 'No']) {
    await page.getByRole('radio', { name: answer, exact: true, disabled: false }).click();
    await press(page, 'Got it');
  }
  await arriveAt(page, 'First');
  await turn(page, 'Next', 'Second', 'Third');
  await turn(page, 'Back', 'Second', 'First', 'Got it');
  await turn(page, 'Got it', 'First');
  await turn(page, 'Next', 'Second', 'Third');
  await page.reload();
  await press(page, 'Continue');
  await page.getByText('1/2 right answers').waitFor();
  expect(await page.getByText('What you could learn next').count()).toBe(0);
  await congratulation;
  expect(errors).toEqual([]);
});

/** The texts on the current page of which a part is cut off and cannot be scrolled into view. */
const cutTexts = (page: Page) =>
  page.evaluate(() => {
    const isCut = (text: Element) => {
      let { top, bottom } = text.getBoundingClientRect();
      for (let parent = text.parentElement; parent; parent = parent.parentElement) {
        const { overflowY } = getComputedStyle(parent);
        if (overflowY === 'visible') continue;
        const box = parent.getBoundingClientRect();
        const start = box.top - parent.scrollTop;
        const end = overflowY === 'hidden' ? box.bottom : start + parent.scrollHeight;
        if (top < start - 1 || bottom > end + 1) return true;
        ({ top, bottom } = box);
      }
      return top < -1 || bottom > innerHeight + 1;
    };
    const isOnPage = (text: Element) => {
      const { left, right } = text.getBoundingClientRect();
      return right > 0 && left < innerWidth && text.checkVisibility() && !text.closest('[aria-hidden=true]');
    };
    return [...document.querySelectorAll('[dir=auto]')]
      .filter((text) => isOnPage(text) && isCut(text))
      .map(({ textContent }) => textContent);
  });

test('on a small screen, long texts can be scrolled on every kind of lesson page', async () => {
  const text = 'A client who asks for a night cream wants to know how it feels before she hears what it does. '.repeat(
    5,
  );
  const cover = { activityName: 'Game', activityDescription: text, title: 'A game', description: text };
  const image = { url: `${backend.url}/media/shop/1.jpg` };
  const answers = ['Yes', 'No', 'Maybe'].map((answer) => ({ answer, message: text }));
  const questions = [{ text, answers, endMessage: { text } }];
  const zones = ['Left', 'Right'].map((answer) => ({ answer, placeholder: 'Drop it here' }));
  const face = (type: string) => ({
    type,
    data: { title: 'A card', description: text, image, points: [{ text, image }] },
  });
  const pages = [
    ...['recto1', 'verso1', 'verso2'].map((type) => ({
      template: 'FlashCardTemplate',
      data: { cards: [{ recto: face(type) }] },
    })),
    {
      template: 'SliderFullScreenTemplate',
      data: { cards: [{ type: 'imageFullScreen', image, title: 'A picture', description: text }] },
    },
    { template: 'SimpleQuizzTemplate', data: { ...cover, questions } },
    { template: 'VideoQuizzTemplate', data: { ...cover, questions } },
    {
      template: 'DragAndDropTemplate',
      data: { ...cover, questions: [{ text, answers: zones, card: { text: 'Card' } }] },
    },
  ];
  const { page } = await openLesson(pages, { summary: text });
  await page.setViewportSize({ width: 320, height: 568 });
  const look = async () => {
    await waitUntilSettled(page);
    expect(await cutTexts(page)).toEqual([]);
  };
  await page.getByRole('button', { name: 'Start', exact: true }).waitFor();
  await look();
  for (const button of [
    'Start',
    'Next',
    'Next',
    'Next',
    'Next',
    'Play',
    'Yes',
    'Got it',
    'Play',
    'Yes',
    'Got it',
    'Play',
  ]) {
    if (button === 'Yes') {
      await page.getByRole('radio', { name: button, disabled: false }).click();
      await page.getByRole('button', { name: 'Got it' }).waitFor();
    } else await press(page, button);
    await look();
  }
});

test("on a small screen, a long caption leaves a wide video's controls free", async () => {
  const card = {
    type: 'videoFullScreen',
    formatType: 'paysage',
    video: { url: `${backend.url}/media/films/film-brush-blend.mp4` },
    title: 'A film',
    description: 'A long description. '.repeat(20),
  };
  const { page } = await openLesson([{ template: 'SliderFullScreenTemplate', data: { cards: [card] } }]);
  await page.setViewportSize({ width: 320, height: 568 });
  await turn(page, 'Start', 'A film');
  const video = (await page.locator('video').boundingBox())!;
  expect((await page.getByText('A film', { exact: true }).boundingBox())!.y).toBeGreaterThanOrEqual(
    video.y + video.height - 1,
  );
});

test('lesson pages render despite null fields, and a flash card page reopens on the card last shown', async () => {
  const face = (title: string) => ({ recto: { type: 'verso2', data: { title, image: null } }, verso: null });
  const cards = {
    template: 'FlashCardTemplate',
    data: { cards: [face('Card one'), face('Card two'), null, face('Card three')] },
  };
  const answer = {
    template: 'ArticleTemplate',
    data: {
      content: [
        { type: 'user', content: { author: null } },
        { type: 'text', content: 'First' },
      ],
    },
  };
  const { page, errors } = await openLesson([cards, answer, article('Second'), article('Third')]);
  await turn(page, 'Start', 'Card one');
  for (const title of ['Card two', 'Card three']) {
    await new Gestures(page).swipe('left', [207, 400]);
    await arriveAt(page, title);
  }
  await turn(page, 'Next', 'First', 'Second', 'Third');
  await turn(page, 'Back', 'Second', 'First', 'Card three');
  expect((await page.getByText('Card three').boundingBox())!.x).toBeLessThan(207);
  expect(errors).toEqual([]);
});

test.each(['lesson', 'insight'])(
  'a page that fails to render shows an error, can be skipped, and is not marked as read: %s',
  async (kind) => {
    const pages = [article('First'), BROKEN_QUIZ, article('Second'), '{broken', article('Third')];
    const { page, readPageIds } = await (kind === 'lesson'
      ? openLesson(pages)
      : openAgain({ insights: ({ insights }) => setPages(insights[0], pages) }, `//insight/${insightId}`));
    if (kind === 'lesson') await press(page, 'Start');
    await arriveAt(page, 'First');
    await turn(page, 'Next', 'This page could not be shown', 'Second', 'This page could not be shown');
    const lastMark = page.waitForResponse(
      (response) => response.request().postData()?.includes('"pageId":"4"') ?? false,
    );
    await press(page, 'Next');
    await lastMark;
    expect(readPageIds()).toEqual(['0', '2', '4']);
  },
);

test("a lesson's video starts when the user reaches its page, and plays only once", async () => {
  const video = {
    type: 'video',
    url: `${backend.url}/media/films/film-brush-blend.mp4`,
    paused: false,
    muted: true,
    repeat: false,
  };
  const { page } = await openLesson([article('First'), { template: 'ArticleTemplate', data: { content: [video] } }]);
  await turn(page, 'Start', 'First');
  await press(page, 'Next');
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(({ currentTime, loop }) => currentTime > 0 && !loop),
  );
});

test('a game in a lesson gets its configuration on every request, and closes at once only if it has not started', async () => {
  const url = `${backend.url}/test-game`;
  const body = `<button onclick="parent.postMessage(JSON.stringify({ type: 'get_configuration' }), '*')">Ask</button>
    <script>onmessage = ({ data }) => document.body.append(Object.assign(document.createElement('p'), { textContent: data }))</script>`;
  await shared.page.route(`${url}?*`, (route) => route.fulfill({ contentType: 'text/html', body }));
  const { page, lessonId } = await openLesson([{ template: 'WebviewGameTemplate', data: { url, level: null } }]);
  const close = page.getByRole('dialog').getByRole('button', { name: 'Close' });
  const waitUntilClosed = () => page.locator('iframe').waitFor({ state: 'detached' });
  const game = page.frameLocator('iframe');
  await game.getByText('Ask').waitFor();
  await close.click();
  await waitUntilClosed();

  await page.evaluate((id) => void (location.hash = `//lesson/${id}`), lessonId);
  for (const count of [0, 1]) {
    await game.getByText('Ask').click();
    await game
      .getByText(/"level":null.*"set_configuration"/)
      .nth(count)
      .waitFor();
  }
  const openLink = (path: string) => page.evaluate((to) => void (location.hash = to), path);
  await openLink(`//learning/${lessonId}`);
  await close.click();
  await press(page, 'Stay');
  await openLink('//notifications');
  await press(page, 'Stay');
  await game.getByText('Ask').click();
  await close.click();
  await openLink('//home');
  await openLink('//notifications');
  await press(page, 'Leave');
  await waitUntilClosed();
  await page.getByRole('heading', { name: 'Notifications' }).waitFor();
  expect(await page.getByRole('alertdialog').count()).toBe(0);
});

test('a course opens although the server sends null for its lists, and "Start the lesson" opens the first lesson', async () => {
  const { page, errors } = await openHome({
    Programs: ({ degrees: [degree] }) => {
      degree.programs[0].lessons = null;
      Object.assign(degree.programs[1].lessons[0], {
        title: 'The very first',
        picCover: null,
        picThumb: null,
        badges: null,
        tags: null,
      });
    },
    LearningProgress: ({ me }) => (me.learningProgress = null),
  });
  await page.getByText('Learn', { exact: true }).click();
  await press(page, /^Reading and caring for skin/);
  await page.getByText('The very first').nth(1).waitFor();
  await press(page, 'Start the lesson');
  await page.getByRole('button', { name: 'Start', exact: true }).waitFor();
  expect(errors).toEqual([]);
});

test('feed cards with missing images or answers still show their texts', async () => {
  const cards = [
    { template: 'InstagramTemplate', data: { profile: { profileName: 'Our account' }, description: 'A caption' } },
    { template: 'FeedQuizzTemplate', data: { question: 'A question?', answers: null, image: { legend: 'A legend' } } },
  ];
  const flowLoad = (data: Json) => {
    const template = data.flow.find(({ type }: Json) => type === 'card');
    data.flow = cards.map((card, index) => ({
      ...template,
      docId: `90000${index}`,
      card: { template: card.template, data: JSON.stringify(card) },
    }));
  };
  const { page, errors } = await openHome({ flowLoad });
  for (const text of ['A caption', 'A question?', 'A legend']) await page.getByText(text).waitFor();
  expect(errors).toEqual([]);
});
