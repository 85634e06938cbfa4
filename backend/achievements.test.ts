import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

const backend = shareBackend();
let calls: ReturnType<typeof createTestCalls>;
beforeAll(async () => {
  calls = createTestCalls(backend.url);
});

test('the points of a lesson count towards a badge only after the user has completed the lesson', async () => {
  const alice = await calls.as('adviser');
  type Badge = { badgeId: string; documents: { docId: string; pages: { pageId: string }[] }[] };
  const { badges } = await alice<{ badges: Badge[] }>('{ badges { badgeId documents { docId pages { pageId } } } }');
  const scores = async () => {
    const { me } = await alice<{ me: { trainings: { badges: { badgeId: string; score: number }[] }[] } }>(
      '{ me { trainings { badges { badgeId score } } } }',
    );
    return new Map(me.trainings[0]!.badges.map(({ badgeId, score }) => [badgeId, score]));
  };
  const before = await scores();
  const { badgeId, documents } = badges.find((badge) => !before.has(badge.badgeId) && badge.documents.length > 0)!;
  const SCORE =
    'mutation ($id: ID, $pageId: ID!) { document(documentId: $id) { pageLearningScore(pageId: $pageId, score: 1) { ack } } }';
  const { docId: id, pages } = documents[0]!;
  await alice(SCORE, { id, pageId: pages[0]!.pageId });
  expect((await scores()).has(badgeId)).toBe(false);
  const READ =
    'mutation ($id: ID, $pageId: ID!) { document(documentId: $id) { pageRead(pageId: $pageId, pageLangId: 2) { ack } } }';
  for (const { pageId } of pages) await alice(READ, { id, pageId });
  expect((await scores()).get(badgeId)).toBe(1);
});

test('an invite code gives its user the chosen shop and role, and stops working when the code is deleted', async () => {
  const [theo, alice] = [await calls.as('trainer'), await calls.as('adviser')];
  const CREATE = 'mutation ($tagIds: [ID!]) { invite { create(lang: en, tagIds: $tagIds) { inviteId code } } }';
  const tagIds = ['702', '101', '202', '405'];
  await expect(alice(CREATE, { tagIds })).rejects.toThrow('may not invite');
  await expect(theo(CREATE, { tagIds: ['706'] })).rejects.toThrow('may not give');
  const { invite } = await theo<{ invite: { create: { inviteId: string; code: string } } }>(CREATE, { tagIds });

  const enter = async (email: string) => {
    await calls.post('/dbconnections/signup', { email, password: 'a long password' });
    const { id_token } = await calls.signIn(email, 'a long password');
    await calls.ask(
      'mutation ($code: String!) { me { setInviteCode(code: $code) } }',
      { code: invite.create.code.toLowerCase() },
      id_token,
    );
    return (await calls.ask('{ me { shortBio tags { tagId } } }', {}, id_token)).data!.me;
  };
  expect(await enter('nora@example.com')).toEqual({
    shortBio: 'Counter manager, Lumacrest Bellecour',
    tags: ['15', '101', '202', '405'].map((tagId) => ({ tagId })),
  });
  const DELETE = 'mutation ($id: ID!) { invite { delete(inviteId: $id) } }';
  expect([
    await alice(DELETE, { id: invite.create.inviteId }),
    await theo(DELETE, { id: invite.create.inviteId }),
  ]).toEqual([{ invite: { delete: false } }, { invite: { delete: true } }]);
  expect(await enter('otto@example.com')).toMatchObject({ tags: [] });
});
