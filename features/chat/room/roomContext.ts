import { createContext } from 'react';
import type { ConversationItemProps } from '../messages/ConversationItemConnected';
import type { SelectedMessage } from '../messages/selection';

/** The chat room's state, shared with its message rows. List props would not re-render all rows; a context does. */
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
