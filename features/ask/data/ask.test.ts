import { shareBackend } from '@/backend/testing';
import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as preview from '@/features/content/data/preview';
import { open } from '@/src/app/testing/colleagues';
import { shareApp } from '@/src/app/testing/shareApp';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { NO_INTERNET } from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import * as answerPermissions from './answerPermissions';
import * as ask from './ask';
import { answerDraft, correctionDraft, isAnswerPending, pendingCorrection } from './askChanges';
import { questionForm, unsentQuestions } from './askForms';
import { isQuestion, suggestionOf, toAsker } from './askMessages';
import * as autocomplete from './autocomplete';
import * as ci from './ci';
import * as myAsk from './myAsk';

const EMMA = { userId: '3', profile: { firstName: 'Emma' } };

const backend = shareBackend();
let alice = shareApp(backend);

const { initAsk, clearAsk, addMessage, sendTags, sendAgain, sendToExpert } = ask.actions;
const ALICE = toAsker('1', { firstName: 'Alice' });

function askQuestion(text: string, tags: { title: string; tagId?: string }[] = []) {
  alice.dispatch(addMessage(text, ALICE));
  alice.dispatch(sendTags(tags, ALICE));
}
/** Summarises the conversation: the text of each question, and the type of every other message. */
const transcript = () =>
  alice
    .read(ask.selectors.messages)
    .map((message) =>
      isQuestion(message)
        ? message.data.text
        : (suggestionOf(message)?.type ??
          message.messageId.split('_').find((part) => ['intro', 'tags', '404', 'finish'].includes(part))),
    );
const settled = (...expectedMessages: string[]) =>
  alice.until(
    () =>
      JSON.stringify(transcript()) === JSON.stringify(['intro', ...expectedMessages]) &&
      !alice.read(ask.selectors.loading),
  );

test('the assistant replies to each question with answers, experts, related items or a "nothing found" message', async () => {
  alice.dispatch(initAsk());
  askQuestion('May she use retinol?', [{ title: 'Baby' }]);
  askQuestion('Capital of Mongolia?');
  expect(alice.read(ask.selectors.loading)).toBe(true);
  await settled('May she use retinol?', 'tags', 'Capital of Mongolia?', 'answerProposal', 'experts');

  alice.dispatch(myAsk.actions.requestFetchMyAsks());
  await alice.until(() => alice.read(myAsk.selectors.askIds).length > 0);
  const [second, first] = alice.read(myAsk.selectors.askIds).map((id) => alice.read(myAsk.selectors.ask, id)!);
  expect([second!.ask, first!.ask, first!.tags.map(({ title }) => title)]).toEqual([
    'Capital of Mongolia?',
    'May she use retinol?',
    ['Baby'],
  ]);

  const nothing = { answerProposal: [], pendingQuestionsProposal: [], thumbs: [], experts: [], ocs: [] };
  await backend.failNext('AskWizard', {
    status: 200,
    body: { data: { lumacrest: { askLumacrest: { questionId: '1', ...nothing } } } },
  });
  alice.dispatch(initAsk());
  askQuestion('And of Bhutan?');
  await settled('And of Bhutan?', '404');

  const ocs = [{ ocId: '5', notion: 'Event' }];
  await backend.failNext('AskWizard', {
    status: 200,
    body: { data: { lumacrest: { askLumacrest: { questionId: '2', ...nothing, ocs } } } },
  });
  alice.dispatch(initAsk());
  askQuestion('When is the training?');
  await settled('When is the training?', 'ocs');
});

test('null entries in a page of past questions are skipped, and do not end the pagination early', async () => {
  const asked = (lumacrestId: string, updateDate: string | null) => ({
    lumacrestId,
    ask: 'Why?',
    updateDate,
    tags: null,
  });
  const asks = [asked('a', null), null, asked('b', '2999-01-01'), null, null];
  await backend.failNext('getMyAsks', { status: 200, body: { data: { me: { asks } } } });
  alice.dispatch(myAsk.actions.setSkip(0));
  alice.dispatch(myAsk.actions.requestFetchMyAsks());
  await alice.until((state) => myAsk.selectors.ask(state, 'a'));
  const ids = alice.read(myAsk.selectors.askIds);
  expect([ids[0], ids.at(-1), alice.read(myAsk.selectors.ask, 'a')!.tags]).toEqual(['b', 'a', []]);
  expect([alice.read(myAsk.selectors.skip), alice.read(myAsk.selectors.isComplete)]).toEqual([5, false]);

  alice.dispatch(myAsk.actions.deleteSuccess('b'));
  expect(alice.read(myAsk.selectors.askIds)).toEqual(ids.slice(1));
});

test('a question that could not be sent stays marked as unsent after a restart, and a retry creates no duplicate', async () => {
  alice.dispatch(initAsk());
  // The server receives the question, but its responses are lost.
  await backend.failNext('AskWizard', 'lost', { times: 10 });
  askQuestion('Zanzibarine at work?');
  await settled('Zanzibarine at work?', 'unsent');

  alice = await alice.restart();
  alice.dispatch(initAsk());
  await settled('Zanzibarine at work?', 'unsent');
  await backend.clear();
  const message = alice.read(ask.selectors.messages).at(-1)!;
  const suggestion = suggestionOf(message);
  alice.dispatch(
    sendAgain(message.messageId, suggestion?.type === 'unsent' ? suggestion.values[0]! : (undefined as never)),
  );
  await settled('Zanzibarine at work?', 'experts');
  const { me } = await alice.ask<{ me: { asks: { ask: string }[] } }>('{ me { asks { ask } } }');
  expect(me.asks.filter((each) => each.ask === 'Zanzibarine at work?')).toHaveLength(1);
});

test('a question that waits for an earlier one to be sent survives a restart, and is shown once', async () => {
  alice.dispatch(clearAsk());
  alice.dispatch(initAsk());
  await backend.delayNext('AskWizard', 60_000);
  askQuestion('Is it vegan?');
  askQuestion('Does it smell?');
  alice = await alice.restart();
  alice.dispatch(initAsk());
  await settled('Is it vegan?', 'unsent', 'Does it smell?', 'unsent');
  alice.dispatch(questionForm.write(alice.read(unsentQuestions)[0]!.id));
  // A sign-out would lose the other one, so it asks first.
  expect(alice.read(outbox.selectors.hasUnsent)).toBe(true);

  await backend.failNext('AskWizard', { message: 'no' }, { times: 2 });
  askQuestion('Is it new?');
  alice.dispatch(clearAsk());
  alice.dispatch(initAsk());
  askQuestion('Is it red?');
  await settled('Is it red?', 'unsent', 'Does it smell?', 'unsent', 'Is it new?', 'unsent');
});

test('once the network returns, the tag suggestions for a question typed offline are loaded', async () => {
  alice.device.connect(false);
  await backend.failNext('*', 'cut', { times: 100 });
  alice.dispatch(ask.actions.loadTagsSuccess([]));
  alice.dispatch(ask.actions.requestLoadTags('Retinol on sensitive skin?'));
  alice.dispatch(autocomplete.actions.requestLoadAutocomplete(''));
  await alice.until(() => alice.sent(app.actions.setBannerConfig).some(({ config }) => config?.text === NO_INTERNET));
  await backend.clear();
  alice.device.connect(true);
  await alice.until(
    () => alice.read(ask.selectors.tags).length > 0 && alice.read(autocomplete.selectors.autocomplete).length > 0,
  );
});

test('an expert’s private answer survives a server error, going offline and a restart, is sent once, and is hidden from other users', async () => {
  alice.dispatch(clearAsk());
  alice.dispatch(initAsk());
  askQuestion('Is zirbelwood good for sensitive skin?', [{ tagId: '511', title: 'Ingredients' }]);
  await alice.until((state) => ask.selectors.lastQuestionId(state) && !ask.selectors.loading(state));
  const questionId = alice.read(ask.selectors.lastQuestionId)!;
  alice.dispatch(sendToExpert(EMMA.userId, EMMA.profile));
  await alice.until(() => transcript().at(-1) === 'finish');

  let emma = await startApp({ backend, as: 'expert@example.com' });
  const { me } = await emma.ask<{ me: { conversations: { actions: { refId: string }[] }[] } }>(
    '{ me { conversations { actions { refId } } } }',
  );
  expect(me.conversations.flatMap(({ actions }) => actions.map(({ refId }) => refId))).toContain(questionId);

  await backend.failNext('AnswerQuestion', { message: 'out of order' });
  emma.dispatch(answerPermissions.actions.start());
  emma.dispatch(answerPermissions.actions.updateAccessMode('private'));
  const answer = { answer: 'Only on Fridays', tags: [{ title: 'Zirbelwood' }] };
  emma.dispatch(ci.actions.requestAnswerQuestion(questionId, answer.answer, answer.tags));
  await emma.until(() => emma.sent(outbox.actions.refused).length > 0);
  emma = await emma.restart();
  expect(emma.read(answerDraft.written, questionId)).toMatchObject(answer);
  // A sign-out would lose it, so it asks first.
  expect(emma.read(outbox.selectors.hasUnsent)).toBe(true);

  await backend.failNext('AnswerQuestion', 'cut', { times: 100 });
  emma.dispatch(answerPermissions.actions.updateAccessMode('private'));
  emma.dispatch(ci.actions.requestAnswerQuestion(questionId, answer.answer, answer.tags));
  emma = await emma.restart();
  expect(emma.read(isAnswerPending, questionId)).toBe(true);
  await backend.clear();
  await emma.until(
    ({ preview: { documentsByIds } }) =>
      preview.selectors.documentById({ preview: { documentsByIds } } as never, questionId)?.answers?.length === 1,
  );
  expect([emma.read(answerDraft.written, questionId), emma.read(isAnswerPending, questionId)]).toEqual([
    undefined,
    false,
  ]);
  emma.stop();

  const readBy = async (reader: RunningApp) =>
    (
      await reader.ask<{ documents: { answers: { title: string }[] }[] }>(
        `{ documents(docIds: [${questionId}]) { answers { title } } }`,
      )
    ).documents;
  expect(await readBy(alice)).toEqual([{ answers: [{ title: 'Only on Fridays' }] }]);
  const theo = await startApp({ backend, as: 'trainer@example.com' });
  expect(await readBy(theo)).toEqual([]);
  // Theo is not allowed to read this question, but his app has cached it. A reload must mark it as hidden.
  theo.dispatch(
    preview.actions.setDocuments([
      { docId: questionId, type: 'question', title: 'Is zirbelwood good?', updateDate: '' },
    ]),
  );
  theo.dispatch(preview.actions.requestLoadDocument(questionId));
  await theo.until((state) => preview.selectors.isWithheld(state, questionId));
});

test.each([
  [
    'rejected',
    (questionId: string, conversationId: string) =>
      ci.actions.rejectQuestion(questionId, '', conversationId, ci.ALL_MESSAGES),
  ],
  [
    'transferred',
    (questionId: string, conversationId: string, messageId: string, expertId: string) =>
      ci.actions.requestTransferQuestion(questionId, [expertId], messageId, conversationId),
  ],
])(
  'a question disappears from the expert’s conversation once the expert has rejected or transferred it: %s',
  async (how, command) => {
    type Asked = { lumacrest: { askLumacrest: { lumacrestId: string; experts: { userId: string }[] } } };
    const { lumacrest } = await alice.ask<Asked>(
      `mutation { lumacrest { askLumacrest(question: "Sensitive skin, ${how}?", tagIds: [511]) { lumacrestId experts { userId } } } }`,
    );
    const { lumacrestId: questionId, experts } = lumacrest.askLumacrest;
    await alice.ask(
      `mutation { lumacrest { askExpert(lumacrestId: ${questionId}, expertId: ${EMMA.userId}) { questionId } } }`,
    );

    const emma = await startApp({ backend, as: 'expert@example.com' });
    type Mono = { conversation: { createMonoConversation: { conversationId: string } } };
    const mono = await emma.ask<Mono>(
      'mutation { conversation { createMonoConversation(userId: 1) { conversationId } } }',
    );
    const { conversationId } = mono.conversation.createMonoConversation;
    open(emma, conversationId);
    const findCard = () =>
      emma
        .read(conversations.selectors.conversationMessagesIds, conversationId)
        .find((id) => emma.read(conversations.selectors.messageById, id)?.reference?.refId === questionId);
    await emma.until(findCard);
    emma.dispatch(
      command(questionId, conversationId, findCard()!, experts.find(({ userId }) => userId !== EMMA.userId)!.userId),
    );
    await emma.until(() => emma.sent(conversation.actions.requestLoadActions).length > 0 && !findCard());
  },
);

test('an answer sent before the options for its readers have loaded gets the company’s default readers', async () => {
  const emma = await startApp({ backend, as: 'expert@example.com' });
  const { me } = await emma.ask<{ me: { conversations: { actions: { refId: string }[] }[] } }>(
    '{ me { conversations { actions { refId } } } }',
  );
  const questionId = me.conversations.flatMap(({ actions }) => actions).at(-1)!.refId;
  await backend.failNext('DocumentRules', { status: 502 });
  emma.dispatch(ci.actions.requestAnswerQuestion(questionId, 'Twice a week', []));
  await backend.untilReceived('AnswerQuestion');
  const [sent] = (await backend.received()).filter(({ name }) => name === 'AnswerQuestion');
  expect(sent!.content).toMatchObject({ access: 'public', rule: 'all', clusterId: '2' });
});

test('an expert whose answer comes too late is told so', async () => {
  const emma = await startApp({ backend, as: 'expert@example.com' });
  type Asked = { lumacrest: { askLumacrest: { lumacrestId: string } } };
  const { lumacrest } = await alice.ask<Asked>(
    'mutation { lumacrest { askLumacrest(question: "Too late?") { lumacrestId } } }',
  );
  emma.dispatch(ci.actions.requestAnswerQuestion(lumacrest.askLumacrest.lumacrestId, 'Never', []));
  await emma.until((state) => state.app.bannerConfig?.text === 'answer_too_late');
});

test('a corrected answer shows at once, even if the question cannot be loaded again, and in every language', async () => {
  const emma = await startApp({ backend, as: 'expert@example.com' });
  const { me } = await emma.ask<{ me: { conversations: { actions: { refId: string }[] }[] } }>(
    '{ me { conversations { actions { refId } } } }',
  );
  const questionId = me.conversations.flatMap(({ actions }) => actions)[0]!.refId;
  const readAnswer = () => emma.read(preview.selectors.documentById, questionId)?.answers?.[0];
  emma.dispatch(ci.actions.requestAnswerQuestion(questionId, 'Onse a week', []));
  await emma.until(readAnswer);

  const answer = readAnswer()!;
  await backend.failNext('LoadDocuments', { message: 'out of order' }, { times: 10 });
  emma.dispatch(ci.actions.updateAnswer(answer, 'Once a week', questionId));
  expect(emma.read(pendingCorrection, answer.answerId)).toBe('Once a week');
  await emma.until((state) => !outbox.selectors.hasWaiting(state));
  const messageTitle = emma.read(preview.selectors.documentById, answer.answerId)?.title;
  expect([readAnswer()!.title, messageTitle]).toEqual(['Once a week', 'Once a week']);
  expect(emma.read(correctionDraft.written, answer.answerId)).toBeUndefined();

  await emma.ask('mutation { me { profile(input: { lang: "fr" }) { userId } } }');
  const { documents } = await emma.ask<{ documents: { title: string }[] }>(
    `{ documents(docIds: [${answer.answerId}]) { title } }`,
  );
  expect(documents).toEqual([{ title: 'Once a week' }]);

  await backend.failNext('updateAnswer', { message: 'no' });
  emma.dispatch(ci.actions.updateAnswer(answer, 'Twice a week', questionId));
  emma.dispatch(correctionDraft.write(answer.answerId, { text: 'Twice a month', from: 'Twice a week' }));
  await emma.until((state) => !outbox.selectors.hasWaiting(state));
  expect(emma.read(correctionDraft.written, answer.answerId)).toEqual({ text: 'Twice a month' });
});
