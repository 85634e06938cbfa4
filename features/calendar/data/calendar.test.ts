import { shareBackend, until } from '@/backend/testing';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';
import type { CalendarEvent } from './calendarEvent';
import { selectors as days } from './dayIndex';
import { type EventFields, eventForm } from './eventChanges';
import { dayAfter, dayOf, monthAfter, monthOf, toDateOnly } from './eventDays';
import { actions, selectors } from './objectCore';
import { EVENT_GONE, saveRequest } from './ObjectCoreSagas';

const CALENDAR_FILTER = 'calendarEvent';
const TRAINER = 'trainer@example.com';
const ADVISER = 'adviser@example.com';

const backend = shareBackend();

const month = monthOf(Date.now());
const daysOfMonth = (first = month) => ({
  dateStart: { before: new Date(monthAfter(first) - 1).toISOString() },
  dateEnd: { after: new Date(first).toISOString() },
});

/** Starts the app as the given user and loads the current month. */
async function open(as: string) {
  const phone = await startApp({ backend, as });
  loadMonth(phone);
  await phone.until(() => ids(phone).length > 0);
  return phone;
}
function loadMonth(phone: RunningApp) {
  phone.dispatch(actions.createFilter('Event', CALENDAR_FILTER, { sort: 'eventDateStart' }));
  phone.dispatch(actions.mergeMore(CALENDAR_FILTER, daysOfMonth()));
}
const ids = (phone: RunningApp) => phone.read(selectors.filterResult, CALENDAR_FILTER);
const titlesOn = (phone: RunningApp, day: number) =>
  phone.read(days.eventIdsByOrder, day).map((id) => phone.read(selectors.object, id)?.title);

const day = dayOf(month + 14.5 * 86_400_000);
const fields = (title: string): EventFields => ({
  title: { data: title },
  eventDescription: { data: '' },
  date: { data: { dateStart: toDateOnly(day), dateEnd: toDateOnly(day) } },
  status: { data: 'ACTIVE' },
});
const begin = actions.requestStartObjectCorePages('Event', 'create', CALENDAR_FILTER, {
  date: day,
  defaultTitle: 'New',
});
/** Starts creating an event, as the add button does, and returns the id of the draft event. */
async function startDraft(phone: RunningApp) {
  const opened = () => phone.sent(navigation.actions.navigate).filter(({ params }) => params?.mockType === 'create');
  const before = opened().length;
  phone.dispatch(begin);
  await phone.until(() => opened().length > before);
  return opened().at(-1)!.params!.ocId as string;
}
const publish = (phone: RunningApp, ocId: string, title: string) =>
  phone.dispatch(actions.requestUpdateObjectCore('Event', ocId, fields(title)));

test('saves a cover photo, even if the event form was closed while the photo was uploading', async () => {
  const theo = await open(TRAINER);
  const ocId = await startDraft(theo);
  const photo = 'file:///photos/cover.jpg';
  theo.device.media.files.set(photo, Buffer.alloc(50_000, 7));
  theo.dispatch(actions.requestUploadCover(ocId));
  theo.dispatch(fileTransfer.actions.requestUploadCamera(photo));
  const saved = () => theo.read(selectors.object, ocId)?.data.imageCover;
  await theo.until(() => String(saved()).startsWith('http'));
  await theo.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  const { Event } = await theo.ask<{ Event: { descriptions: { data: string }[] }[] }>(
    `{ Event(filters: { ocIds: ["${ocId}"] }) { descriptions { data } } }`,
  );
  expect(JSON.stringify(Event)).toContain(saved());
});

test('creates an event once despite a lost response, shows it to other users, and deletes it for everyone', async () => {
  const [theo, alice] = [await open(TRAINER), await open(ADVISER)];
  await backend.failNext('createEvent', 'lost');
  const ocId = await startDraft(theo);
  expect(await startDraft(theo)).toBe(ocId);

  await backend.failNext('updateEvent', { message: 'Not today' });
  theo.dispatch(eventForm.write(ocId, fields('Brows')));
  publish(theo, ocId, 'Brows');
  await theo.until(({ app }) => app.requests[saveRequest(ocId)]?.fail);
  expect(theo.read(eventForm.written, ocId)?.title).toEqual({ data: 'Brows' });

  // The form submits titles without surrounding spaces.
  theo.dispatch(eventForm.write(ocId, fields('Brows ')));
  publish(theo, ocId, 'Brows');
  await theo.until(() => titlesOn(theo, day).includes('Brows'));
  expect(theo.read(eventForm.written, ocId)).toBeUndefined();
  loadMonth(alice);
  await alice.until(() => titlesOn(alice, day).includes('Brows'));

  theo.dispatch(actions.requestUpdateObjectCore('Event', ocId, { status: { data: 'INACTIVE' } }));
  theo.dispatch(actions.removeById(ocId));
  // Reload the month while the deletion is in flight. The response must not bring the event back.
  loadMonth(theo);
  await theo.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  expect(titlesOn(theo, day)).not.toContain('Brows');
  loadMonth(alice);
  await alice.until(() => !titlesOn(alice, day).includes('Brows'));
});

test('a new event keeps its text and dates when it is resumed, even after the store was cleared', async () => {
  const theo = await open(TRAINER);
  const ocId = await startDraft(theo);
  const { title, date } = fields('Half-written');
  theo.dispatch(eventForm.write(ocId, { title, date }));
  theo.dispatch(app.actions.clearPersist());
  await theo.until(({ objectCore }) => !objectCore.fullById[ocId]);
  expect(await startDraft(theo)).toBe(ocId);
  expect(theo.read(selectors.object, ocId)?.status).toBe('DRAFT');
  expect(theo.read(eventForm.written, ocId)).toEqual({ title, date });
});

test('an event that was deleted while its form was open cannot be saved, and the form is told why', async () => {
  const theo = await open(TRAINER);
  const ocId = await startDraft(theo);
  await theo.ask(`mutation { Event(ocId: "${ocId}") { update(fields: { status: { data: INACTIVE } }) { ocId } } }`);
  publish(theo, ocId, 'Gone');
  await theo.until((state) => app.selectors.request(state, saveRequest(ocId)).message === EVENT_GONE);
  expect(theo.read(eventForm.written, ocId)?.title).toEqual({ data: 'Gone' });
});

test('shares an event with a colleague', async () => {
  const theo = await open(TRAINER);
  const [ocId = ''] = ids(theo);
  theo.dispatch(actions.requestShareObjectCore('Event', ocId));
  await theo.until(() => theo.sent(navigation.actions.navigate).some(({ params }) => params?.ocIds));
  theo.dispatch(actions.requestSendObjectCore('Event', ['1'], [ocId], []));
  await theo.until((state) => app.selectors.bannerConfig(state)?.text === 'media_sent');
});

test('a stale response for the month does not overwrite an event that was edited meanwhile', async () => {
  const theo = await open(TRAINER);
  const ocId = await startDraft(theo);
  publish(theo, ocId, 'Late');
  await theo.until(() => titlesOn(theo, day).includes('Late'));

  const nextDay = dayAfter(day);
  await backend.lagNext('Event', 500);
  theo.dispatch(
    actions.mergeMore(CALENDAR_FILTER, {
      ...daysOfMonth(),
      dateStart: { before: new Date(nextDay - 1).toISOString() },
    }),
  );
  const date = { data: { dateStart: toDateOnly(nextDay), dateEnd: toDateOnly(nextDay) } };
  theo.dispatch(actions.requestUpdateObjectCore('Event', ocId, { ...fields('Later'), date }));
  await theo.until(() => titlesOn(theo, nextDay).includes('Later'));
  await new Promise((done) => setTimeout(done, 700));
  expect(titlesOn(theo, nextDay)).toContain('Later');
});

test('restores an event to its list when the server rejects the deletion', async () => {
  const theo = await open(TRAINER);
  const [ocId] = ids(theo) as [string];
  await backend.failNext('updateEvent', { message: 'Not yours' });
  theo.dispatch(actions.requestUpdateObjectCore('Event', ocId, { status: { data: 'INACTIVE' } }));
  theo.dispatch(actions.removeById(ocId));
  expect(ids(theo)).not.toContain(ocId);
  await theo.until(() => ids(theo).includes(ocId));
});

test("after an event list's filter changes, a late response for the old filter is ignored", async () => {
  const alice = await open(ADVISER);
  const count = ids(alice).length;
  const { params } = alice.read(selectors.filter, CALENDAR_FILTER)!;

  await backend.lagNext('Event', 400);
  alice.dispatch(actions.mergeMore(CALENDAR_FILTER, daysOfMonth(monthAfter(month))));
  alice.dispatch(actions.changeFilterParams(CALENDAR_FILTER, { ...params, search: 'window' }));
  alice.dispatch(actions.mergeMore(CALENDAR_FILTER, daysOfMonth()));
  await alice.until(() => ids(alice).length > 0 && ids(alice).length < count);
  const found = ids(alice);
  await new Promise((done) => setTimeout(done, 600));
  expect(ids(alice)).toEqual(found);

  // Removing the search text and entering it again must not mark the list as outdated.
  alice.dispatch(actions.changeFilterParams(CALENDAR_FILTER, params));
  alice.dispatch(actions.changeFilterParams(CALENDAR_FILTER, { ...params, search: 'window' }));
  expect(alice.read(selectors.filter, CALENDAR_FILTER)).toMatchObject({ isDirty: false, ids: found });
});

test('shows cached events offline, and resumes loading when the network returns', async () => {
  const alice = await open(ADVISER);
  const held = ids(alice).length;
  await backend.makeUnreachable();
  alice.device.connect(false);
  const again = await alice.restart({ isAwaited: false });
  await again.until(({ objectCore }) => Object.keys(objectCore.fullById).length > 0);
  loadMonth(again);
  again.dispatch(actions.mergeMore(CALENDAR_FILTER, daysOfMonth(monthAfter(month))));
  expect(ids(again).length).toBe(held);

  await backend.clear();
  again.device.connect(true);
  await again.until(() => ids(again).length > held);
});

test('an event list appends pages in order until the last page', async () => {
  const alice = await open(ADVISER);
  alice.dispatch(actions.createFilter('Event', 'searchEvent', { sort: 'eventDateStart', search: 'window' }, 5));
  const state = () => alice.read(selectors.filter, 'searchEvent')!;
  for (let pages = 0; pages < 20 && !state().loadingStatus.isFullLoaded; pages += 1) {
    const before = state().ids.length;
    alice.dispatch(actions.loadMore('searchEvent'));
    await alice.until(() => state().ids.length > before || state().loadingStatus.isFullLoaded);
    await alice.until(() => !state().loadingStatus.isFetching);
  }
  const starts = state().ids.map((id) =>
    Date.parse((alice.read(selectors.object, id) as CalendarEvent).eventDateStart!),
  );
  expect(starts.length).toBeGreaterThan(5);
  expect(starts).toEqual(starts.toSorted((one, other) => one - other));
});

test('loading all pages of an event list skips no event, even if the list already contained the last one', async () => {
  const alice = await open(ADVISER);
  const listed = (filterName: string) => alice.read(selectors.filterResult, filterName);
  async function loadAll(filterName: string) {
    alice.dispatch(actions.loadAll(filterName));
    await alice.until(() => alice.read(selectors.loadingStatus, filterName).isFullLoaded);
    return listed(filterName);
  }
  for (const name of ['plain', 'merged'])
    alice.dispatch(actions.createFilter('Event', name, { sort: 'eventDateStart', search: 'window' }, 5));
  const all = await loadAll('plain');
  expect(all.length).toBeGreaterThan(5);

  alice.dispatch(actions.mergeMore('merged', { ocIds: all.slice(-1) }));
  await alice.until(() => listed('merged').length === 1);
  expect((await loadAll('merged')).toSorted()).toEqual(all.toSorted());
});

test('a save that the closing of the app interrupted is repeated at the next launch, and undoes no newer edit', async () => {
  let alice = await open(TRAINER);
  const ocId = await startDraft(alice);
  const title = async () =>
    (await alice.ask<{ Event: { title: string }[] }>(`{ Event(filters: { ocIds: [${ocId}] }) { title } }`)).Event[0]!
      .title;
  await backend.lagNext('updateEvent', 60_000);
  publish(alice, ocId, 'Interrupted');
  await until(async () => (await title()) === 'Interrupted');
  // The edit reached the back end, and another device has edited the event since.
  await alice.ask(`mutation { Event(ocId: ${ocId}) { update(fields: { title: { data: "Newer" } }) { ocId } } }`);
  // The user had already typed on, but not pressed "save" again.
  alice.dispatch(eventForm.write(ocId, { title: { data: 'Typed on' } }));
  alice = await alice.restart();
  await alice.until(() => alice.sent(outbox.actions.formAccepted).length > 0);
  expect([await title(), alice.read(eventForm.written, ocId)]).toEqual(['Newer', { title: { data: 'Typed on' } }]);
  loadMonth(alice);
  await alice.until(() => alice.read(selectors.object, ocId)?.title === 'Newer');
});

test('an error banner says if the back end rejects a save that is repeated at launch', async () => {
  let theo = await open(TRAINER);
  const ocId = await startDraft(theo);
  await backend.delayNext('updateEvent', 60_000);
  publish(theo, ocId, 'Rejected later');
  theo = await theo.restart({ isAwaited: false });
  await backend.failNext('updateEvent', { message: 'Not today' });
  await theo.until((state) => state.app.bannerConfig?.text);
  expect(theo.read(eventForm.written, ocId)?.title).toEqual({ data: 'Rejected later' });
});
