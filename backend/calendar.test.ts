import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

type Event = { ocId: string; title: string; eventDateStart: string };

const backend = shareBackend();
let theo: Awaited<ReturnType<ReturnType<typeof createTestCalls>['as']>>;
let alice: typeof theo;
beforeAll(async () => {
  const { as } = createTestCalls(backend.url);
  [theo, alice] = [await as('trainer'), await as('adviser')];
});

const find = async (by: typeof alice, filters: object) =>
  (
    await by<{ Event: Event[] }>(
      'query ($filters: EventObjectQueryFilter) { Event(filters: $filters) { ocId title eventDateStart } }',
      { filters },
    )
  ).Event;
const CREATE = 'mutation { Event { create(title: "") { ocId } } }';
const UPDATE =
  'mutation ($ocId: ID!, $fields: InputEvent!) { Event(ocId: $ocId) { update(fields: $fields) { ocId } } }';

test('an event is visible to other users only between its publication and its deletion', async () => {
  await expect(alice(CREATE)).rejects.toThrow('may not make events');
  const { ocId } = (await theo<{ Event: { create: Event } }>(CREATE)).Event.create;
  const seen = async () => [
    (await find(theo, { ocIds: [ocId] })).length,
    (await find(alice, { ocIds: [ocId] })).length,
  ];
  expect(await seen()).toEqual([1, 0]);

  const date = { data: { dateStart: '2027-03-01T09:00:00.000Z', dateEnd: '2027-03-01T10:00:00.000Z' } };
  await theo(UPDATE, { ocId, fields: { title: { data: 'Spring shades' }, date, status: { data: 'ACTIVE' } } });
  expect(await seen()).toEqual([1, 1]);
  const { me } = await alice<{ me: { receivedNotifications: unknown[] } }>(
    '{ me { receivedNotifications(limit: 1) { title coreObjects { ocId } } } }',
  );
  expect(me.receivedNotifications).toEqual([{ title: 'Spring shades', coreObjects: [{ ocId }] }]);

  const DELETE = { ocId, fields: { status: { data: 'INACTIVE' } } };
  await expect(alice(UPDATE, DELETE)).rejects.toThrow('Only its owner');
  await theo(UPDATE, DELETE);
  expect(await seen()).toEqual([0, 0]);
});

test.each([5, 'soon', '5', '2027-13-45T00:00:00Z', { at: 1 }])(
  'an event date that is not an ISO 8601 string is rejected: %p',
  async (dateStart) => {
    const [event] = await find(theo, { ownerIds: ['2'], limit: 1 });
    const date = { data: { dateStart, dateEnd: '2030-01-01T00:00:00Z' } };
    await expect(theo(UPDATE, { ocId: event!.ocId, fields: { date } })).rejects.toThrow('ISO 8601');
  },
);

test("editing an event's title keeps its translations. Without translations, the title changes for everyone", async () => {
  async function titleIn(lang: string, ocId: string) {
    await theo('mutation ($lang: String) { me { profile(input: { lang: $lang }) { userId } } }', { lang });
    return (await find(theo, { ocIds: [ocId] }))[0]!.title;
  }
  const [translated] = await find(theo, { ownerIds: ['2'], limit: 1 });
  const untranslated = (await theo<{ Event: { create: Event } }>(CREATE)).Event.create;
  for (const [ocId, english] of [
    [translated!.ocId, translated!.title],
    [untranslated.ocId, 'Sourcils'],
  ] as const) {
    await titleIn('fr', ocId);
    await theo(UPDATE, { ocId, fields: { title: { data: 'Sourcils' } } });
    expect([await titleIn('fr', ocId), await titleIn('en', ocId)]).toEqual(['Sourcils', english]);
  }
});

test("an event can be found by searching for the name of its type, in the user's language", async () => {
  const found = async (by: typeof alice, search: string) => (await find(by, { search })).length;
  expect(await found(alice, 'webinar')).toBeGreaterThan(5);
  expect(await found(alice, 'webinaire')).toBe(0);
});

test("an event shared in a conversation has its title in the reader's language", async () => {
  const [event] = await find(theo, { search: 'refill station' });
  const SHARE = `mutation ($refId: ID!) { conversation {
    postReference(userId: "1", message: { refId: $refId, notion: Event }) { conversationId reference { title } }
  } }`;
  type Shared = { conversation: { postReference: { conversationId: string; reference: { title: string } } } };
  const { conversationId, reference } = (await theo<Shared>(SHARE, { refId: event!.ocId })).conversation.postReference;
  expect(reference.title).toBe('The refill station, inside out');

  await alice('mutation { me { profile(input: { lang: "fr" }) { userId } } }');
  const { me } = await alice<{ me: unknown }>(
    'query ($id: ID) { me { conversations(conversationId: $id) { messages(limit: 1) { reference { title } } } } }',
    {
      id: conversationId,
    },
  );
  expect(me).toEqual({
    conversations: [{ messages: [{ reference: { title: 'La fontaine de recharge de fond en comble' } }] }],
  });
});
