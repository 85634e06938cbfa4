import * as auth from '@/features/auth/data/auth';
import * as meTags from '@/features/people/data/meTags';
import { environment } from '@/src/core/environment';
import * as appConfig from '@/src/state/appConfig';
import { PerfTelemetry } from './PerfTelemetry';
import { attachTracker, setUser, Tracker } from './Tracker';

type Event = { name: string; properties: Record<string, string> };

const answers: (number | 'offline')[] = [];
const sent: Event[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  sent.length = 0;
  environment.APP_INSIGHT_KEY = 'key';
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_address, init) => {
    const answer = answers.shift() ?? 200;
    if (answer === 'offline') throw new TypeError('no network');
    const batch = JSON.parse(String(init?.body)) as { data: { baseData: Event } }[];
    if (answer === 200)
      sent.push(...batch.map(({ data }) => ({ name: data.baseData.name, properties: data.baseData.properties })));
    return new Response(null, { status: answer });
  });
});

const wait = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** Attaches the tracker to a mock state with the user's tags. Null `tagIds` means signed out. */
function signIn(tagIds: readonly string[] | null, userDenyTracking?: string, areLoaded = false) {
  const tags = Object.fromEntries((tagIds ?? []).map((tagId) => [tagId, { tagId }]));
  attachTracker(() => ({
    auth: { ...auth.initialState, logged: tagIds !== null },
    meTags: { ...meTags.initialState, tags, isLoaded: areLoaded },
    appConfig: { ...appConfig.initialState, config: { userDenyTracking } },
  }));
}

test('sends usage events in batches, and retries after a network failure or a 503', async () => {
  signIn(null);
  answers.push('offline', 503);
  Tracker.chat.click('vocal');
  Tracker.customCategory.select(101, 'selected filters', { filters: ['a'] });
  await wait(5000);
  await wait(60_000);
  expect(sent).toEqual([]);
  await wait(60_000);
  expect(sent.map(({ properties }) => properties)).toEqual([
    { cId: '5', aId: '2', version: '', l: 'vocal' },
    { cId: '101', aId: '3', version: '', l: 'selected filters', v: '{"filters":["a"]}' },
  ]);
});

test.each([
  ['has the opt-out tag', ['7', '9'], '9', false, ['perf']],
  ['lacks the opt-out tag', ['7'], '9', false, ['analyticsv4', 'perf']],
  ['has tags while no opt-out tag is configured', ['7', '9'], undefined, false, ['analyticsv4', 'perf']],
  ['has tags that are still loading', [], '9', false, ['perf']],
  ['has no tags', [], '9', true, ['analyticsv4', 'perf']],
])(
  'usage events are sent only after checking that the user has not opted out of tracking: the user %s',
  async (_case, tagIds, userDenyTracking, areLoaded, events) => {
    signIn(tagIds, userDenyTracking, areLoaded);
    Tracker.settings.edit('notifications');
    PerfTelemetry.trackGraph(5, 'query GetMeTags { me }');
    await wait(5000);
    expect(sent.map(({ name }) => name)).toEqual(events);
  },
);

test("does not track the sign-out of a user who opted out of tracking, but tracks the next user's events", async () => {
  setUser('12', 'test');
  signIn(['9'], '9');
  Tracker.chat.click('vocal');
  signIn(null, '9');
  Tracker.settings.click('log out');
  setUser('logout', 'test');
  Tracker.onboarding.submit('welcome');
  await wait(5000);
  expect(sent.map(({ properties }) => properties.l)).toEqual(['welcome']);
});

test("a screen's load time ends when the screen last reports that more has loaded (`ping`)", async () => {
  setUser('12', 'test');
  PerfTelemetry.start('lesson', 'lesson_1');
  await wait(5000);
  PerfTelemetry.ping('lesson_1');
  await wait(600);
  PerfTelemetry.ping('lesson_1');
  await wait(8000);
  expect(sent).toEqual([
    { name: 'perf', properties: { userId: '12', env: 'test', category: '1', name: 'lesson', duration: '5600' } },
  ]);
});
