/** What a user wishes of a conversation in their own lists. It shows at once, and holds until they want it otherwise. */
import { put } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import type { Document } from '@/src/services/graphql';
import { save, wish, wishesSince } from '@/src/state/changes';
import type { actions } from './conversation';
import { ARCHIVE_CONVERSATION, CHANGE_PRIORITY, SET_MUTE_CONVERSATION, UNARCHIVE_CONVERSATION } from './conversation.graphql';
import { listActions as lists, type LoadedConversation } from './conversationLists';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type About = { conversationId: string };

const about = ({ conversationId }: About) => conversationId;
/** Shows again what the back end has. */
function* refused({ conversationId }: About): Steps {
  yield* put(lists.refreshConversation(conversationId));
}

const archive = wish('archive conversation', {
  about,
  refused,
  send({ conversationId, status }: Request<'setArchiveStatus'>['payload'], call) {
    const document: Document<object, About> = status ? ARCHIVE_CONVERSATION : UNARCHIVE_CONVERSATION;
    return call(document, { conversationId });
  },
});

const mute = wish('mute conversation', {
  about,
  refused,
  send: (wished: Request<'setMuteStatus'>['payload'], call) => call(SET_MUTE_CONVERSATION, wished),
});

const pin = wish('pin conversation', {
  about,
  refused,
  send: ({ conversationId, value }: Request<'setPriorityStatus'>['payload'], call) => call(CHANGE_PRIORITY, { conversationId, priority: value }),
});

export function* setArchiveStatus({ payload }: Request<'setArchiveStatus'>): Steps {
  const { conversationId, status } = payload;
  yield* put(status ? lists.archiveConversationSuccess(conversationId) : lists.unarchiveConversationSuccess(conversationId));
  yield* save(archive, payload);
}

export function* setMuteStatus({ payload }: Request<'setMuteStatus'>): Steps {
  yield* put(lists.setMuteStatusSuccess(payload.conversationId, payload.status));
  yield* save(mute, payload);
}

export function* setPriorityStatus({ payload }: Request<'setPriorityStatus'>): Steps {
  const { conversationId, value } = payload;
  yield* put(value > 0 ? lists.addPriorityStatus(conversationId) : lists.removePriorityStatus(conversationId));
  yield* save(pin, payload);
}

/** Lays what the user has wished over conversations that were asked for at `since`: the back end did not know it yet. */
export function* withWishes(conversations: readonly LoadedConversation[], since: number): Steps<readonly LoadedConversation[]> {
  const archived = yield* wishesSince(archive, since);
  const muted = yield* wishesSince(mute, since);
  const pinned = yield* wishesSince(pin, since);
  return conversations.map((conversation) => {
    const id = conversation.conversationId;
    return {
      ...conversation,
      ...(archived[id] && { meStatus: archived[id].status ? 'ARCHIVED' : 'ACTIVE' }),
      ...(muted[id] && { meMute: muted[id].status }),
      ...(pinned[id] && { mePriority: pinned[id].value }),
    };
  });
}
