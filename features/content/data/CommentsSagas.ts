import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { every, latestBy, queueBy, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { save, wishesSince } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import { aboutComment, aboutReaction, commentDeletion, commentForm, commentReaction } from './commentChanges';
import { type CommentRecord, REACTIONS } from './commentRecord';
import { actions, type CommentContent, commentsRequest, type SentComment, selectors } from './comments';
import { GET_CONVERSATION_ID, LOAD_COMMENTS } from './comments.graphql';
import * as preview from './preview';

type Payload<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type ToDocument = { payload: { docId: string } };

const docIdOf = ({ payload }: ToDocument) => payload.docId;

/** When a comment last could not go out, by its field. */
const failures = new Map<string, number>();

/** Both, the earlier one first. */
const join = ({ text: first }: CommentContent, { text: second }: CommentContent): CommentContent => ({ text: [first, second].filter(Boolean).join('\n') });

export class CommentsSagas {
  static loadComments = withRequest<Payload<'loadComments'>>(
    ({ payload }) => commentsRequest(payload.docId),
    {},
    function* ({ payload: { docId, callback } }) {
      const since = Date.now();
      const found = yield* AuthService.getService().query(GET_CONVERSATION_ID, { docIds: [docId] });
      if (!found.ok) return found;
      const conversationId = found.data.documents[0]?.comments?.conversationId;
      if (!conversationId) {
        yield* put(actions.loadCommentsSuccess(docId, null, []));
        return found;
      }
      const loaded = yield* AuthService.getService().query(LOAD_COMMENTS, { conversationId });
      if (!loaded.ok) return loaded;
      const messages = loaded.data.me.conversations[0]?.messages ?? [];
      yield* put(actions.loadCommentsSuccess(docId, conversationId, yield* CommentsSagas.withWishes(messages, since)));
      yield* put(preview.actions.requestLoadDocument(docId));
      callback?.();
      return loaded;
    },
  );

  /** What the user has deleted or reacted to since the list was asked for stays as they wished. */
  private static *withWishes(messages: readonly CommentRecord[], since: number): Steps<readonly CommentRecord[]> {
    const deletions = yield* wishesSince(commentDeletion, since);
    const reactions = yield* wishesSince(commentReaction, since);
    return messages
      .filter(({ messageId }) => !deletions[messageId!])
      .map((comment) =>
        REACTIONS.reduce((known, { key }) => {
          const wished = reactions[aboutReaction({ messageId: known.messageId!, key })];
          const value = wished?.isGiven ? 1 : 0;
          if (!wished || known.me[key] === value) return known;
          return { ...known, me: { ...known.me, [key]: value }, all: { ...known.all, [key]: known.all[key] + (value === 1 ? 1 : -1) } };
        }, comment),
      );
  }

  /** The comment is in the list at once; it goes out after those written before it. */
  static *showComment({ payload }: Payload<'sendComment'> | Payload<'sendAttachement'>): Steps {
    const profile = yield* select(meProfile.selectors.profile);
    yield* put(actions.sentComment(payload, { ...profile, meUserId: (yield* select(me.selectors.userId)) ?? '' }));
  }

  static *postComment({ payload }: { payload: SentComment }): Steps {
    const { docId, parentId, content, localId, at } = payload;
    const about = aboutComment(docId, parentId, content.file !== undefined);
    // One that was written while its predecessor was failing joins it in the field: in order, or not at all.
    const isStuck = !content.file && (failures.get(about) ?? 0) > at;
    const result = isStuck ? undefined : yield* submit(commentForm, about, content);
    if (result?.ok) {
      yield* put(actions.commentAccepted(docId, localId, result.data.messageId));
      yield* put(actions.loadComments(docId));
      return;
    }
    failures.set(about, Date.now());
    yield* put(actions.takeBackComment(docId, localId));
    const written = (yield* select(commentForm.written, about)) ?? {};
    if (isStuck) yield* put(commentForm.write(about, join(written, content)));
    else if (written.text !== content.text) yield* put(commentForm.write(about, join(content, written)));
  }

  static *deleteComments({ payload: { messageId, docId } }: Payload<'deleteComments'>): Steps {
    const conversationId = yield* select(selectors.convId, docId);
    if (!messageId || !conversationId) return;
    const userId = yield* select(me.selectors.userId);
    const answers = yield* select(selectors.messageChildren, docId, messageId);
    const answerIds = answers.flatMap((answer) => (answer.messageId && answer.user?.userId === userId ? [answer.messageId] : []));
    yield* put(actions.deleteCommentSuccess(messageId, docId));
    yield* save(commentDeletion, { docId, conversationId, messageId, answerIds });
  }

  static *requestReact({ payload: { reaction, messageId, docId } }: Payload<'requestReact'>): Steps {
    const comment = yield* select(selectors.commentByMessageId, docId, messageId);
    const known = REACTIONS.find(({ key }) => key === reaction.key);
    if (!comment || !known) return;
    const isGiven = !comment.me[known.key];
    yield* put(actions.reactSuccess(known, messageId, docId, isGiven ? 1 : -1));
    yield* save(commentReaction, { docId, messageId, key: known.key, isGiven });
  }

  static *loop(): Steps {
    yield* watch(
      latestBy(actions.loadComments, docIdOf, CommentsSagas.loadComments),
      every([actions.sendComment, actions.sendAttachement], CommentsSagas.showComment),
      queueBy([actions.sendComment, actions.sendAttachement], docIdOf, CommentsSagas.postComment),
      every(actions.deleteComments, CommentsSagas.deleteComments),
      every(actions.requestReact, CommentsSagas.requestReact),
    );
  }
}
