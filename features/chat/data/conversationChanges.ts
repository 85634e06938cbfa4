/** Changes a conversation, e.g. archives or mutes it. The change shows at once and is then sent, with retries. */
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { photoChange, photosSince, takePhoto } from '@/features/media/data/photoChange';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { type CallResult, notYet, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { Document } from '@/src/services/graphql';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { fact, pendingChangesSince, save, wish } from '@/src/state/changes';
import * as navigation from '@/src/state/navigation';
import { selectors as outbox } from '@/src/state/outbox';
import type { actions } from './conversation';
import {
  ADD_USERS,
  ARCHIVE_CONVERSATION,
  CHANGE_PRIORITY,
  DELETE_CONVERSATION,
  REMOVE_USERS,
  SET_MUTE_CONVERSATION,
  UNARCHIVE_CONVERSATION,
  UPDATE_GROUP_CONVERSATION,
} from './conversation.graphql';
import { listActions as lists, type LoadedConversation } from './conversationLists';
import { selectors } from './conversationSelectors';
import { forwardQueue } from './messageChanges';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type About = { conversationId: string };

const about = ({ conversationId }: About) => conversationId;
function* reload({ conversationId }: About): Saga {
  yield* put(lists.refreshConversation(conversationId));
}
/** For a setting: even if the server has accepted it, another device may have changed it since. */
const reloads = { accepted: reload, refused: reload };

const archive = wish('archive conversation', {
  about,
  ...reloads,
  send({ conversationId, status }: Request<'setArchiveStatus'>['payload'], call) {
    const document: Document<object, About> = status ? ARCHIVE_CONVERSATION : UNARCHIVE_CONVERSATION;
    return call(document, { conversationId });
  },
});

const mute = wish('mute conversation', {
  about,
  ...reloads,
  send: (wished: Request<'setMuteStatus'>['payload'], call) => call(SET_MUTE_CONVERSATION, wished),
});

const pin = wish('pin conversation', {
  about,
  ...reloads,
  send: ({ conversationId, value }: Request<'setPriorityStatus'>['payload'], call) =>
    call(CHANGE_PRIORITY, { conversationId, priority: value }),
});

export const conversationPicture = photoChange('conversation picture', {
  send: (conversationId, pic, call) => call(UPDATE_GROUP_CONVERSATION, { conversationId, input: { pic } }),
  *accepted(conversationId, pic) {
    yield* put(lists.forceUpdateConversation(conversationId, { pic }));
    Tracker.other.edit('upload picture', { url: pic });
  },
});

export const uploadPicture = ({ payload: { conversationId } }: Request<'requestUploadPicture'>): Saga =>
  takePhoto(conversationPicture, conversationId, imagePickerOptions.CONVERSATION_PICTURE);

type Members = About & { userIds: readonly string[]; showHistory?: boolean };
const membersQueue = ({ conversationId }: About) => `members ${conversationId}`;

/** Whether the user has sent something, e.g. a message, that the server accepts only from a member. */
function* isMemberStillNeeded(conversation: About): Saga<boolean> {
  if (yield* select(selectors.hasPendingMessages, conversation.conversationId)) return true;
  const [forward, members] = [forwardQueue(conversation), membersQueue(conversation)];
  return Boolean((yield* select(outbox.next, forward)) ?? (yield* select(outbox.next, members)));
}

function* isCached({ conversationId }: About): Saga<boolean> {
  return (yield* select(selectors.conversationsByIds))[conversationId] !== undefined;
}

/** Leaves a group if `leaverId` (the user's own id) is set. Otherwise, deletes the conversation. */
const leaveOrDelete = wish('conversation gone', {
  about,
  refused: reload,
  *send(gone: About & { leaverId?: string }, call): Saga<CallResult> {
    const { conversationId, leaverId } = gone;
    if (yield* isMemberStillNeeded(gone)) return notYet('something still needs the membership');
    if (leaverId) return yield* call(REMOVE_USERS, { conversationId, userIds: [leaverId] });
    // Meanwhile, the user may have opened the deleted conversation again, by writing to the same person.
    return (yield* isCached(gone)) ? success(undefined) : yield* call(DELETE_CONVERSATION, { conversationId });
  },
  /** Also removes the messages that have been sent since the conversation was removed. */
  *accepted(gone) {
    if (!(yield* isCached(gone))) yield* put(lists.deleteConversationSuccess(gone.conversationId));
  },
});

const membersAdded = fact('members added', {
  queue: membersQueue,
  send: ({ conversationId, userIds, showHistory }: Members, call) =>
    call(ADD_USERS, { conversationId, userIds: [...userIds], showHistory }),
  refused: reload,
});

const membersRemoved = fact('members removed', {
  queue: membersQueue,
  send: ({ conversationId, userIds }: Members, call) => call(REMOVE_USERS, { conversationId, userIds: [...userIds] }),
  refused: reload,
});

export function* deleteConversation({ payload: { conversationId } }: Request<'deleteConversation'>): Saga {
  yield* put(lists.deleteConversationSuccess(conversationId));
  yield* save(leaveOrDelete, { conversationId });
}

export function* leaveConversation({ payload: { conversationId } }: Request<'leaveConversation'>): Saga {
  const leaverId = (yield* select(me.selectors.userId)) ?? '';
  yield* put(lists.deleteConversationSuccess(conversationId));
  yield* put(navigation.actions.navigate('chat'));
  yield* save(leaveOrDelete, { conversationId, leaverId });
}

/** Adds members to a group. Their names are cached, because the user has just picked them from a list. */
export function* conversationAddUsers({ payload }: Request<'conversationAddUsers'>): Saga {
  const { conversationId, userIds } = payload;
  const held = yield* select(users.selectors.byId);
  yield* put(
    lists.addUsers(
      conversationId,
      userIds.flatMap((userId) => held[userId] ?? []),
    ),
  );
  yield* save(membersAdded, payload);
  yield* put(navigation.actions.goBack());
}

export function* conversationRemoveUsers({ payload }: Request<'conversationRemoveUsers'>): Saga {
  yield* put(lists.removeUsers(payload.conversationId, payload.userIds));
  yield* save(membersRemoved, payload);
}

export function* setArchiveStatus({ payload }: Request<'setArchiveStatus'>): Saga {
  const { conversationId, status } = payload;
  yield* put(
    status ? lists.archiveConversationSuccess(conversationId) : lists.unarchiveConversationSuccess(conversationId),
  );
  yield* save(archive, payload);
}

export function* setMuteStatus({ payload }: Request<'setMuteStatus'>): Saga {
  yield* put(lists.setMuteStatusSuccess(payload.conversationId, payload.status));
  yield* save(mute, payload);
}

export function* setPriorityStatus({ payload }: Request<'setPriorityStatus'>): Saga {
  const { conversationId, value } = payload;
  yield* put(value > 0 ? lists.addPriorityStatus(conversationId) : lists.removePriorityStatus(conversationId));
  yield* save(pin, payload);
}

/** Reapplies the user's latest changes, e.g. archiving. The response to a request made at `since` may lack them. */
export function* reapplyChanges(
  conversations: readonly LoadedConversation[],
  since: number,
): Saga<readonly LoadedConversation[]> {
  const archived = yield* pendingChangesSince(archive, since);
  const muted = yield* pendingChangesSince(mute, since);
  const pinned = yield* pendingChangesSince(pin, since);
  const gone = yield* pendingChangesSince(leaveOrDelete, since);
  const pictures = yield* photosSince(conversationPicture, since);
  // A conversation that is cached all the same was opened again after its deletion.
  const cached = yield* select(selectors.conversationsByIds);
  const left = conversations.filter(({ conversationId: id }) => !gone[id] || cached[id]);
  return left.map((conversation) => {
    const id = conversation.conversationId;
    return {
      ...conversation,
      ...(archived[id] && { meStatus: archived[id].status ? 'ARCHIVED' : 'ACTIVE' }),
      ...(muted[id] && { meMute: muted[id].status }),
      ...(pinned[id] && { mePriority: pinned[id].value }),
      ...(pictures[id] && { pic: pictures[id] }),
    };
  });
}
