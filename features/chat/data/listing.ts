/** Where conversations stand: each in one list, newest first. */
import { without } from '@/src/core/objects';
import type { ConversationsState } from './conversationsState';
import { editRoom } from './RoomEditor';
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

/** The named requests that fill the lists. */
export const LIST_REQUESTS = { active: 'load conversations', archived: 'load archive' } as const;

export const isArchived = ({ meStatus }: Pick<ChatConversation, 'meStatus'>) => meStatus === 'ARCHIVED';

/** 0 normal, 1 pinned, 2 fixed by the firm. */
export const priorityOf = ({ mePriority }: Pick<ChatConversation, 'mePriority'>) =>
  Number.parseInt(String(mePriority), 10) || 0;

/** Whether the lists hold only what the header's filter lets through; "0" stands for all conversations. */
export const isFiltered = ({ typeId }: ConversationFilter) => Boolean(Number.parseInt(typeId, 10));

function listOf(conversation: ChatConversation): ListName {
  if (conversation.type === 'COMMENT') return 'commentIds';
  if (isArchived(conversation)) return 'archivedConversationsIds';
  const priority = priorityOf(conversation);
  if (priority === 0) return 'conversationsIds';
  return priority === 1 ? 'pinnedConversationsIds' : 'fixedConversationsIds';
}

/** Newest first; the same list when the conversation already stands where it belongs, so that nothing is drawn again. */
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

/**
 * Whether a conversation that was not loaded with its list shows in it. What a filter lets through only the back end
 * knows; and below the last one listed there may be others that are not loaded yet.
 */
function joinsList(state: ConversationsState, { sortDate }: ChatConversation, name: ListName): boolean {
  if (name === 'archivedConversationsIds' || name === 'commentIds') return true;
  if (isFiltered(state.filter)) return false;
  const last = state.conversationsByIds[state[name].at(-1) ?? ''];
  return name !== 'conversationsIds' || !last || sortDate > last.sortDate;
}

/** Stores a conversation, and puts it at its place in the one list where it belongs. */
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

/** Changes a conversation that is held; any other is left alone. */
export function updateConversation(
  state: ConversationsState,
  conversationId: string,
  update: (conversation: ChatConversation) => Partial<ChatConversation>,
): ConversationsState {
  const conversation = state.conversationsByIds[conversationId];
  return conversation ? writeConversation(state, { ...conversation, ...update(conversation) }) : state;
}

/**
 * How many conversations the back end lists before the next page. Archiving or pinning one lowers that number, while one
 * that is listed here but came with no page (unpinned, or still without messages) does not raise it.
 */
export function nextSkip({ conversationsIds, conversationsByIds, listEnd }: ConversationsState): number {
  const listed = conversationsIds.flatMap((id) => conversationsByIds[id] ?? []);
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

/**
 * Keeps the newest conversations of the lists that grow, and forgets all that the back end can give again; what the user
 * has written and not sent stays.
 */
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
    if (old.has(id)) cropped = editRoom(cropped, id, (editor) => editor.startOver());
    else if (isLarge(room) && !isOpen(id)) cropped = editRoom(cropped, id, (editor) => editor.shrink());
  }
  if (state.conversationsIds.some((id) => old.has(id))) {
    cropped = {
      ...cropped,
      listEnd: { sortDate: Math.max(state.listEnd.sortDate, oldest.conversationsIds!), isComplete: false },
    };
  }
  return old.size > 0 ? forget(cropped, old) : cropped;
}

/** The user has no part in the conversation any more: nothing of it stays. */
export function abandon(state: ConversationsState, conversationId: string): ConversationsState {
  const { rooms, drafts, typing, conversationGroups, ...others } = editRoom(state, conversationId, (room) =>
    room.clear(),
  );
  const rest = {
    ...others,
    rooms: without(rooms, conversationId),
    drafts: without(drafts, conversationId),
    typing: without(typing, conversationId),
    conversationGroups: without(conversationGroups, conversationId),
  };
  return forget(rest, new Set([conversationId]));
}
