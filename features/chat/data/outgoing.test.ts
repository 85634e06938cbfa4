/** Integration tests for sending, editing and deleting messages, with and without network failures. */
import { shareBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import { find, newest, open, say, SHARED, shown, shareColleagues, texts, written } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as appState from '@/src/state/app';
import { NO_INTERNET } from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import * as chatSubscription from './chatSubscription';
import * as conversation from './conversation';
import * as conversations from './conversations';

const { selectors } = conversations;

const backend = shareBackend();
let { alice, theo } = shareColleagues(backend);

/** Counts the "no internet" banners shown so far, including banners that have already disappeared. */
const countCuts = () =>
  alice.sent(appState.actions.setBannerConfig).filter(({ config }) => config?.text === NO_INTERNET).length;

test('delivers edits and deletions, offers to resend a rejected edit, and rolls back a rejected deletion', async () => {
  open(alice);
  open(theo);
  say(alice, 'frist');
  await theo.until(() => find(theo, 'frist'));
  await alice.until(() => find(alice, 'frist')?.received);
  await backend.failNext('updateMessage', { message: 'not now' });
  const { messageId } = find(alice, 'frist')!;
  alice.dispatch(conversation.actions.updateMessageText(SHARED, messageId, 'first'));
  await alice.until(() => find(alice, 'first')?.resend);
  expect(find(theo, 'frist')).toBeDefined();
  // No error banner appears: a rejected message shows its own error.
  expect(alice.read(appState.selectors.bannerConfig)).toBeUndefined();
  alice.dispatch(conversation.actions.resendMessage(find(alice, 'first')!));
  await theo.until(() => find(theo, 'first')?.isUpdated);
  await alice.until(() => find(alice, 'first')?.received);
  expect((await written(alice, 2)).filter((id) => id === messageId)).toHaveLength(1);

  await backend.failNext('deleteMessage', { message: 'not now' });
  alice.dispatch(conversation.actions.deleteMessage(SHARED, messageId));
  expect(find(alice, 'first')).toBeUndefined();
  await alice.until(() => find(alice, 'first'));
  const banners = () => alice.sent(appState.actions.setBannerConfig).filter(({ config }) => config);
  const shownBefore = banners().length;
  // A transient failure is retried without an error banner.
  await backend.failNext('deleteMessage', { status: 503 });
  alice.dispatch(conversation.actions.deleteMessage(SHARED, messageId));
  await theo.until(() => !find(theo, 'first'));
  expect(banners()).toHaveLength(shownBefore);
});

test('a message can be edited while it is being sent, and a rejected edit can be resent', async () => {
  open(alice);
  await backend.delayNext('PostTextMessage', 200);
  await backend.failNext('updateMessage', { message: 'not now' });
  say(alice, 'draft');
  alice.dispatch(conversation.actions.updateMessageText(SHARED, newest(alice)!.messageId, 'final'));
  await alice.until(() => find(alice, 'final')?.resend);
  await theo.until(() => find(theo, 'draft'));
  alice.dispatch(conversation.actions.resendMessage(find(alice, 'final')!));
  await theo.until(() => find(theo, 'final')?.isUpdated && !find(theo, 'draft'));
});

test('an edit that was waiting to be sent is still sent after a restart', async () => {
  open(alice);
  await backend.failNext('/media/upload', { status: 503 }, { times: 100 });
  alice.device.files.set('file:///slow.jpg', 'slow');
  say(alice, 'too quikc');
  const { messageId } = newest(alice)!;
  alice.dispatch(
    conversation.actions.postSendMessage(SHARED, { medias: [{ url: 'file:///slow.jpg', mime: 'image/jpeg' }] }),
  );
  // An edit made before the message was posted would go out with it.
  await theo.until(() => find(theo, 'too quikc'));
  alice.dispatch(conversation.actions.updateMessageText(SHARED, messageId, 'too quick'));
  await alice.until(() => find(alice, 'too quick')?.messageId !== messageId);
  alice = await alice.restart();
  say(alice, 'written at once');
  await backend.clear();
  await theo.until(() => find(theo, 'too quick') && find(theo, 'written at once'));
  expect(theo.read(selectors.messageById, shown(theo, 2)[1]!)?.data.attachement).toBeDefined();
});

test('retries a message after a 503 response instead of marking it as rejected', async () => {
  open(alice);
  await backend.failNext('PostTextMessage', { status: 503 });
  say(alice, 'through the storm');
  await theo.until(() => find(theo, 'through the storm'));
  expect(alice.sent(conversations.actions.setResend).at(-1)).toMatchObject({ value: false });
});

test('a message is not posted again after a lost response, even if the WebSocket is down too', async () => {
  open(alice);
  alice.service.unsubscribeAll();
  await backend.duplicateMessages();
  await backend.failNext('PostTextMessage', 'lost', { times: 2 });
  say(alice, 'only once');
  await alice.until(() => !alice.read(selectors.hasUnsentMessages));
  await theo.until(() => find(theo, 'only once'));
  expect(texts(theo, 2).filter((text) => text === 'only once')).toHaveLength(1);
  alice.dispatch(chatSubscription.actions.initChatSubscription());
});

test('when the network returns, sends the messages that were written offline, in order', async () => {
  open(alice);
  alice.device.connect(false);
  const earlier = countCuts();
  await backend.failNext('PostTextMessage');
  for (const text of ['from the', 'underground']) say(alice, text);
  await alice.until(() => countCuts() > earlier);
  expect(newest(alice)).toMatchObject({ isSending: true, resend: false });
  alice.device.connect(true);
  await theo.until(() => texts(theo, 2).join() === 'underground,from the');
});

test('messages and deletions made offline are still sent after a restart', async () => {
  open(alice);
  for (const text of ['a slip', 'after it']) say(alice, text);
  await alice.until(() => find(alice, 'a slip')?.received && find(alice, 'after it')?.received);
  const { messageId } = find(alice, 'a slip')!;

  const earlier = countCuts();
  alice.device.connect(false);
  for (const name of ['PostTextMessage', 'deleteMessage']) await backend.failNext(name, 'cut', { times: 100 });
  alice.dispatch(conversation.actions.deleteMessage(SHARED, messageId));
  say(alice, 'from the tunnel');
  await alice.until(() => countCuts() > earlier);
  alice = await alice.restart();
  open(alice);
  await alice.until(() => find(alice, 'after it') && !alice.read(conversation.selectors.loadingMessages));
  expect(find(alice, 'a slip')).toBeUndefined();
  expect(find(alice, 'from the tunnel')).toMatchObject({ isSending: true, resend: false });
  expect(await written(alice, 2)).toContain(messageId);

  await backend.clear();
  alice.device.connect(true);
  await theo.until(() => find(theo, 'from the tunnel') && !find(theo, 'a slip'));
  await alice.until(() => find(alice, 'from the tunnel')?.received);
  expect(shown(alice, 5)).toEqual(await written(alice, 5));
});

test('a message that is deleted while it is being sent does not reappear', async () => {
  open(alice);
  await backend.delayNext('PostTextMessage', 200);
  say(alice, 'a mistake');
  alice.dispatch(conversation.actions.deleteMessage(SHARED, newest(alice)!.messageId));
  expect(find(alice, 'a mistake')).toBeUndefined();
  say(alice, 'much better');
  await theo.until(() => find(theo, 'much better'));
  await alice.until(() => find(alice, 'much better')?.received);
  for (const app of [alice, theo]) expect(find(app, 'a mistake')).toBeUndefined();
  expect(shown(alice, 5)).toEqual(await written(alice, 5));
});

test('moves images that failed to upload into a separate message that can be resent', async () => {
  open(alice);
  const names = ['one', 'two', 'three', 'four'];
  const medias = names.map((name) => ({
    type: 'image' as const,
    url: `file:///${name}.jpg`,
    name,
    mime: 'image/jpeg',
  }));
  for (const { url, name } of medias) if (name !== 'three') alice.device.files.set(url, name);
  alice.dispatch(conversation.actions.postSendMessage(SHARED, { medias, text: 'our evening' }));
  await theo.until(() => newest(theo)?.data.text === 'our evening');
  const namesOf = (app: RunningApp, id: string) =>
    app
      .read(selectors.messageById, id)!
      .data.attachements?.map(({ payload }) => payload!.name)
      .join();
  expect(shown(theo, 2).map((id) => namesOf(theo, id))).toEqual([undefined, 'one,two,four']);
  await alice.until(() => newest(alice)?.resend || shown(alice, 3).some((id) => namesOf(alice, id) === 'three'));

  alice.device.files.set('file:///three.jpg', 'three');
  const failed = shown(alice, 4).find((id) => namesOf(alice, id) === 'three')!;
  alice.dispatch(conversation.actions.resendMessage(alice.read(selectors.messageById, failed)!));
  await theo.until(() => newest(theo)?.data.attachements?.length === 1);
  expect(newest(theo)!.data.attachements![0]!.payload).toMatchObject({ name: 'three', size: '5' });
});

test('an image that failed to upload is not lost if the response to the others is', async () => {
  open(alice);
  const medias = ['left', 'middle', 'right'].map((name) => ({ url: `file:///${name}.jpg`, name, mime: 'image/jpeg' }));
  for (const { url, name } of medias) alice.device.files.set(url, name);
  await backend.failNext('/media/upload', { status: 413 });
  await backend.failNext('postGallery', 'lost');
  alice.dispatch(conversation.actions.postSendMessage(SHARED, { medias }));
  await theo.until(() => newest(theo)?.data.attachements?.length === 2);
  await alice.until(() => !alice.read(selectors.hasPendingMessages));
  expect(newest(alice)).toMatchObject({ resend: true, data: { attachements: [{}] } });
  alice.dispatch(conversation.actions.deleteMessage(SHARED, newest(alice)!.messageId));
});

test('a link to a document stays visible after sending, even if the room cannot be reloaded at first', async () => {
  const refId = await backend.publish();
  open(alice);
  await alice.until(() => !alice.read(conversation.selectors.loadingMessages));
  alice.service.unsubscribeAll();
  await backend.failNext('FetchConversation', { status: 503 }, { times: 2 });
  alice.dispatch(conversation.actions.sendReference(SHARED, { refId, notion: 'Doc' }));
  await alice.until(() => {
    expect(newest(alice)?.reference?.refId).toBe(refId);
    return newest(alice)!.received;
  });
  alice.dispatch(chatSubscription.actions.initChatSubscription());
});

test('recipients can load an attachment, of which the server returns only the file name', async () => {
  open(theo);
  alice.device.files.set('file:///cake.jpg', 'a cake');
  const medias = [{ url: 'file:///cake.jpg', name: 'cake', mime: 'image/jpeg' }];
  alice.dispatch(conversation.actions.postSendMessage(SHARED, { medias }));
  await theo.until(() => newest(theo)?.data.attachement?.payload?.name === 'cake');
  expect(await (await fetch(newest(theo)!.data.attachement!.payload!.url!)).text()).toBe('a cake');
});

test('an attachment is sent, even if its caller says that the room shows it and the room does not', async () => {
  open(theo);
  const file = { url: 'https://media.example.com/wave.gif', type: 'image' as const };
  alice.dispatch(conversation.actions.postAttachement(SHARED, file, undefined, undefined, undefined, false));
  await theo.until(() => newest(theo)?.data.attachement?.payload?.url === file.url);
});

test('an image that the media store keeps refusing does not hold back the other images', async () => {
  open(alice);
  const medias = ['1', '2', '3', '4'].map((name) => ({ url: `file:///party${name}.jpg`, name, mime: 'image/jpeg' }));
  for (const { url, name } of medias) alice.device.files.set(url, name);
  // The first three images upload in parallel, then the fourth one is refused.
  await backend.failNext('/media/upload', { status: 403 }, { every: 4 });
  alice.dispatch(conversation.actions.postSendMessage(SHARED, { medias }));
  await alice.until(() => newest(alice)?.data.attachements?.filter(({ payload }) => payload?.storedUrl).length === 3);
  await backend.failNext('/media/upload', { status: 403 }, { times: 100 });
  const use = setInterval(() => alice.dispatch(conversations.actions.getConversationsDashboard()), 200);
  await theo.until(() => newest(theo)?.data.attachements?.length === 3).finally(() => clearInterval(use));
  await alice.until(() => newest(alice)?.resend);
  alice.dispatch(conversation.actions.deleteMessage(SHARED, newest(alice)!.messageId));
});

/** Theo creates a group with Alice, who opens it. Returns the group's id. */
async function createGroup(): Promise<string> {
  const before = theo.sent(conversation.actions.requestCreateGroupConversationSuccess).length;
  theo.dispatch(conversation.actions.requestCreateGroupConversation(['1', '1250'], { title: 'Leaving do' }));
  await theo.until(() => theo.sent(conversation.actions.requestCreateGroupConversationSuccess).length > before);
  const id = theo.read(conversation.selectors.conversationId)!;
  theo.dispatch(conversation.actions.postSendMessage(id, { text: 'Cake at four' }));
  await alice.until(() => alice.read(selectors.conversationById, id));
  open(alice, id);
  await alice.until(() => texts(alice, 1, id)[0] === 'Cake at four');
  return id;
}

test('a PNG in the draft that the photo editor returns as a JPEG is sent as one', async () => {
  const { updatePicturesDraft, replaceInDraft } = conversations.actions;
  alice.dispatch(updatePicturesDraft([{ uri: 'file:///logo.png', name: 'logo.png', mime: 'image/png' }], SHARED));
  alice.dispatch(replaceInDraft(SHARED, 'file:///logo.png', `data:image/jpeg;base64,${btoa('edited')}`));
  const picture = () => alice.read(selectors.draft, SHARED)?.draftPictures?.[0];
  await alice.until(() => picture()?.uri !== 'file:///logo.png');
  expect(picture()).toMatchObject({ name: 'logo.jpg', mime: 'image/jpeg' });
  alice.dispatch(updatePicturesDraft([], SHARED));
});

test('leaving a group waits until the messages to the group are sent, also after a restart', async () => {
  const id = await createGroup();
  await backend.failNext('PostTextMessage', { status: 503 }, { times: 100 });
  for (const text of ['Thank you all', 'Goodbye!']) alice.dispatch(conversation.actions.postSendMessage(id, { text }));
  alice.dispatch(conversation.actions.leaveConversation(id));
  expect(alice.read(selectors.conversationsIds)).not.toContain(id);
  alice = await alice.restart();
  await backend.clear();
  await theo.until(() => !theo.read(selectors.conversationById, id)!.users?.some(({ userId }) => userId === '1'));
  await theo.until(() => texts(theo, 2, id).join() === 'Goodbye!,Thank you all');
  await alice.until(() => !alice.read(selectors.hasUnsentMessages) && shown(alice, 1, id).length === 0);
  expect(alice.read(selectors.conversationById, id)).toBeUndefined();
});

test('tells a user who is removed from a group that their message was not sent', async () => {
  const id = await createGroup();
  await backend.failNext('PostTextMessage', { status: 503 }, { times: 100 });
  alice.dispatch(conversation.actions.postSendMessage(id, { text: 'I am late' }));
  theo.dispatch(conversation.actions.conversationRemoveUsers(id, ['1']));
  await alice.until(() => !alice.read(selectors.conversationById, id));
  await backend.clear();
  await alice.until(() => alice.read(appState.selectors.bannerConfig)?.text === 'message_lost');
  expect(alice.read(selectors.hasUnsentMessages)).toBe(false);
});

test('a conversation that the user has deleted and opened again stays in the list', async () => {
  const isHeld = () => alice.read(selectors.conversationById, SHARED) !== undefined;
  // Its operation is called like the one that archives.
  await backend.failNext('ArchiveConversation', { status: 503 }, { times: 100 });
  alice.dispatch(conversation.actions.deleteConversation(SHARED));
  expect(isHeld()).toBe(false);
  alice.dispatch(conversation.actions.requestCreateMonoConversation('2'));
  await alice.until(isHeld);
  alice.dispatch(conversations.actions.fetchConversations(0));
  await backend.clear();
  await alice.until((state) => !outbox.selectors.hasWaiting(state));
  const answer = await alice.ask<{ me: { conversations: unknown[] } }>(
    `{ me { conversations(conversationId: "${SHARED}") { conversationId } } }`,
  );
  expect([isHeld(), answer.me.conversations.length]).toEqual([true, 1]);
});

test("does not send a user's queued message after they sign out and another user signs in", async () => {
  const phone = await startApp({ backend, as: 'expert@example.com' });
  await phone.until(() => phone.read(selectors.conversationById, '2'));
  await backend.delayNext('PostTextMessage', 300);
  for (const text of ['on its way', 'never sent']) phone.dispatch(conversation.actions.postSendMessage('2', { text }));
  // Wait until the server has received the first message. The response comes later.
  await backend.received();
  phone.dispatch(appState.actions.logout());
  await phone.until(({ onboarding }) => onboarding.stepName);
  phone.dispatch(auth.actions.requestLogin({ email: 'adviser@example.com', password: 'Lumacrest1!' }));
  await phone.until(({ auth: { fetching, logged } }) => logged && !fetching);
  phone.dispatch(onboarding.actions.nextLogged('continue'));
  await phone.until(() => phone.read(selectors.conversationById, '2'));
  open(phone, '2');
  await phone.until(() => texts(phone, 1, '2')[0] !== undefined && !phone.read(conversation.selectors.loadingMessages));
  expect(texts(phone, 26, '2')).not.toContain('never sent');
  expect((await backend.received()).filter(({ name }) => name === 'PostTextMessage')).toHaveLength(1);
});
