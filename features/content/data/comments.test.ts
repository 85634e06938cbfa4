import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import { commentForm, commentFormKey } from './commentChanges';
import { readComment, REACTIONS } from './commentRecord';
import * as comments from './comments';
import * as preview from './preview';
import { selectors as unsentComments } from './unsentComments';

const backend = shareBackend();
let alice = shareApp(backend);
let docId: string;

beforeAll(async () => {
  alice.dispatch(preview.actions.requestDocuments('', 0, 200, true, { types: ['card'] }));
  await alice.until((state) => app.selectors.request(state, preview.DOCUMENT_SEARCH).success);
  const ids = alice.read(preview.selectors.documentsIds);
  // Picks a document without comments.
  docId = ids.find((id) => !alice.read(preview.selectors.documentById, id)!.comments)!;
});

const { sendComment, sendAttachement, requestReact, deleteComments, loadComments } = comments.actions;
const threads = () => alice.read(comments.selectors.messagesByDocId, docId) ?? [];
/** The threads as a string, with replies in brackets: "Second, First (Yes, Quite so)". */
const threadsAsText = () =>
  threads()
    .map((comment) =>
      [
        readComment(comment).text,
        comment.children && `(${comment.children.map((answer) => readComment(answer).text).join(', ')})`,
      ]
        .filter(Boolean)
        .join(' '),
    )
    .join(', ');
const idOf = (text: string) =>
  alice.read(comments.selectors.flatMessages, docId)!.find((comment) => readComment(comment).text === text)!.messageId!;
const settled = (text: string) =>
  alice.until(
    () =>
      threadsAsText() === text &&
      alice.read(comments.selectors.flatMessages, docId)!.every(({ isOptimistic }) => !isOptimistic),
  );
const written = (parentId?: string) => alice.read(commentForm.written, commentFormKey(docId, parentId))?.text;

test('shows comments and replies optimistically in thread order, and sends them all', async () => {
  alice.dispatch(loadComments(docId));
  await alice.until(() => alice.read(comments.selectors.messagesByDocId, docId));
  expect(threads()).toEqual([]);

  alice.dispatch(sendComment(docId, 'First'));
  alice.dispatch(sendComment(docId, 'Second'));
  expect([threadsAsText(), threads()[0]!.messageId]).toEqual(['Second, First', undefined]);
  await settled('Second, First');
  alice.dispatch(sendComment(docId, 'Yes', idOf('First')));
  alice.dispatch(sendComment(docId, 'Quite so', idOf('First')));
  expect(threadsAsText()).toBe('Second, First (Yes, Quite so)');
  await settled('Second, First (Yes, Quite so)');
  await alice.until(
    (state) =>
      preview.selectors.documentById(state, docId)?.comments?.message &&
      preview.selectors.documentById(state, docId)?.all?.comment === 4,
  );
});

test('toggles a reaction optimistically, and deletes a comment together with its replies', async () => {
  const like = () => alice.dispatch(requestReact(REACTIONS[0]!, idOf('First'), docId));
  const likes = () =>
    [alice.read(comments.selectors.commentByMessageId, docId, idOf('First'))!].map(({ me, all }) => [
      me.like,
      all.like,
    ])[0];
  like();
  expect(likes()).toEqual([1, 1]);
  like();
  like();
  alice.dispatch(loadComments(docId));
  await alice.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  expect(likes()).toEqual([1, 1]);

  alice.dispatch(deleteComments(idOf('First'), docId));
  expect(threadsAsText()).toBe('Second');
  await alice.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  alice.dispatch(loadComments(docId));
  await alice.until(() => alice.sent(comments.actions.loadCommentsSuccess).at(-1)!.messages.length === 1);
  expect(threadsAsText()).toBe('Second');
});

/** Repeats the next response to a query, as if the back end's reads lagged behind its writes. */
function freeze(query: string) {
  const { fetch } = globalThis;
  let first: string | undefined;
  return jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const response = await fetch(url, init);
    if (!String(init?.body).includes(query)) return response;
    first ??= await response.text();
    return new Response(first);
  });
}

test('a new comment stays listed when the back end answers with an older list', async () => {
  const network = freeze('getMessagesComments');
  const loads = () => alice.sent(comments.actions.loadCommentsSuccess).length;
  const before = loads();
  alice.dispatch(loadComments(docId));
  await alice.until(() => loads() === before + 1);
  alice.dispatch(sendComment(docId, 'Third'));
  await alice.until(() => loads() === before + 2);
  expect(threadsAsText()).toBe('Third, Second');
  network.mockRestore();
  alice.dispatch(loadComments(docId));
  await settled('Third, Second');
  alice.dispatch(deleteComments(idOf('Third'), docId));
});

test.each(['the first load', 'a reload'])(
  'a comment is shown once, although %s contains it before its own answer arrives',
  async (_load) => {
    // A document with comments, of which none are loaded at first.
    const other = '4616361';
    const all = () => alice.read(comments.selectors.flatMessages, other) ?? [];
    const count = () => all().filter((comment) => readComment(comment).text === 'In flight').length;
    const loads = () => alice.sent(comments.actions.loadCommentsSuccess).length;
    await backend.lagNext('AddComment', 60_000);
    alice.dispatch(sendComment(other, 'In flight'));
    await backend.untilReceived('AddComment');
    const before = loads();
    alice.dispatch(loadComments(other));
    await alice.until(() => loads() > before);
    expect([all().length > 1, count()]).toEqual([true, 1]);
    await backend.clear();
    await alice.until(() => loads() > before + 1);
    expect(count()).toBe(1);
    alice.dispatch(
      deleteComments(all().find((comment) => readComment(comment).text === 'In flight')!.messageId!, other),
    );
  },
);

test('after a refused comment, the list contains what others have written meanwhile', async () => {
  await backend.delayNext('AddComment', 60_000);
  await backend.failNext('AddComment', { message: 'no' });
  alice.dispatch(sendComment(docId, 'Refused'));
  await alice.ask(
    `mutation { conversation { postMessage(message: { text: "Meanwhile" }, refId: "${docId}", refNotion: Doc, isComment: true) { messageId } } }`,
  );
  alice.dispatch(loadComments(docId));
  await alice.until((state) => app.selectors.request(state, comments.commentsRequest(docId)).success);
  await backend.clear();
  await settled('Meanwhile, Second');
  alice.dispatch(deleteComments(idOf('Meanwhile'), docId));
  alice.dispatch(commentForm.write(commentFormKey(docId)));
});

test("a document's first comment can be deleted before the back end lists it", async () => {
  const ids = alice.read(preview.selectors.documentsIds);
  const quiet = ids.findLast((id) => !alice.read(preview.selectors.documentById, id)!.comments)!;
  const texts = () => alice.read(comments.selectors.flatMessages, quiet)?.map((comment) => readComment(comment).text);
  const network = freeze('GetConversationId');
  alice.dispatch(loadComments(quiet));
  await alice.until(() => texts()?.length === 0);
  alice.dispatch(sendComment(quiet, 'Too soon'));
  await alice.until(() => alice.read(comments.selectors.flatMessages, quiet)?.[0]?.messageId);
  alice.dispatch(deleteComments(alice.read(comments.selectors.flatMessages, quiet)![0]!.messageId!, quiet));
  expect(texts()).toEqual([]);
  network.mockRestore();
  await alice.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  expect((await backend.received()).map(({ name }) => name)).toContain('deleteComment');
});

test('the texts of comments that fail to send are put back in the input, and are still there after a restart', async () => {
  await backend.makeUnreachable();
  alice.dispatch(sendComment(docId, 'Into the dark'));
  alice.dispatch(sendComment(docId, 'And on'));
  expect(threadsAsText()).toBe('And on, Into the dark, Second');
  await alice.until(() => threadsAsText() === 'Second');
  expect(written()).toBe('Into the dark\nAnd on');
  expect(alice.sent(app.actions.requestSetBannerConfig).at(-1)?.config.text).toBe('comment_unsent');

  await backend.clear();
  alice = await alice.restart();
  expect(written()).toBe('Into the dark\nAnd on');
  alice.dispatch(loadComments(docId));
  await alice.until(() => threadsAsText() === 'Second');
  alice.dispatch(sendComment(docId, written()!));
  await settled('Into the dark\nAnd on, Second');
  expect(written()).toBeUndefined();
});

test('a refused comment is put back in the input, even if it repeats the one before it', async () => {
  const before = threadsAsText();
  alice.dispatch(sendComment(docId, 'Thanks'));
  await settled(`Thanks, ${before}`);
  await backend.failNext('AddComment', { message: 'no' });
  alice.dispatch(sendComment(docId, 'Thanks'));
  await settled(`Thanks, ${before}`);
  alice.dispatch(loadComments(docId));
  await alice.until((state) => app.selectors.request(state, comments.commentsRequest(docId)).success);
  expect(written()).toBe('Thanks');
  alice.dispatch(deleteComments(idOf('Thanks'), docId));
  alice.dispatch(commentForm.write(commentFormKey(docId)));
});

test('the comment count goes up when a comment is sent, and back down if sending fails', async () => {
  const other = '4616361';
  const count = () => alice.read(comments.selectors.count, other, 3);
  await backend.makeUnreachable();
  alice.dispatch(sendComment(other, 'From the lift'));
  expect(count()).toBe(4);
  await alice.until(() => count() === 3);
  expect(alice.read(comments.selectors.messagesByDocId, other)).toBeNull();
  await backend.clear();
});

test('after a reply fails to send, the app remembers the answered comment until the reply is sent', async () => {
  const answered = () => alice.read(unsentComments.unsentReplyParentId, docId);
  const id = idOf('Second');
  await backend.makeUnreachable();
  alice.dispatch(sendComment(docId, 'So do I', id));
  expect(answered()).toBeUndefined();
  await alice.until(() => answered() === id);
  expect(written(id)).toBe('So do I');

  await backend.clear();
  alice.dispatch(sendComment(docId, written(id)!, id));
  await alice.until(() => written(id) === undefined);
  expect(answered()).toBeUndefined();
});

test('unsent comments and replies are not lost when other comments are sent or deleted', async () => {
  const before = threadsAsText();
  await backend.delayNext('AddComment', 100, { times: 2 });
  alice.dispatch(sendComment(docId, 'One'));
  alice.dispatch(sendComment(docId, 'Two'));
  alice.dispatch(commentForm.write(commentFormKey(docId), { text: 'One more' }));
  await settled(`Two, One, ${before}`);
  expect(written()).toBe('One more');

  const id = idOf('Two');
  alice.dispatch(commentForm.write(commentFormKey(docId, id), { text: 'Three' }));
  alice.dispatch(deleteComments(id, docId));
  alice.dispatch(loadComments(docId));
  await alice.until(() => written(id) === undefined);
  expect(written()).toBe('Three\nOne more');
});

test('a comment that was being sent when the app was closed is posted exactly once after the next start', async () => {
  const count = (text: string) => threads().filter((comment) => readComment(comment).text === text).length;
  // The first comment arrives, but its response does not. The second one waits behind it.
  await backend.lagNext('AddComment', 60_000);
  alice.dispatch(sendComment(docId, 'Arrived'));
  alice.dispatch(sendComment(docId, 'Waiting'));
  await backend.untilReceived('AddComment');
  alice = await alice.restart();
  await backend.clear();
  await alice.until(() => count('Waiting') === 1 && !threads()[0]!.isOptimistic);
  expect([count('Arrived'), count('Waiting'), written()]).toEqual([1, 1, undefined]);
});

test('a comment sent while interrupted ones are resumed is posted once', async () => {
  await backend.lagNext('AddComment', 60_000);
  alice.dispatch(sendComment(docId, 'Interrupted'));
  await backend.untilReceived('AddComment');
  await backend.delayNext('GetConversationId', 1000);
  alice = await alice.restart();
  await backend.delayNext('AddComment', 2000);
  alice.dispatch(sendComment(docId, 'Meanwhile'));
  await alice.until(() => threads().some((comment) => readComment(comment).text === 'Meanwhile' && comment.messageId));
  await alice.until((state) => app.selectors.request(state, comments.commentsRequest(docId)).success);
  expect(alice.sent(comments.actions.sentComment)).toHaveLength(1);
});

test.each([
  ['the request was lost', 'cut'],
  ['the response was lost', 'lost'],
] as const)(
  'an image comment that failed to send is posted exactly once after a restart: %s',
  async (_what, failure) => {
    const picture = {
      url: `https://example.com/${failure}.gif`,
      dimensions: { width: 200, height: 100 },
      type: 'image',
    } as const;
    const stuck = () => alice.read(unsentComments.failedImages, docId);
    await backend.failNext('AddCommentAttachement', failure, { times: 3 });
    alice.dispatch(sendAttachement(docId, picture));
    expect(stuck()).toBe('');
    await alice.until(() => stuck() !== '');

    alice = await alice.restart();
    const localId = stuck().split(' ')[2];
    expect(localId).toBeTruthy();
    alice.dispatch(loadComments(docId));
    await alice.until(() => threads().length > 0);
    const isPosted = failure === 'lost';
    expect(stuck() === '').toBe(isPosted);
    if (!isPosted) alice.dispatch(sendAttachement(docId, picture, undefined, localId));
    const found = () =>
      threads().filter(
        (comment) => readComment(comment).attachement?.payload?.url === picture.url && !comment.isOptimistic,
      );
    await alice.until(() => found().length > 0);
    expect([stuck(), found().length]).toEqual(['', 1]);
  },
  30_000,
);
