/** Sorts conversations into lists, such as pinned, archived and normal conversations. */
import { without } from '@/src/core/objects';
import type { ConversationsState } from './conversationsState';
import { updateRoomMessages } from './RoomEditor';
import { isLarge } from './rooms';
import type { ChatConversation, ConversationFilter } from './types';

const LISTS = [
  'conversationsIds',
  'pinnedConversationsIds',
  'fixedConversationsIds',
  'archivedConversationsIds',
  'commentIds',
] as const;
type ListName = (typeof LISTS)[number];

/** Names of the requests that load the conversation lists. */
export const LIST_REQUESTS = { active: 'load conversations', archived: 'load archive' } as const;

export const isArchived = ({ meStatus }: Pick<ChatConversation, 'meStatus'>) => meStatus === 'ARCHIVED';

/** 0: normal, 1: pinned by the user, 2: fixed at the top by the company. */
export const priorityOf = ({ mePriority }: Pick<ChatConversation, 'mePriority'>) =>
  Number.parseInt(String(mePriority), 10) || 0;

/** Whether the conversation list is filtered. `typeId` "0" means all conversations. */
export const isFiltered = ({ typeId }: ConversationFilter) => Boolean(Number.parseInt(typeId, 10));

function listOf(conversation: ChatConversation): ListName {
  if (conversation.type === 'COMMENT') return 'commentIds';
  if (isArchived(conversation)) return 'archivedConversationsIds';
  const priority = priorityOf(conversation);
  if (priority === 0) return 'conversationsIds';
  return priority === 1 ? 'pinnedConversationsIds' : 'fixedConversationsIds';
}

/** Inserts a conversation id into a list, newest first. Returns the same array if nothing changes. */
function insert(
  state: ConversationsState,
  ids: readonly string[],
  { conversationId, sortDate }: ChatConversation,
): readonly string[] {
  const dateAt = (index: number) => state.conversationsByIds[ids[index] ?? '']?.sortDate;
  const held = ids.indexOf(conversationId);
  if (held !== -1 && (dateAt(held - 1) ?? Infinity) >= sortDate && (dateAt(held + 1) ?? 0) <= sortDate) return ids;
  const others = ids.filter((id) => id !== conversationId);
  const place = others.findIndex((id) => (state.conversationsByIds[id]?.sortDate ?? 0) < sortDate);
  return others.toSpliced(place === -1 ? others.length : place, 0, conversationId);
}

/** Whether to list a conversation that was not loaded with the list, e.g. because the user opened a link to it. */
function joinsList(state: ConversationsState, { sortDate }: ChatConversation, name: ListName): boolean {
  if (name === 'archivedConversationsIds' || name === 'commentIds') return true;
  // Don't add the conversation to a filtered list: only the server knows whether it matches the filter.
  if (isFiltered(state.filter)) return false;
  // Don't add the conversation at the end of the list: conversations in between may not be loaded yet.
  const last = state.conversationsByIds[state[name].at(-1) ?? ''];
  return name !== 'conversationsIds' || !last || sortDate > last.sortDate;
}

/** Stores a conversation, and moves it to the list that matches its state, e.g. the archive. */
export function writeConversation(
  state: ConversationsState,
  conversation: ChatConversation,
  isWithList = false,
): ConversationsState {
  const { conversationId } = conversation;
  const target = listOf(conversation);
  const isStored = state.conversationsByIds[conversationId] === conversation;
  const stored = isStored
    ? state
    : { ...state, conversationsByIds: { ...state.conversationsByIds, [conversationId]: conversation } };
  const isListed = isWithList || LISTS.some((name) => state[name].includes(conversationId));
  if (!isListed && !joinsList(state, conversation, target)) return stored;
  const listed = { ...stored, [target]: insert(stored, state[target], conversation) };
  for (const name of LISTS)
    if (name !== target && listed[name].includes(conversationId))
      listed[name] = listed[name].filter((id) => id !== conversationId);
  return listed;
}

/** Updates a cached conversation. Does nothing for an unknown id. */
export function updateConversation(
  state: ConversationsState,
  conversationId: string,
  update: (conversation: ChatConversation) => Partial<ChatConversation>,
): ConversationsState {
  const conversation = state.conversationsByIds[conversationId];
  return conversation ? writeConversation(state, { ...conversation, ...update(conversation) }) : state;
}

/** How many conversations of the list are loaded. Used as the offset of the next page. */
export function nextSkip({ conversationsIds, conversationsByIds, listEnd }: ConversationsState): number {
  const listed = conversationsIds.flatMap((id) => conversationsByIds[id] ?? []);
  // Count only what the server's pages contained: no older conversations, and no empty ones.
  return listed.filter(
    ({ sortDate, lastMessage, reference }) => sortDate >= listEnd.sortDate && (lastMessage || reference),
  ).length;
}

function forget(state: ConversationsState, ids: ReadonlySet<string>): ConversationsState {
  const keep = <T>(record: Readonly<Record<string, T>>) =>
    Object.fromEntries(Object.entries(record).filter(([id]) => !ids.has(id)));
  const lists = Object.fromEntries(LISTS.map((name) => [name, state[name].filter((id) => !ids.has(id))]));
  return {
    ...state,
    ...lists,
    conversationsByIds: keep(state.conversationsByIds),
    recentMessages: keep(state.recentMessages),
  };
}

/** Evicts regular conversations beyond the newest `amount`, and shortens long histories. Keeps unsent messages. */
export function crop(state: ConversationsState, amount: number): ConversationsState {
  const isOpen = (id: string) => id === state.activeConversationId;
  const dateOf = (id = '') => state.conversationsByIds[id]?.sortDate ?? -Infinity;
  const oldest: Partial<Record<ListName, number>> = {
    conversationsIds: dateOf(state.conversationsIds[amount - 1]),
    commentIds: dateOf(state.commentIds[amount - 1]),
  };
  const isOld = (conversation: ChatConversation) => conversation.sortDate < (oldest[listOf(conversation)] ?? -Infinity);
  const old = new Set(
    Object.keys(state.conversationsByIds).filter((id) => !isOpen(id) && isOld(state.conversationsByIds[id]!)),
  );
  let cropped = state;
  for (const [id, room] of Object.entries(state.rooms)) {
    if (old.has(id)) cropped = updateRoomMessages(cropped, id, (editor) => editor.startOver());
    else if (isLarge(room) && !isOpen(id)) cropped = updateRoomMessages(cropped, id, (editor) => editor.shrink());
  }
  if (state.conversationsIds.some((id) => old.has(id))) {
    cropped = {
      ...cropped,
      listEnd: { sortDate: Math.max(state.listEnd.sortDate, oldest.conversationsIds!), isComplete: false },
    };
  }
  return old.size > 0 ? forget(cropped, old) : cropped;
}

/** Removes the state of a conversation that the user has left or deleted. Its unsent messages are still sent. */
export function removeConversation(state: ConversationsState, conversationId: string): ConversationsState {
  const { drafts, typing, conversationGroups, ...others } = updateRoomMessages(state, conversationId, (room) =>
    room.clear(),
  );
  const rest = {
    ...others,
    drafts: without(drafts, conversationId),
    typing: without(typing, conversationId),
    conversationGroups: without(conversationGroups, conversationId),
  };
  return forget(rest, new Set([conversationId]));
}
