import type { UnknownAction } from 'redux';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { call, put, race, select, take } from '@/src/core/tasks/effects';
import { ask } from '@/src/core/tasks/requests';
import type { Steps } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as navigation from '@/src/state/navigation';
import { actions } from './conversation';
import {
  ADD_USERS,
  CREATE_GROUP_CONVERSATION,
  CREATE_MONO_CONVERSATION,
  DELETE_CONVERSATION,
  GET_USERS,
  REMOVE_USERS,
  SET_USER_TYPING,
  UPDATE_GROUP_CONVERSATION,
} from './conversation.graphql';
import * as conversations from './conversations';
import { loadConversation } from './loadConversations';
import { toConversation, type WireConversation } from './wire';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
const store = conversations.actions;

/** Shows a conversation that has just been created in the room. */
function* open(created: WireConversation): Steps {
  yield* put(users.actions.addUsers(created.users));
  yield* put(store.addConversation(toConversation(created)));
  yield* put(actions.setConversationId(created.conversationId));
  yield* put(actions.requestFetchConversation(0));
}

/** Gives nothing when the room for these people has closed meanwhile: the empty conversation then leaves no trace. */
function* whileAwaited<T>(userIds: readonly string[], create: Steps<T>): Steps<T | undefined> {
  const isLeft = (action: UnknownAction) => actions.leaveNewConversation.match(action) && action.payload.userIds.join() === userIds.join();
  const { created } = yield* race({ created: call(() => create), left: take(isLeft) });
  return created as T | undefined;
}

export function* requestCreateMonoConversation({ payload: { userId } }: Request<'requestCreateMonoConversation'>): Steps {
  const result = yield* whileAwaited([userId], AuthService.getService().mutate(CREATE_MONO_CONVERSATION, { userId }));
  if (!result?.ok) return;
  const created = result.data.conversation.createMonoConversation;
  Tracker.chat.create('new chat mono creation', { conversationId: created.conversationId, userId });
  yield* open(created);
}

export function* requestCreateGroupConversation({ payload: { userIds, filters } }: Request<'requestCreateGroupConversation'>): Steps {
  const result = yield* whileAwaited(userIds, AuthService.getService().mutate(CREATE_GROUP_CONVERSATION, { userIds: [...userIds], ...filters }));
  if (!result?.ok) {
    yield* put(actions.requestCreateGroupConversationFail());
    return;
  }
  const created = result.data.conversation.createGroupConversation;
  Tracker.chat.create('new chat group creation', { conversationId: created.conversationId, userIds });
  yield* open(created);
  yield* put(actions.requestCreateGroupConversationSuccess(created.conversationId));
}

export function* requestUpdateGroupConversation({ payload: { conversationId, params } }: Request<'requestUpdateGroupConversation'>): Steps {
  const result = yield* AuthService.getService().mutate(UPDATE_GROUP_CONVERSATION, { conversationId, input: params });
  if (result.ok) yield* put(store.forceUpdateConversation(conversationId, params));
  yield* put(result.ok ? actions.requestUpdateGroupConversationSuccess() : actions.requestUpdateGroupConversationFail());
}

export function* uploadPicture({ payload: { conversationId, fileTransferStatusId } }: Request<'requestUploadPicture'>): Steps {
  const { requestTakePictureAndUpload, takePictureAndUploadFail, takePictureAndUploadSuccess } = fileTransfer.actions;
  const isOutcome = (action: { type: string }) =>
    (takePictureAndUploadSuccess.match(action) || takePictureAndUploadFail.match(action)) && action.payload.statusId === fileTransferStatusId;
  const [outcome] = yield* ask(requestTakePictureAndUpload(imagePickerOptions.CONVERSATION_PICTURE, fileTransferStatusId), [isOutcome]);
  if (!takePictureAndUploadSuccess.match(outcome)) return;
  const { url } = outcome.payload;
  Tracker.other.edit('upload picture', { url });
  yield* put(actions.requestUpdateGroupConversation(conversationId, { pic: url }));
}

/** It leaves the lists at once, and comes back when the back end refuses. */
export function* deleteConversation({ payload: { conversationId } }: Request<'deleteConversation'>): Steps {
  yield* put(store.deleteConversationSuccess(conversationId));
  const result = yield* AuthService.getService().mutate(DELETE_CONVERSATION, { conversationId });
  if (!result.ok) yield* loadConversation(conversationId);
}

export function* leaveConversation({ payload: { conversationId } }: Request<'leaveConversation'>): Steps {
  const userId = yield* select(me.selectors.userId);
  yield* put(store.deleteConversationSuccess(conversationId));
  yield* put(navigation.actions.navigate('chat'));
  const result = yield* AuthService.getService().mutate(REMOVE_USERS, { conversationId, userIds: [userId ?? ''] });
  if (!result.ok) yield* loadConversation(conversationId);
}

/** The live event brings the new members; here only what is known of them is loaded. */
export function* conversationAddUsers({ payload: { conversationId, userIds, showHistory } }: Request<'conversationAddUsers'>): Steps {
  const result = yield* AuthService.getService().mutate(ADD_USERS, { conversationId, userIds: [...userIds], showHistory });
  const loaded = result.ok ? yield* AuthService.getService().query(GET_USERS, { userIds: [...userIds] }) : undefined;
  if (loaded?.ok) yield* put(users.actions.addUsers(loaded.data.users));
  yield* put(navigation.actions.goBack());
}

export function* conversationRemoveUsers({ payload: { conversationId, userIds } }: Request<'conversationRemoveUsers'>): Steps {
  yield* AuthService.getService().mutate(REMOVE_USERS, { conversationId, userIds: [...userIds] });
}

export function* setUserTyping({ payload: { conversationId, value } }: Request<'setUserTyping'>): Steps {
  const isActive = yield* select(conversations.selectors.conversationById, conversationId);
  if (isActive) yield* AuthService.getService().mutate(SET_USER_TYPING, { conversationId, value });
}
