import { decodeJwt } from '@/src/core/jwt';
import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

const backend = shareBackend();
let calls: ReturnType<typeof createTestCalls>;
beforeAll(async () => {
  calls = createTestCalls(backend.url);
});

async function signUp(email: string) {
  await calls.post('/dbconnections/signup', { email, password: 'a long password' });
  return calls.signIn(email, 'a long password');
}
const ADD_TAGS = 'mutation ($tagIds: [ID!]) { me { tag { addTags(tagIds: $tagIds) { tagId } } } }';
const TRAINER = { tagIds: ['9'] };

test('only with an invite code can a user choose the role "Trainer" and get an ID token for trainers', async () => {
  const { id_token, refresh_token } = await signUp('mona@example.com');
  const claimRoles = async () => {
    await calls.ask('mutation { me { updateAuthRoles(sens: set, roles: ["admin", "trainer"]) } }', {}, id_token);
    return decodeJwt((await calls.post('/oauth/token', { grant_type: 'refresh_token', refresh_token })).id_token)?.[
      'https://roles'
    ];
  };
  const offered = async () => {
    const { data } = await calls.ask('{ tags(clusterId: "1", filteredByProfile: 1) { tagId } }', {}, id_token);
    return (data!.tags as { tagId: string }[]).map(({ tagId }) => tagId);
  };

  expect(await claimRoles()).toEqual([]);
  expect(await offered()).not.toContain('9');
  expect(await calls.ask(ADD_TAGS, TRAINER, id_token)).toHaveProperty('errors');

  const enter = (code: string) =>
    calls.ask('mutation ($code: String!) { me { setInviteCode(code: $code) } }', { code }, id_token);
  expect(await enter('WRNG00')).toEqual({ data: { me: { setInviteCode: false } } });
  expect(await enter('lead24')).toEqual({ data: { me: { setInviteCode: true } } });
  expect(await offered()).toContain('9');
  expect(await calls.ask(ADD_TAGS, TRAINER, id_token)).toEqual({
    data: { me: { tag: { addTags: [{ tagId: '9' }] } } },
  });
  expect(await claimRoles()).toEqual(['admin', 'trainer']);
});

test("going back to the location step of onboarding removes the user's tags for country, city and shop, but no others", async () => {
  const { id_token } = await signUp('omar@example.com');
  await calls.ask(ADD_TAGS, { tagIds: ['17', '101', '201', '401', '301'] }, id_token);
  const { data } = await calls.ask('mutation { me { resetMeFromPage(appPage: "city") } }', {}, id_token);
  expect(JSON.parse((data!.me as { resetMeFromPage: string }).resetMeFromPage)).toEqual({
    clusterDeepnesses: [1, 2, 3],
  });
  expect(await calls.ask('{ me { tags { tagId } } }', {}, id_token)).toEqual({
    data: { me: { tags: [{ tagId: '17' }, { tagId: '301' }] } },
  });
  expect(await calls.ask('mutation { me { resetMeFromPage(appPage: "toString") } }', {}, id_token)).toEqual({
    data: { me: { resetMeFromPage: null } },
  });
});

test('uploading and resizing images require a token, and only the uploader can delete a file', async () => {
  const { id_token } = await calls.signIn('adviser@example.com');
  const headers = { authorization: `Bearer ${id_token}` };
  const form = new FormData();
  form.append('photos', new Blob(['a picture'], { type: 'image/png' }), '../1_media_5.png');

  expect((await fetch(`${backend.url}/media/upload`, { method: 'POST', body: form })).status).toBe(401);
  const address = await (await fetch(`${backend.url}/media/upload`, { method: 'POST', body: form, headers })).text();
  expect(await (await fetch(address)).text()).toBe('a picture');
  const optimised = `${backend.environment.IMAGE_OPTI_URL}company?res=hd&format=card&link=${encodeURIComponent(address)}`;
  expect([(await fetch(optimised)).status, (await fetch(optimised, { headers })).status]).toEqual([401, 200]);

  const remove = (token: string) =>
    calls.ask('mutation ($id: ID) { media(mediaId: $id) { delete } }', { id: address.split('/').pop() }, token);
  const stranger = await calls.signIn('trainer@example.com');
  expect(await remove(stranger.id_token)).toEqual({ data: { media: { delete: false } } });
  expect(await remove(id_token)).toEqual({ data: { media: { delete: true } } });
  expect((await fetch(address)).status).toBe(404);
});

test('a member who joined a group without its history cannot read or forward earlier messages, or reveal them by quoting', async () => {
  const signIn = async (name: string) => {
    const { id_token } = await calls.signIn(`${name}@example.com`);
    const { data } = await calls.ask('{ me { userId } }', {}, id_token);
    return { token: id_token, userId: (data!.me as { userId: string }).userId };
  };
  const [alice, theo, emma] = await Promise.all([signIn('adviser'), signIn('trainer'), signIn('expert')]);
  /** Runs one conversation mutation and returns the id from its response. */
  const change = async ({ token }: typeof alice, call: string) => {
    const { data, errors } = await calls.ask(`mutation { conversation { done: ${call} } }`, {}, token);
    if (errors) throw new Error(errors[0]!.message);
    return Object.values((data!.conversation as { done: Record<string, string> }).done)[0]!;
  };
  const read = async ({ token }: typeof alice) => {
    const query = `{ me { conversations(conversationId: "${id}") { messages { data messageParent { data } } } } }`;
    return JSON.stringify((await calls.ask(query, {}, token)).data);
  };
  const id = await change(alice, 'createGroupConversation(userIds: [], title: "Plans") { conversationId }');
  const secret = await change(alice, `postMessage(conversationId: "${id}", message: { text: "secret" }) { messageId }`);
  await change(alice, `users(conversationId: "${id}", userIds: ["${theo.userId}"], sens: set)`);
  await change(
    theo,
    `users(conversationId: "${id}", userIds: ["${emma.userId}"], sens: set, skipDateInRestriction: true)`,
  );

  await change(
    theo,
    `postMessage(conversationId: "${id}", message: { text: "what was that?" }, messageParentId: ${secret}) { messageId }`,
  );
  await change(
    alice,
    `postMessage(conversationId: "${id}", message: { text: "nothing" }, messageParentId: ${secret}) { messageId }`,
  );
  for (const newcomer of [theo, emma]) {
    expect(await read(newcomer)).toContain('nothing');
    expect(await read(newcomer)).not.toContain('secret');
  }
  await expect(
    change(
      emma,
      `transferMessage(messageIds: ["${secret}"], conversationId: "${id}", conversationTargetIds: ["${id}"])`,
    ),
  ).rejects.toThrow();
});

test('only back-office users can rename a company-wide conversation or change its members', async () => {
  const adviser = await calls.signIn('adviser@example.com');
  const trainer = await calls.signIn('trainer@example.com');
  const list = '{ me { conversations(limit: 200) { conversationId title mePriority } } }';
  const { conversations } = (await calls.ask(list, {}, adviser.id_token)).data!.me as {
    conversations: { conversationId: string; mePriority: number }[];
  };
  const { conversationId } = conversations.find(({ mePriority }) => mePriority === 2)!;
  const change = (call: string, { id_token }: typeof adviser) =>
    calls.ask(`mutation { conversation { ${call} } }`, {}, id_token);
  const rename = `update(conversationId: ${conversationId}, input: { title: "Mine" })`;
  const empty = `users(conversationId: ${conversationId}, userIds: ["2"], sens: remove)`;
  expect(await change(rename, adviser)).toHaveProperty('errors');
  expect(await change(empty, adviser)).toHaveProperty('errors');
  expect(await change(rename, trainer)).not.toHaveProperty('errors');
});

test("the back office's document list excludes notes, questions and answers", async () => {
  const { id_token } = await calls.signIn('admin@example.com');
  await calls.ask(
    'mutation { me { note { save(clientId: "n", deviceId: "d", data: "{}") { docId } } } }',
    {},
    id_token,
  );

  const listed = await calls.ask('{ admin { documents(types: [note, question, answer]) { docId } } }', {}, id_token);
  expect(listed).toEqual({ data: { admin: { documents: [] } } });
});
