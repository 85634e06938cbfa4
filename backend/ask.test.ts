import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

type Found = {
  lumacrestId: string;
  answerProposal: { title: string }[];
  thumbs: { title: string }[];
  experts: { userId: string }[];
};
type Answered = { documents: { title: string; answers: { title: string }[] }[] };

const backend = shareBackend();

const signIn = (name: string) => createTestCalls(backend.url).as(name);

const ASK = `mutation ($question: String!, $tagIds: [ID!]) { lumacrest { askLumacrest(question: $question, tagIds: $tagIds) {
  lumacrestId answerProposal { title } thumbs { title } experts { userId }
} } }`;
const ASK_EXPERT =
  'mutation ($id: ID!, $expertId: ID!) { lumacrest { askExpert(lumacrestId: $id, expertId: $expertId) { questionId } } }';
const ANSWER = `mutation ($id: ID!, $answer: String!, $access: DocumentAccessEnum) {
  lumacrest { answerQuestion(questionId: $id, answer: $answer, access: $access) { answerId } }
}`;
const LOOK =
  'query ($ids: [ID!], $search: String) { documents(docIds: $ids, search: $search, types: [question, answer]) { title answers { title } } }';
const ACTIONS = '{ me { conversations { conversationId actions { refId } } } }';
const COMMENT =
  'mutation ($id: ID, $text: String) { conversation { postMessage(refId: $id, isComment: true, message: { text: $text }) { messageId } } }';
const NOTIFICATIONS = '{ me { receivedNotifications(limit: 50) { contents { value } } } }';
const EMMA = '3';

test('the Q&A assistant finds content for a question in English and French, and suggests experts if none matches', async () => {
  const alice = await signIn('adviser');
  const ask = async (question: string) =>
    (await alice<{ lumacrest: { askLumacrest: Found } }>(ASK, { question })).lumacrest.askLumacrest;

  expect((await ask('She is expecting a baby, may she use retinol?')).answerProposal[0]!.title).toContain(
    'Put Nuitembre away',
  );
  expect((await ask('Une peau sensible qui pique, que faire ?')).thumbs.map(({ title }) => title)).toContain(
    'Skin that stings',
  );
  const unknown = await ask('Capital of Mongolia?');
  expect(unknown).toMatchObject({ answerProposal: [], thumbs: [] });
  expect(unknown.experts).not.toEqual([]);
});

test('only the assigned expert can answer a question, and a private answer and its comments are hidden from other users', async () => {
  const [alice, emma, theo] = [await signIn('adviser'), await signIn('expert'), await signIn('trainer')];
  const { lumacrest } = await alice<{ lumacrest: { askLumacrest: Found } }>(ASK, {
    question: 'May I wear zanzibarine at work?',
    tagIds: ['323'],
  });
  const id = lumacrest.askLumacrest.lumacrestId;
  await alice(ASK_EXPERT, { id, expertId: EMMA });

  const waiting = async () => {
    const { me } = await emma<{ me: { conversations: { actions: { refId: string }[] }[] } }>(ACTIONS);
    return me.conversations.flatMap(({ actions }) => actions.map(({ refId }) => refId));
  };
  expect(await waiting()).toContain(id);
  await expect(theo(ANSWER, { id, answer: 'No' })).rejects.toThrow('not asked to you');

  await theo(COMMENT, { id, text: 'I would like to know, too' });
  await emma(ANSWER, { id, answer: 'Only on Fridays', access: 'private' });
  expect(await waiting()).not.toContain(id);
  const seenBy = async (who: typeof alice, wanted: object) => (await who<Answered>(LOOK, wanted)).documents;
  expect(await seenBy(alice, { ids: [id] })).toEqual([
    { title: 'May I wear zanzibarine at work?', answers: [{ title: 'Only on Fridays' }] },
  ]);
  expect([
    await seenBy(theo, { ids: [id] }),
    await seenBy(theo, { search: 'zanzibarine' }),
    await seenBy(theo, { search: 'Fridays' }),
  ]).toEqual([[], [], []]);
  await alice(COMMENT, { id, text: 'Not on Mondays?' });
  expect(JSON.stringify(await theo(NOTIFICATIONS))).not.toContain('Mondays');

  await emma(ANSWER, { id, answer: 'Every day' });
  expect(await seenBy(theo, { search: 'zanzibarine' })).toMatchObject([{ answers: [{ title: 'Every day' }] }]);
});
