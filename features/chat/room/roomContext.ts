import { createContext } from 'react';
import type { ConversationItemProps } from '../messages/ConversationItemConnected';
import type { SelectedMessage } from '../messages/selection';

/** What the room tells its rows beside their place: the list would not draw them again for it. */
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
  /** The message that a search has led to. */
  foundId?: string;
};

export const RoomContext = createContext<RoomContext>({ entries: [], isEditing: false });
