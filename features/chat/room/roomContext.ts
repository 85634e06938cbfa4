import { createContext } from 'react';
import type { ConversationItemProps } from '../messages/ConversationItemConnected';
import type { SelectedMessage } from '../messages/selection';

/** The room's state, passed to its message rows by context, because new list props would not re-render every row. */
export type RoomContext = Pick<
  ConversationItemProps,
  | 'conversationTitle'
  | 'conversationReference'
  | 'handleReply'
  | 'handleSelect'
  | 'onUserPress'
  | 'search'
  | 'setImageFull'
> & {
  entries: readonly SelectedMessage[];
  isEditing: boolean;
  /** The last message that the user had read when the room opened; the unread ones begin after it. */
  lastReadId?: string;
  /** The id of the currently focused search result. */
  foundId?: string;
};

export const RoomContext = createContext<RoomContext>({ entries: [], isEditing: false });
