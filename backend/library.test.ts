import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

type Preview = {
  docId: string;
  title: string;
  type: string;
  all: { vote: number; comment: number };
  me: { vote: number };
};

const backend = shareBackend();
let alice: Awaited<ReturnType<ReturnType<typeof createTestCalls>['as']>>;
let theo: typeof alice;
beforeAll(async () => {
  const { as } = createTestCalls(backend.url);
  [alice, theo] = [await as('adviser'), await as('trainer')];
});

const PREVIEW = 'docId title type all { vote comment } me { vote }';
const search = async (variables: object, by = alice) =>
  (
    await by<{ documents: Preview[] }>(
      `query ($docIds: [ID!], $search: String, $types: [DocTypeEnum!], $tagIds: [ID!], $skip: Int, $limit: Int) {
        documents(docIds: $docIds, search: $search, types: $types, tagIds: $tagIds, skip: $skip, limit: $limit) { ${PREVIEW} }
      }`,
      variables,
    )
  ).documents;
const idsOf = (documents: readonly Preview[]) => documents.map(({ docId }) => docId);

test('search ignores accents and case, and paginates without gaps', async () => {
  const [plain, ...others] = await Promise.all(
    ['levrelune', 'lèvrelune', 'LÈVRELUNE'].map(async (text) => idsOf(await search({ search: text }))),
  );
  expect(plain).not.toEqual([]);
  expect(others).toEqual([plain, plain]);
  const found = (text: string) =>
    alice('query ($text: String!) { me { searchMessages(search: $text) { messageId } } }', { text });
  expect(await found('eclat')).not.toEqual(await found('no such word'));
  expect(await found('eclat')).toEqual(await found('ÉCLAT'));

  const all = await search({ search: 'skin', limit: 30 });
  expect(all).toHaveLength(30);
  expect([
    ...(await search({ search: 'skin', limit: 10 })),
    ...(await search({ search: 'skin', skip: 10, limit: 20 })),
  ]).toEqual(all);
  const some = idsOf(all).slice(3, 8).toReversed();
  expect(idsOf(await search({ docIds: [...some, '5'] }))).toEqual(some);
});

test('content for one country is hidden from users outside it, and content for trainers is hidden from advisers', async () => {
  const calls = createTestCalls(backend.url);
  await calls.post('/dbconnections/signup', { email: 'nina@example.com', password: 'a long password' });
  const { id_token } = await calls.signIn('nina@example.com', 'a long password');
  const DEGREES = '{ degrees(skipGrants: true) { title } }';
  const { degrees } = await theo<{ degrees: { title: string }[] }>(DEGREES);
  const hers = (await calls.ask(DEGREES, {}, id_token)).data!.degrees as { title: string }[];
  expect(degrees.filter(({ title }) => !hers.some((each) => each.title === title))).toEqual([
    { title: 'Perfume, by nose' },
  ]);

  const forTrainers = { tagIds: ['9'], types: ['lesson', 'poll'] };
  expect((await search(forTrainers, theo)).length).toBeGreaterThan(2);
  expect(await search(forTrainers)).toEqual([]);
  await expect(alice('{ admin { documents { docId } } }')).rejects.toThrow('not open to you');
});

test('the feed differs by user role, paginates in a stable order, and shows a newly published document first', async () => {
  const flow = async (skip: number, by = alice) =>
    (await by<{ flow: Preview[] }>(`query ($skip: Int) { flow(skip: $skip, limit: 10) { ${PREVIEW} } }`, { skip }))
      .flow;
  const [first, second, third] = [await flow(0), await flow(10), await flow(20)];
  expect(new Set(idsOf([...first, ...second, ...third])).size).toBe(30);
  expect(new Set(first.map(({ type }) => type)).size).toBeGreaterThan(3);
  expect(idsOf(await flow(0, theo))).not.toEqual(idsOf(first));

  const docId = await backend.publish();
  expect(idsOf(await flow(0))).toEqual([docId, ...idsOf(first).slice(0, 9)]);
  expect((await flow(10))[0]).toEqual(first[9]);
});

test('a repeated like counts once, and a lesson is completed when the user has read all its pages', async () => {
  const LIKE = 'mutation ($id: ID, $vote: ID!) { document(documentId: $id) { notifyVote(vote: $vote) { ack } } }';
  const [insight] = await search({ types: ['insight'], search: 'pores' });
  const { docId: id, all } = insight!;
  const likeTwice = async (vote: string) => {
    for (const _time of [1, 2]) await alice(LIKE, { id, vote });
    return (await search({ docIds: [id] }))[0];
  };
  await likeTwice('0');
  const before = (await search({ docIds: [id] }))[0]!.all.vote;
  expect(await likeTwice('1')).toMatchObject({ all: { vote: before + 1 }, me: { vote: 1 } });
  expect(await likeTwice('0')).toMatchObject({ all: { ...all, vote: before }, me: { vote: 0 } });

  const LESSONS = '{ degrees { degreeId programs { lessons { lessonId pages { pageId me { read } } } } } }';
  type Lesson = { lessonId: string; pages: { pageId: string; me: { read: number } }[] };
  const { degrees } = await alice<{ degrees: { degreeId: string; programs: { lessons: Lesson[] }[] }[] }>(LESSONS);
  const { degreeId, programs } = degrees[0]!;
  const { lessonId, pages } = programs
    .flatMap(({ lessons }) => lessons)
    .find((lesson) => lesson.pages.every(({ me }) => me.read === 0))!;
  const progress = async () => {
    const { me } = await alice<{ me: { learningProgress: { lessonId: string }[] } }>(
      'query ($degreeId: ID!) { me { learningProgress(degreeId: $degreeId) { lessonId statusId rawPoints } } }',
      { degreeId },
    );
    return me.learningProgress.find((lesson) => lesson.lessonId === lessonId);
  };
  const READ =
    'mutation ($id: ID, $pageId: ID!) { document(documentId: $id) { pageRead(pageId: $pageId, pageLangId: 2) { ack } } }';
  const SCORE =
    'mutation ($id: ID, $pageId: ID!, $score: Int) { document(documentId: $id) { pageLearningScore(pageId: $pageId, score: $score) { ack } } }';
  expect(await progress()).toBeUndefined();
  for (const { pageId } of pages.slice(1)) await alice(READ, { id: lessonId, pageId });
  for (const score of [1, 0, 1]) await alice(SCORE, { id: lessonId, pageId: pages[1]!.pageId, score });
  expect(await progress()).toEqual({ lessonId, statusId: 1, rawPoints: null });
  await alice(READ, { id: lessonId, pageId: pages[0]!.pageId });
  expect(await progress()).toEqual({ lessonId, statusId: 2, rawPoints: 1 });
});

test("comments are counted, a reply notifies the comment's author, and deleting a comment deletes its replies", async () => {
  const [document] = await search({ types: ['insight'], search: 'lemon' });
  const COMMENT = `mutation ($refId: ID, $text: String, $parent: Int, $isAnswer: Boolean) { conversation {
    postMessage(refId: $refId, refNotion: Doc, isComment: true, message: { text: $text }, messageParentId: $parent, notifyMessageOwnerOnly: $isAnswer) { messageId conversationId }
  } }`;
  const comment = async (by: typeof alice, variables: object) =>
    (
      await by<{ conversation: { postMessage: { messageId: string; conversationId: string } } }>(COMMENT, {
        refId: document!.docId,
        ...variables,
      })
    ).conversation.postMessage;
  const count = async () => (await search({ docIds: [document!.docId] }))[0]!.all.comment;

  const { messageId, conversationId } = await comment(alice, { text: 'First!' });
  const answer = await comment(theo, { text: 'Second', parent: Number(messageId), isAnswer: true });
  expect(await count()).toBe(document!.all.comment + 2);
  const { me } = await alice<{ me: { receivedNotifications: unknown[] } }>(
    '{ me { receivedNotifications(limit: 1) { contents { value } } } }',
  );
  expect(me.receivedNotifications).toEqual([{ contents: [{ value: 'Second' }] }]);

  const DELETE =
    'mutation ($conversationId: ID, $messageId: ID) { conversation { deleteMessage(conversationId: $conversationId, messageId: $messageId) } }';
  await alice(DELETE, { conversationId, messageId });
  await alice(DELETE, { conversationId, messageId: answer.messageId });
  expect(await count()).toBe(document!.all.comment);
});

test('sharing a document in a chat notifies the recipient and shows its title only if the recipient may see the document', async () => {
  const [lesson] = await search({ tagIds: ['9'], types: ['lesson'] }, theo);
  const [insight] = await search({ types: ['insight'] }, theo);
  const SHARE = `mutation ($userId: ID, $refId: ID!) { conversation {
    postReference(userId: $userId, message: { refId: $refId, notion: Doc }) { conversationId reference { title } }
  } }`;
  const share = async (refId: string) =>
    (await theo<{ conversation: { postReference: { conversationId: string } } }>(SHARE, { userId: '1', refId }))
      .conversation.postReference;
  const { conversationId } = await share(insight!.docId);
  await share(lesson!.docId);

  type Seen = {
    conversations: { messages: { reference: { title: string } }[] }[];
    receivedNotifications: { title: string }[];
  };
  const { me } = await alice<{ me: Seen }>(
    'query ($id: ID) { me { conversations(conversationId: $id) { messages(limit: 2) { reference { title } } } receivedNotifications(limit: 1) { title } } }',
    { id: conversationId },
  );
  expect(me.conversations[0]!.messages.map(({ reference }) => reference.title)).toEqual(['', insight!.title]);
  expect(me.receivedNotifications).toEqual([{ title: insight!.title }]);
  await expect(alice(SHARE, { userId: '2', refId: lesson!.docId })).rejects.toThrow('does not exist');
});
