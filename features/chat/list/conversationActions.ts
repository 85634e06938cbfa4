import type { IconName } from '@/common/components/icons/Icon';
import * as conversation from '../data/conversation';
import { isArchived, priorityOf } from '../data/listing';
import type { ChatConversation } from '../data/types';

const { setArchiveStatus, setMuteStatus, setPriorityStatus, deleteConversation } = conversation.actions;

type Command = { icon: IconName; isEmphasised: boolean; send: (conversationId: string) => { type: string } };

/** The swipe actions of a conversation row. Their labels use the text keys "conversation_<name>". */
const COMMANDS = {
  pin: { icon: 'pin', isEmphasised: true, send: (id) => setPriorityStatus(id, 1) },
  unpin: { icon: 'unpin', isEmphasised: true, send: (id) => setPriorityStatus(id, 0) },
  archive: { icon: 'archive', isEmphasised: false, send: (id) => setArchiveStatus(id, true) },
  unarchive: { icon: 'unarchive', isEmphasised: false, send: (id) => setArchiveStatus(id, false) },
  mute: { icon: 'mute', isEmphasised: true, send: (id) => setMuteStatus(id, true) },
  unmute: { icon: 'notification', isEmphasised: true, send: (id) => setMuteStatus(id, false) },
  delete: { icon: 'delete', isEmphasised: true, send: (id) => deleteConversation(id) },
} as const satisfies Record<string, Command>;

export type CommandName = keyof typeof COMMANDS;
export const commandOf = (name: CommandName): Command => COMMANDS[name];

/** A swipe action. "more" opens the conversation's profile screen. */
export type ActionName = CommandName | 'more';
/** The swipe actions on each side of a row, in left-to-right order. */
export type RowActions = { left: readonly ActionName[]; right: readonly ActionName[] };

const NONE: RowActions = { left: [], right: [] };

export function actionsOf(
  shown: Pick<ChatConversation, 'mePriority' | 'meStatus' | 'meMute'>,
  hasProfileScreen: boolean,
): RowActions {
  const priority = priorityOf(shown);
  if (priority === 2) return NONE;
  if (isArchived(shown)) return { left: [], right: ['unarchive', 'delete'] };
  const sound = shown.meMute ? 'unmute' : 'mute';
  return { left: priority === 1 ? ['unpin'] : ['pin', 'archive'], right: hasProfileScreen ? ['more', sound] : [sound] };
}
