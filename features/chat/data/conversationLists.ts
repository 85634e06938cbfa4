import type { ImageLimit, PickedFile } from '@/platform/media/pickers.types';
import { compareObjects, without } from '@/src/core/objects';
import { action } from '@/src/core/slice';
import { actions as openRoom, type PageParams } from './conversation';
import { type ConversationsState, initialState, type On } from './conversationsState';
import { removeConversation, crop, nextSkip, updateConversation, writeConversation } from './listing';
import { isDeleted, isOnServer } from './rooms';
import type {
  ChatConversation,
  ChatUser,
  ConversationAction,
  ConversationDashboardEntry,
  ConversationFilter,
  ConversationGroup,
  Draft,
  LastMessage,
  PickedMedia,
  UserRead,
} from './types';
import { countUnread, readUpTo } from './unread';

/** A conversation from the server, before the store adds `sortDate` and the unread count. */
export type LoadedConversation = Partial<ChatConversation> & { conversationId: string };

/** The name of a draft's attachment list: `draftPictures` for images and videos, `draftFiles` for other files. */
type DraftMedia = 'draftPictures' | 'draftFiles';

const byId = (conversationId: string) => ({ conversationId });
const draftOf = (conversationId: string, draft: Draft) => ({ conversationId, draft });

export const listActions = {
  getConversationsDashboard: action('get list header dashboard'),
  setConversationsDashboard: action(
    'set list header dashboard',
    (dashboard: readonly ConversationDashboardEntry[]) => ({ dashboard }),
  ),
  setHeaderFilter: action('set list header filter', (filter: ConversationFilter) => ({ filter })),
  fetchAllConversations: action('fetch all conversations'),
  fetchImportantConversations: action('fetch pinned and fixed conversations'),
  fetchConversations: action('fetch conversations', (skip?: number | null, limit?: number) => ({ skip, limit })),
  fetchArchivedConversations: action('fetch archived conversations'),
  fetchArchivedConversationsSuccess: action(
    'fetch archived conversations success',
    (archivedConversations?: readonly LoadedConversation[]) => ({
      archivedConversations,
    }),
  ),
  /** Loads a conversation and its newest messages, or the messages that `extraMessagesParams` selects. */
  fetchConversation: action(
    'fetch one conversation',
    (request: { conversationId: string; type?: ChatConversation['type']; extraMessagesParams?: PageParams }) => request,
  ),
  /** Reloads a conversation that has changed on the server. */
  refreshConversation: action('refresh conversation', byId),
  getGroupsConversations: action('get group conversations', (skip?: number, limit?: number) => ({ skip, limit })),
  getGroupsConversationsSuccess: action('get group conversations success', (groups?: readonly ConversationGroup[]) => ({
    groups,
  })),
  /** Stores a conversation that was loaded on its own, not as part of a list. */
  addConversation: action('add or update a conversation', (conversation: LoadedConversation) => ({ conversation })),
  /** Stores a page of the conversation list. */
  addConversations: action('add or update conversations', (conversations?: readonly LoadedConversation[]) => ({
    conversations,
  })),
  /** A page of the conversation list has loaded. `end` says how far back the list now reaches. */
  listPageLoaded: action('conversation list page loaded', (skip: number, end: ConversationsState['listEnd']) => ({
    skip,
    end,
  })),
  addFixedConversations: action(
    'add or update fixed conversations',
    (conversations?: readonly LoadedConversation[]) => ({ conversations }),
  ),
  addPinnedConversations: action(
    'add or update pinned conversations',
    (conversations?: readonly LoadedConversation[]) => ({ conversations }),
  ),
  addComments: action('add or update comment threads', (conversations?: readonly LoadedConversation[]) => ({
    conversations,
  })),
  archiveConversationSuccess: action('archive conversation success', byId),
  unarchiveConversationSuccess: action('unarchive conversation success', byId),
  deleteConversationSuccess: action('delete conversation success', byId),
  addPriorityStatus: action('pin conversation success', byId),
  removePriorityStatus: action('unpin conversation success', byId),
  setMuteStatusSuccess: action('mute conversation success', (conversationId: string, value: boolean) => ({
    conversationId,
    value,
  })),
  /** Stores the tasks that the user must complete in a conversation. */
  setActions: action(
    'set conversation actions',
    (conversationId: string, actions?: readonly ConversationAction[] | null, _isArchived?: boolean) => ({
      conversationId,
      actions,
    }),
  ),
  clearConversations: action('clear conversation lists'),
  /** Frees memory: keeps only the newest `amount` conversations, plus pinned and archived ones. */
  cropConversations: action('crop conversations', (amount: number) => ({ amount })),
  forceUpdateConversation: action(
    'update conversation',
    (conversationId: string, params: Partial<ChatConversation>) => ({ conversationId, params }),
  ),
  updateConversationCount: action('update conversation count', (conversationId: string, value: number = 0) => ({
    conversationId,
    value,
  })),
  updateIsTyping: action(
    'update is typing',
    (conversationId: string, userId: string, isTyping: boolean, dateStart?: string | null) => ({
      conversationId,
      userId,
      isTyping,
      dateStart,
    }),
  ),
  /** Unused. The read receipts are in the `conversation` slice. */
  updateMessageRead: action('update how far a member has read', (conversationId: string, userRead: UserRead) => ({
    conversationId,
    userRead,
  })),
  updateInputDraft: action('update text draft', (input: string, conversationId: string, _isArchived?: boolean) =>
    draftOf(conversationId, { draftInput: input }),
  ),
  updatePicturesDraft: action(
    'update pictures draft',
    (pictures: readonly PickedMedia[], conversationId: string, _isArchived?: boolean) =>
      draftOf(conversationId, { draftPictures: pictures }),
  ),
  updateFilesDraft: action(
    'update files draft',
    (files: readonly PickedMedia[], conversationId: string, _isArchived?: boolean) =>
      draftOf(conversationId, { draftFiles: files }),
  ),
  /** Opens the image or document picker to attach files to the draft. */
  pickForDraft: action('pick for draft', (conversationId: string, kind: DraftMedia) => ({ conversationId, kind })),
  /** Adds picked images, videos or documents to the draft. With a limit, scales the images down first. */
  addToDraft: action(
    'add to draft',
    (conversationId: string, kind: DraftMedia, picked: readonly PickedFile[], limit?: ImageLimit) => ({
      conversationId,
      kind,
      picked,
      limit,
    }),
  ),
  /** Replaces the draft image at `uri` with `edited`, a data URI. */
  replaceInDraft: action('replace in draft', (conversationId: string, uri: string, edited: string) => ({
    conversationId,
    uri,
    edited,
  })),
  /** The draft was edited or sent in another browser tab. */
  draftChangedElsewhere: action('draft changed elsewhere', (conversationId: string, draft: Draft) => ({
    conversationId,
    draft,
  })),
  setIsFetching: action('set is fetching conversations', (isFetching: boolean) => ({ isFetching })),
  /** Unused: opening a room dispatches the action of the same name in the `conversation` slice. */
  setConversationId: action('set active conversation', (activeConversationId: string | null) => ({
    activeConversationId,
  })),
  addUsers: action('add members', (conversationId: string, users: readonly ChatUser[]) => ({ conversationId, users })),
  removeUsers: action('remove members', (conversationId: string, userIds: readonly (string | number)[]) => ({
    conversationId,
    userIds,
  })),
  /** Clears all typing indicators when the app starts or resumes: "stopped typing" events may have been missed. */
  appResume: action('conversations resume'),
};

/** Whether the list should keep showing the user's unsent message instead of the server's last message. */
const isAhead = (held: LastMessage | null | undefined, loaded: LastMessage | null | undefined) =>
  Boolean(held) &&
  !isOnServer(held!) &&
  held!.backEndId !== loaded?.backEndId &&
  held!.sortDate > (loaded?.sortDate ?? 0);

function addConversation(
  state: ConversationsState,
  loaded: LoadedConversation,
  isWithList: boolean,
): ConversationsState {
  const id = loaded.conversationId;
  if (!id) return state;
  const held = state.conversationsByIds[id];
  const count = countUnread(loaded);
  const isOutdated =
    isAhead(held?.lastMessage, loaded.lastMessage) || (loaded.lastMessage && isDeleted(state, loaded.lastMessage));
  const newest = isOutdated ? held?.lastMessage : loaded.lastMessage;
  // If the unread count is 0, mark the last message as read, even if the server returned it as unread.
  const lastMessage = newest && !newest.read && count === 0 ? { ...newest, read: true } : newest;
  const date = lastMessage?.date ?? loaded.date ?? loaded.times;
  const sortDate = lastMessage?.sortDate ?? (new Date(date ?? 0).getTime() || 0);
  const conversation = { ...held, ...loaded, count, lastMessage, date, sortDate } as ChatConversation;
  // Most list reloads change nothing. Keeping the same object avoids a re-render and a storage write.
  return writeConversation(state, held && compareObjects(held, conversation) ? held : conversation, isWithList);
}

const addAll = (state: ConversationsState, conversations: readonly LoadedConversation[] = []) =>
  conversations.reduce((before, loaded) => addConversation(before, loaded, true), state);

function setTyping(
  state: ConversationsState,
  conversationId: string,
  userId: string,
  isTyping: boolean,
): ConversationsState {
  const users = state.typing[conversationId] ?? [];
  if (!state.conversationsByIds[conversationId] || users.includes(userId) === isTyping) return state;
  const others = users.filter((id) => id !== userId);
  if (isTyping) return { ...state, typing: { ...state.typing, [conversationId]: [...others, userId] } };
  return {
    ...state,
    typing: others.length > 0 ? { ...state.typing, [conversationId]: others } : without(state.typing, conversationId),
  };
}

function setDraft(state: ConversationsState, conversationId: string, draft: Draft): ConversationsState {
  const isEmpty = !draft.draftInput && !draft.draftPictures?.length && !draft.draftFiles?.length;
  return {
    ...state,
    drafts: isEmpty ? without(state.drafts, conversationId) : { ...state.drafts, [conversationId]: draft },
  };
}

const isPending = ({ actions }: ConversationAction) => actions?.[0]?.required === true && !actions[0].done;

/** Reducer cases for conversations and their lists. */
export function handleListActions(on: On) {
  for (const add of [
    listActions.addConversations,
    listActions.addFixedConversations,
    listActions.addPinnedConversations,
    listActions.addComments,
  ]) {
    on(add, (state, { conversations }) => addAll(state, conversations));
  }
  on(listActions.listPageLoaded, (state, { skip, end }) => {
    // If the list became shorter during the request, e.g. by archiving, the page may have skipped a conversation.
    if (skip > nextSkip(state)) return state;
    return {
      ...state,
      listEnd: skip === 0 ? end : { ...end, sortDate: Math.min(state.listEnd.sortDate, end.sortDate) },
    };
  });
  on(listActions.addConversation, (state, { conversation }) => addConversation(state, conversation, false));
  on(listActions.fetchArchivedConversationsSuccess, (state, { archivedConversations }) =>
    addAll(state, archivedConversations),
  );
  on(listActions.archiveConversationSuccess, (state, { conversationId }) =>
    updateConversation(state, conversationId, () => ({ meStatus: 'ARCHIVED' })),
  );
  on(listActions.unarchiveConversationSuccess, (state, { conversationId }) =>
    updateConversation(state, conversationId, () => ({ meStatus: 'ACTIVE' })),
  );
  on(listActions.deleteConversationSuccess, (state, { conversationId }) => removeConversation(state, conversationId));
  on(listActions.addPriorityStatus, (state, { conversationId }) =>
    updateConversation(state, conversationId, () => ({ mePriority: 1 })),
  );
  on(listActions.removePriorityStatus, (state, { conversationId }) =>
    updateConversation(state, conversationId, () => ({ mePriority: 0 })),
  );
  on(listActions.setMuteStatusSuccess, (state, { conversationId, value }) =>
    updateConversation(state, conversationId, () => ({ meMute: value })),
  );
  on(listActions.setActions, (state, { conversationId, actions }) =>
    updateConversation(state, conversationId, () => ({ actions: (actions ?? []).filter(isPending) })),
  );
  on(listActions.forceUpdateConversation, (state, { conversationId, params }) =>
    updateConversation(state, conversationId, () => params),
  );
  on(listActions.updateConversationCount, (state, { conversationId, value }) =>
    updateConversation(state, conversationId, (conversation) => ({
      ...(value === 0 && readUpTo(conversation)),
      count: value,
    })),
  );
  on(listActions.clearConversations, (state) => ({
    ...state,
    conversationsIds: [],
    pinnedConversationsIds: [],
    fixedConversationsIds: [],
    listEnd: initialState.listEnd,
  }));
  on(listActions.cropConversations, (state, { amount }) => crop(state, amount));
  on(listActions.updateIsTyping, (state, { conversationId, userId, isTyping }) =>
    setTyping(state, conversationId, userId, isTyping),
  );
  on(listActions.appResume, (state) => ({ ...state, typing: {} }));
  on(listActions.updateMessageRead, (state, { conversationId, userRead: { userId, lastMessageRead } }) =>
    updateConversation(state, conversationId, ({ userReads = [] }) => ({
      userReads: userReads.map((held) => (held.userId === userId ? { ...held, lastMessageRead } : held)),
    })),
  );
  for (const draft of [listActions.updateInputDraft, listActions.updatePicturesDraft, listActions.updateFilesDraft]) {
    on(draft, (state, { conversationId, draft: change }) =>
      setDraft(state, conversationId, { ...state.drafts[conversationId], ...change }),
    );
  }
  on(listActions.draftChangedElsewhere, (state, { conversationId, draft }) => setDraft(state, conversationId, draft));
  on(listActions.addUsers, (state, { conversationId, users }) =>
    updateConversation(state, conversationId, ({ users: members }) => ({
      users: members && [...members.filter(({ userId }) => !users.some((user) => user.userId === userId)), ...users],
    })),
  );
  on(listActions.removeUsers, (state, { conversationId, userIds }) => {
    const gone = new Set(userIds.map(String));
    return updateConversation(state, conversationId, ({ users: members }) => ({
      users: members?.filter(({ userId }) => !gone.has(String(userId))),
    }));
  });
  on(listActions.setConversationsDashboard, (state, { dashboard }) => ({
    ...state,
    dashboard: {
      ...state.dashboard,
      ...Object.fromEntries(dashboard.map((entry) => [`${entry.typeId}${entry.role ?? ''}`, entry])),
    },
  }));
  on(listActions.setHeaderFilter, (state, { filter }) => ({ ...state, filter }));
  on(listActions.setIsFetching, (state, { isFetching }) => ({ ...state, isFetching }));
  on(openRoom.setConversationId, (state, { conversationId }) => ({ ...state, activeConversationId: conversationId }));
  on(listActions.setConversationId, (state, { activeConversationId }) => ({ ...state, activeConversationId }));
  on(listActions.getGroupsConversationsSuccess, (state, { groups = [] }) => ({
    ...state,
    conversationGroups: {
      ...state.conversationGroups,
      ...Object.fromEntries(groups.map((group) => [group.conversationId, group])),
    },
  }));
}
