import { select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, latestBy, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { actions, selectors } from './conversation';
import * as changes from './conversationChanges';
import { deliver, queueOf } from './deliver';
import { fetchMessages, loadKey } from './loadMessages';
import * as conversations from './manageConversations';
import * as messages from './manageMessages';
import { reportMessage, setMessagePriority, shareMedia, transferMessage } from './messageChanges';
import { addMessageBeforePost } from './pendingMessage';
import * as sends from './sendMessages';

const conversationOf = ({ payload }: { payload: { conversationId: string } }) => payload.conversationId;

/** Registers the sagas for all user actions on a conversation and its messages. */
export class ConversationSagas {
  static *requestLoadActions({ payload }: ReturnType<typeof actions.requestLoadActions>): Saga {
    const conversationId = payload.conversationId ?? (yield* select(selectors.conversationId));
    if (conversationId) yield* messages.loadActions(conversationId);
  }

  static *loop(): Saga {
    yield* watch(
      latestBy(actions.requestFetchConversation, loadKey, fetchMessages),
      latest(actions.requestLoadActions, ConversationSagas.requestLoadActions),

      every(actions.postSendMessage, sends.postSendMessage),
      every(actions.postRecordedAudio, sends.postRecordedAudio),
      every(actions.postAttachement, sends.postAttachement),
      every(actions.sendReference, sends.sendReference),
      every(actions.sendDirectMedia, sends.sendDirectMedia),
      every(actions.updateMessageText, sends.updateMessageText),
      every(actions.resendMessage, sends.resendMessage),
      every(actions.addMessageBeforePost, ({ payload }) => addMessageBeforePost(payload)),
      queueBy(actions.enqueueMessage, queueOf, deliver),
      every(app.actions.startApp, sends.resume),

      every(actions.deleteMessage, messages.deleteMessage),
      every(actions.deleteMultiMessages, messages.deleteMultiMessages),
      every(actions.setMessagePriority, setMessagePriority),
      every(actions.reportMessage, reportMessage),
      every(actions.requestShareMedia, shareMedia),
      every(actions.requestTransferMessage, transferMessage),

      latest(
        actions.requestCreateMonoConversation,
        withRequest(conversations.NEW_CONVERSATION, {}, conversations.requestCreateMonoConversation),
      ),
      latest(
        actions.requestCreateGroupConversation,
        withRequest(conversations.NEW_CONVERSATION, {}, conversations.requestCreateGroupConversation),
      ),
      queueBy(
        actions.requestUpdateGroupConversation,
        conversationOf,
        withRequest(
          ({ payload }) => conversations.saveRequest(payload.conversationId),
          {},
          conversations.requestUpdateGroupConversation,
        ),
      ),
      every(actions.requestUploadPicture, changes.uploadPicture),
      every(actions.setArchiveStatus, changes.setArchiveStatus),
      every(actions.setMuteStatus, changes.setMuteStatus),
      every(actions.setPriorityStatus, changes.setPriorityStatus),
      every(actions.deleteConversation, changes.deleteConversation),
      every(actions.leaveConversation, changes.leaveConversation),
      every(actions.conversationAddUsers, changes.conversationAddUsers),
      every(actions.conversationRemoveUsers, changes.conversationRemoveUsers),
      queueBy(actions.setUserTyping, conversationOf, conversations.setUserTyping),
    );
  }
}
