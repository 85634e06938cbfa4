import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { NavigationService } from '@/src/core/NavigationService';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, latestBy, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { pendingChangesSince, save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import {
  commentDeletion,
  commentForm,
  commentFormKey,
  commentReaction,
  findConversation,
  messageReactionKey,
} from './commentChanges';
import { MAX_IN_FLIGHT_MS } from './documentChanges';
import { type CommentRecord, REACTIONS } from './commentRecord';
import { actions, commentsRequest, type SentComment, selectors } from './comments';
import { LOAD_COMMENTS } from './comments.graphql';
import * as preview from './preview';
import { restoreFailedText, reconcileUnsent, selectors as unsentComments } from './unsentComments';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type DocumentAction = { payload: { docId: string } };

const docIdOf = ({ payload }: DocumentAction) => payload.docId;

export class CommentsSagas {
  static loadComments = withRequest<Request<'loadComments'>>(
    ({ payload }) => commentsRequest(payload.docId),
    {},
    function* ({ payload: { docId, callback } }) {
      const found = yield* findConversation(docId);
      if (!found.ok) return found;
      const conversationId = found.data;
      if (!conversationId) {
        const latest = yield* CommentsSagas.reapplyChanges(docId, []);
        yield* put(actions.loadCommentsSuccess(docId, null, latest));
        yield* reconcileUnsent(docId, latest);
        return found;
      }
      const loaded = yield* AuthService.getService().query(LOAD_COMMENTS, { conversationId });
      if (!loaded.ok) return loaded;
      const messages = yield* CommentsSagas.reapplyChanges(docId, loaded.data.me.conversations[0]?.messages ?? []);
      yield* put(actions.loadCommentsSuccess(docId, conversationId, messages));
      yield* reconcileUnsent(docId, messages);
      yield* put(preview.actions.requestLoadDocument(docId));
      callback?.();
      return loaded;
    },
  );

  /** Corrects loaded comments: the response may lack the user's latest comments, deletions and reactions. */
  private static *reapplyChanges(docId: string, loaded: readonly CommentRecord[]): Saga<readonly CommentRecord[]> {
    const since = Date.now() - MAX_IN_FLIGHT_MS;
    const known = new Set(loaded.map(({ messageId }) => messageId));
    const missing = ((yield* select(selectors.flatMessages, docId)) ?? [])
      .filter(({ messageId, acceptedAt = 0 }) => acceptedAt > since && !known.has(messageId))
      .map((comment) => ({ ...comment, isOptimistic: true as const }));
    const deletions = yield* pendingChangesSince(commentDeletion, since);
    const reactions = yield* pendingChangesSince(commentReaction, since);
    return [...loaded, ...missing]
      .filter(({ messageId }) => !deletions[messageId!])
      .map((comment) =>
        REACTIONS.reduce((known, { key }) => {
          const wished = reactions[messageReactionKey({ messageId: known.messageId!, key })];
          const value = wished?.isGiven ? 1 : 0;
          if (!wished || known.me[key] === value) return known;
          return {
            ...known,
            me: { ...known.me, [key]: value },
            all: { ...known.all, [key]: known.all[key] + (value === 1 ? 1 : -1) },
          };
        }, comment),
      );
  }

  /** Adds the comment to the list optimistically and queues it behind earlier comments. */
  static *showComment({ payload }: Request<'sendComment'> | Request<'sendAttachement'>): Saga {
    const { docId, parentId, content, localId } = payload;
    const [field, own] = [commentFormKey(docId, parentId), commentFormKey(docId, parentId, localId)];
    yield* put(commentForm.write('file' in content ? own : field, content));
    // Move the text out of the input, together with its idempotency key, so that a retry cannot create a duplicate.
    if ('text' in content) yield* put(commentForm.move(field, own));
    yield* CommentsSagas.addComment(payload);
  }

  private static *addComment(comment: SentComment): Saga {
    const profile = yield* select(meProfile.selectors.profile);
    yield* put(actions.sentComment(comment, { ...profile, meUserId: (yield* select(me.selectors.userId)) ?? '' }));
  }

  /** Resumes the comments that were still being sent when the app was closed. */
  static *resumeComments(): Saga {
    const interrupted = yield* select(unsentComments.interruptedTexts);
    // Loading a document's comments also drops the unsent ones that have arrived after all.
    for (const docId of new Set(interrupted.map((comment) => comment.docId)))
      yield* CommentsSagas.loadComments(actions.loadComments(docId));
    for (const comment of yield* select(unsentComments.interruptedTexts))
      yield* CommentsSagas.addComment({ ...comment, at: Date.now() });
  }

  static *postComment({ payload: { docId, parentId, content, localId } }: { payload: SentComment }): Saga {
    const about = commentFormKey(docId, parentId, localId);
    // Skip this comment if its text has gone back to the input because an earlier comment failed.
    if (!(yield* select(commentForm.written, about))) return;
    const result = yield* submit(commentForm, about, content);
    if (result.ok) yield* put(actions.commentAccepted(docId, localId, result.data.messageId));
    else if (content.file) yield* put(actions.removeFailedComment(docId, localId));
    else yield* restoreFailedText(docId, parentId ?? '');
    yield* put(actions.loadComments(docId));
    if (result.ok) return;
    // The comments screen shows the failure itself, but the user may have left it.
    const { name, params } = NavigationService.getCurrentRoute() ?? {};
    if (name !== 'comments' || String((params as DocumentAction['payload']).docId) !== docId)
      yield* put(app.actions.requestSetBannerConfig({ type: 'info', text: 'comment_unsent' }));
  }

  static *deleteComments({ payload: { messageId, docId } }: Request<'deleteComments'>): Saga {
    if (!messageId) return;
    const conversationId = (yield* select(selectors.convId, docId)) ?? null;
    const answers = yield* select(selectors.messageChildren, docId, messageId);
    const answerIds = answers.flatMap((answer) => answer.messageId ?? []);
    yield* put(actions.deleteCommentSuccess(messageId, docId));
    yield* save(commentDeletion, { docId, conversationId, messageId, answerIds });
  }

  static *requestReact({ payload: { reaction, messageId, docId } }: Request<'requestReact'>): Saga {
    const comment = yield* select(selectors.commentByMessageId, docId, messageId);
    const known = REACTIONS.find(({ key }) => key === reaction.key);
    if (!comment || !known) return;
    const isGiven = !comment.me[known.key];
    yield* put(actions.reactSuccess(known, messageId, docId, isGiven ? 1 : -1));
    yield* save(commentReaction, { docId, messageId, key: known.key, isGiven });
  }

  static *loop(): Saga {
    yield* watch(
      latest(app.actions.startApp, CommentsSagas.resumeComments),
      latestBy(actions.loadComments, docIdOf, CommentsSagas.loadComments),
      every([actions.sendComment, actions.sendAttachement], CommentsSagas.showComment),
      queueBy(actions.sentComment, docIdOf, CommentsSagas.postComment),
      every(actions.deleteComments, CommentsSagas.deleteComments),
      every(actions.requestReact, CommentsSagas.requestReact),
    );
  }
}
