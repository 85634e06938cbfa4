import type { UnknownAction } from 'redux';
import { shareBackend } from '@/backend/testing';
import * as battles from '@/features/battles/data/battles';
import * as objectCore from '@/features/calendar/data/objectCore';
import { NEW_EVENT_REQUEST } from '@/features/calendar/data/ObjectCoreSagas';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';

const backend = shareBackend();

async function findBattle(phone: RunningApp, type: battles.Opening['type']) {
  phone.dispatch(battles.actions.requestGetBattles(type, ''));
  await phone.until(() => phone.read(battles.selectors.battleIds, type).length > 0);
  return phone.read(battles.selectors.battleIds, type)[0]!;
}

/** A test case: on the screen `place`, the user triggers `press`. When `request` succeeds, `screen` opens. */
type Opening = { place: Parameters<RunningApp['goTo']>; press: UnknownAction; request: string; screen: string };
const openings: Record<string, (phone: RunningApp) => Promise<Opening>> = {
  'a new event': async () => ({
    place: ['calendar'],
    press: objectCore.actions.requestStartObjectCorePages('Event', 'create', 'months', {
      date: null,
      defaultTitle: 'New',
    }),
    request: NEW_EVENT_REQUEST,
    screen: 'objectCore_create_no_header',
  }),
  'a poll': async (phone: RunningApp) => ({
    place: ['home'],
    press: battles.actions.requestGoToWebview({ docId: await findBattle(phone, 'poll'), type: 'poll' }),
    request: battles.GO_TO_WEBVIEW,
    screen: 'battleWebview',
  }),
  async 'a quiz battle'(phone: RunningApp) {
    const docId = await findBattle(phone, 'battleQuiz');
    const press = battles.actions.requestCreateBattle({ docId, userIds: ['1'] });
    return { place: ['battleIntro', { docId }], press, request: battles.createRequest(docId), screen: 'battleWebview' };
  },
};

test.each(Object.entries(openings))(
  'a screen that waits for a response does not open if the user has navigated away meanwhile: %s',
  async (_name, prepare) => {
    const phone = await startApp({ backend, as: 'trainer@example.com' });
    const { place, press, request, screen } = await prepare(phone);
    const opened = () => phone.sent(navigation.actions.navigate).filter(({ routeName }) => routeName === screen).length;
    phone.goTo(...place);
    phone.dispatch(press);
    phone.goTo('battleIntro', { docId: 'another' });
    await phone.until((state) => app.selectors.request(state, request).success);
    expect(opened()).toBe(0);

    phone.goTo(...place);
    phone.dispatch(press);
    await phone.until(() => opened() === 1);
  },
);

test('a deep link that launches the app opens its poll, although the start screen appears while the poll is loading', async () => {
  const phone = await startApp({ backend, as: 'trainer@example.com' });
  const { press, screen } = await openings['a poll']!(phone);
  phone.dispatch(press);
  phone.goTo('loading');
  await phone.until(() => phone.sent(navigation.actions.navigate).some(({ routeName }) => routeName === screen));
});
